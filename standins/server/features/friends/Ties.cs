using System.Globalization;

namespace Vorna.Server;

/// <summary>Proposed: the player has asked. Invited: the other one has.</summary>
enum TieState
{
    Friends,
    Proposed,
    Invited,
}

sealed record Tie(TieState State, DateTimeOffset Since)
{
    /// <summary>Distinguishes a request from an earlier one by the same sender.</summary>
    internal string RequestId => Since.ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture);
}

sealed partial class Player
{
    /// <summary>Friends and open requests, by <see cref="PersonId"/>. Only <see cref="Server.Ties"/> changes them.</summary>
    public SortedDictionary<long, Tie> Ties { get; set; } = [];

    /// <summary>Somebody has asked to be friends since the player last looked.</summary>
    public bool HasUnseenRequest { get; set; }
}

/// <summary>Friendships and friend requests. Between two real players, both sides are always changed together.</summary>
static class Ties
{
    public static TieState? StateOf(Player player, long id) => player.Ties.GetValueOrDefault(id)?.State;

    public static List<long> With(Player player, TieState state) =>
        [.. player.Ties.Where(tie => tie.Value.State == state).Select(tie => tie.Key)];

    public static bool IsFull(Turn turn) => With(turn.Player, TieState.Friends).Count >= turn.Rules.FriendLimit.Friends;

    /// <summary>The <see cref="Turn"/> for the other player; null for a neighbour.</summary>
    public static Turn? OtherSide(Turn turn, long id) => PersonId.AsNeighbour(id) == null ? turn.Other(id) : null;

    /// <param name="state">As the player of this turn sees it; null ends the tie.</param>
    public static void Set(Turn turn, long id, TieState? state)
    {
        SetOneSide(turn, id, state);
        if (OtherSide(turn, id) is not { } other) return;
        SetOneSide(other, turn.Player.UserNo, state switch
        {
            TieState.Proposed => TieState.Invited,
            TieState.Invited => TieState.Proposed,
            _ => state,
        });
    }

    private static void SetOneSide(Turn turn, long id, TieState? state)
    {
        if (state == null)
            turn.Player.Ties.Remove(id);
        else
            turn.Player.Ties[id] = new Tie(state.Value, turn.Now);
        turn.Player.HasUnseenRequest |= state == TieState.Invited;
    }
}
