using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>One request while it is answered: who asks, when, by which rules, and what the answer brings along.</summary>
sealed class Turn(Player player, DateTimeOffset now, Rules rules, Random chance, PlayerStore store, ServerOptions options)
{
    public Player Player => player;
    public DateTimeOffset Now => now;
    public Rules Rules => rules;
    public Random Chance => chance;
    public PlayerStore Store => store;
    public ServerOptions Options => options;

    /// <summary>Tables that the game lacks; they come before all state, which refers to them.</summary>
    public List<IMessage> Tables { get; } = [];

    /// <summary>Notices and further answers, in order. What has changed of the player's state is added by itself.</summary>
    public List<IMessage> Along { get; } = [];

    /// <summary>Sends the player's whole state and not only what has changed.</summary>
    public bool TellsAll { get; set; }
}

/// <summary>Ends a request with an error. Nothing that it has done so far counts.</summary>
sealed class Refusal(VORNA_ENUM_ErrCode code, string text = "") : Exception(text.Length == 0 ? code.ToString() : text)
{
    public VORNA_ENUM_ErrCode Code => code;
}
