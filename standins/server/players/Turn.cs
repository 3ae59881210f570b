using System.Security.Cryptography;
using System.Text;
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>The context of one request: the player, the time, the rules, and the extra messages to send with the answer.</summary>
sealed class Turn(Player player, DateTimeOffset now, Rules rules, Random chance, PlayerStore store, ServerOptions options)
{
    // All players that the request touches, shared by their turns. Before is null for the requesting player.
    private Dictionary<long, (Turn Turn, PlayerState? Before)>? _touched;

    public Player Player => player;
    public DateTimeOffset Now => now;
    public Rules Rules => rules;
    public Random Chance => chance;
    public PlayerStore Store => store;
    public ServerOptions Options => options;
    public IReadOnlyList<Feature> Features => options.Features;

    /// <summary>Tables that the game lacks. They are sent before the state, which refers to them.</summary>
    public List<IMessage> Tables { get; } = [];

    /// <summary>Notifies and extra answers, in order. Changes to the player's state are added automatically.</summary>
    public List<IMessage> ExtraMessages { get; } = [];

    /// <summary>Sends the player's whole state and not only what has changed.</summary>
    public bool SendsFullState { get; set; }

    /// <summary>
    /// An error for the answer's header. Unlike after a <see cref="Refusal"/>, changes are committed and all messages are sent.
    /// </summary>
    public (VORNA_ENUM_ErrCode Code, string Text)? Error { get; set; }

    /// <summary>Queues a notify for the next lobby entry. Like the game, it keeps only the newest of each kind.</summary>
    public void KeepForLobby(IMessage notify) => player.KeptNotifies[notify.GetID()] = MessageWriter.Bytes(notify);

    /// <summary>A random generator that is always the same for this player, purpose and number (such as a day number).</summary>
    public Random RandomFor(string purpose, long number) =>
        new(BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes($"{player.Seed} {purpose} {number}"))));

    /// <summary>
    /// Another player, to be changed in the same transaction; null if there is none. The time-based hooks don't run for them and
    /// <see cref="ExtraMessages"/> isn't sent, but their next answer brings the state that has changed.
    /// </summary>
    public Turn? Other(long userNo)
    {
        _touched ??= new() { [player.UserNo] = (this, null) };
        if (_touched.TryGetValue(userNo, out var known)) return known.Turn;
        if (store.Find(userNo) is not { } found) return null;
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
            if (before == null) continue;
            other.Player.UntoldPushes.UnionWith(PlayerState.Of(other).ChangedSince(before));
            store.Save(other.Player);
        }
    }
}
