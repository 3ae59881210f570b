using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>Buffs, which last for one stage or for a set time.</summary>
static class Buffs
{
    /// <summary>When the player's timed buff of a kind expires, or null.</summary>
    public static DateTimeOffset? Until(Turn turn, VORNA_ENUM_Buff kind)
    {
        foreach (var (id, until) in turn.Player.Buffs)
        {
            if (until > turn.Now && turn.Rules.Buffs.TryGetValue(id, out var buff) && buff.buffType == (int)kind)
                return until;
        }
        return null;
    }

    /// <summary>The current value of the player's timed buffs of a kind.</summary>
    public static int Value(Turn turn, VORNA_ENUM_Buff kind) =>
        Value(turn, kind, turn.Player.Buffs.Where(buff => buff.Value > turn.Now).Select(buff => buff.Key));

    public static int Value(Turn turn, VORNA_ENUM_Buff kind, IEnumerable<int> buffs) =>
        buffs.Sum(id => turn.Rules.Buffs.TryGetValue(id, out var buff) && buff.buffType == (int)kind ? buff.buffValue : 0);

    /// <summary>Whether an item's buff begins when the item is given, and ends after a time.</summary>
    public static bool RunsOut(Rules rules, VORNA_ST_GameItem item) =>
        item.buffId > 0 && rules.Buffs[item.buffId].durationType == (int)VORNA_ENUM_BuffDuration.TIME;

    /// <summary>Starts a timed buff, or extends it.</summary>
    public static void Start(Turn turn, int id, int times)
    {
        var from = turn.Player.Buffs.GetValueOrDefault(id);
        turn.Player.Buffs[id] = (from > turn.Now ? from : turn.Now) + TimeSpan.FromMinutes(turn.Rules.Buffs[id].duration) * times;
    }
}
