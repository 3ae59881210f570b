using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>What helps a player: for one stage, or for a while.</summary>
static class Buffs
{
    /// <summary>Until when the player has a lasting buff of a kind, or null.</summary>
    public static DateTimeOffset? Until(Turn turn, VORNA_ENUM_Buff kind)
    {
        foreach (var (id, until) in turn.Player.Buffs)
        {
            if (until > turn.Now && turn.Rules.Buffs.TryGetValue(id, out var buff) && buff.buffType == (int)kind)
                return until;
        }
        return null;
    }

    /// <summary>What the player's lasting buffs of a kind are worth now.</summary>
    public static int Value(Turn turn, VORNA_ENUM_Buff kind) =>
        Value(turn, kind, turn.Player.Buffs.Where(buff => buff.Value > turn.Now).Select(buff => buff.Key));

    public static int Value(Turn turn, VORNA_ENUM_Buff kind, IEnumerable<int> buffs) =>
        buffs.Sum(id => turn.Rules.Buffs.TryGetValue(id, out var buff) && buff.buffType == (int)kind ? buff.buffValue : 0);

    /// <summary>Begins a lasting buff, or lengthens it.</summary>
    public static void Start(Turn turn, int id, int times)
    {
        var from = turn.Player.Buffs.GetValueOrDefault(id);
        turn.Player.Buffs[id] = (from > turn.Now ? from : turn.Now) + TimeSpan.FromMinutes(turn.Rules.Buffs[id].duration) * times;
    }
}
