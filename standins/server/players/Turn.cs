using System.Security.Cryptography;
using System.Text;
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>One request while it is answered: who asks, when, by which rules, and what the answer brings along.</summary>
sealed class Turn(Player player, DateTimeOffset now, Rules rules, Random chance, PlayerStore store, ServerOptions options)
{
    // Everybody whom the request touches, shared by their turns. The one who asks has no state to compare here.
    private Dictionary<long, (Turn Turn, PlayerState? Before)>? _touched;

    public Player Player => player;
    public DateTimeOffset Now => now;
    public Rules Rules => rules;
    public Random Chance => chance;
    public PlayerStore Store => store;
    public ServerOptions Options => options;
    public IReadOnlyList<Feature> Features => options.Features;

    /// <summary>Tables that the game lacks; they come before all state, which refers to them.</summary>
    public List<IMessage> Tables { get; } = [];

    /// <summary>Notices and further answers, in order. What has changed of the player's state is added by itself.</summary>
    public List<IMessage> Along { get; } = [];

    /// <summary>Sends the player's whole state and not only what has changed.</summary>
    public bool TellsAll { get; set; }

    /// <summary>An error for the answer's header. Unlike after a <see cref="Refusal"/>, all changes count and all messages go.</summary>
    public (VORNA_ENUM_ErrCode Code, string Text)? Error { get; set; }

    /// <summary>Keeps a notify until a lobby entry has carried it. Like the game, it keeps the newest of each kind.</summary>
    public void KeepForLobby(IMessage notify) => player.KeptNotifies[notify.GetID()] = MessageWriter.Bytes(notify);

    /// <summary>Draws that are the same whenever this player's are asked for with the same purpose and number, such as a day's.</summary>
    public Random ChanceFor(string purpose, long number) =>
        new(BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes($"{player.Seed} {purpose} {number}"))));

    /// <summary>
    /// Another player, to be changed in the same transaction; null if there is none. They are not caught up with the clock and
    /// get nothing from <see cref="Along"/>, but their next answer brings the state that has changed.
    /// </summary>
    public Turn? Other(long userNo)
    {
        _touched ??= new() { [player.UserNo] = (this, null) };
        if (_touched.TryGetValue(userNo, out var known))
            return known.Turn;
        if (store.Find(userNo) is not { } found)
            return null;
        var other = new Turn(found, now, rules, chance, store, options) { _touched = _touched };
        UnknownToys.SortOut(other);
        _touched[userNo] = (other, PlayerState.Of(other));
        return other;
    }

    /// <summary>Writes the player and all others that were touched.</summary>
    public void Save()
    {
        store.Save(player);
        foreach (var (other, before) in _touched?.Values.ToArray() ?? [])
        {
            if (before == null)
                continue;
            other.Player.UntoldPushes.UnionWith(PlayerState.Of(other).ChangedSince(before));
            store.Save(other.Player);
        }
    }
}
