/*
 * Handles friend search, suggestions, requests and friendships for the player of the current turn.
 * A tie's state tells where a pair stands: Proposed is a request this player made, Invited one
 * they received, Friends an accepted one. Propose, Accept and Reject check that state first, then
 * change it through Ties.Set; a check that fails throws a Refusal with the error code. Person
 * lookups turn ids into the records the game shows, for real players and simulated neighbours
 * alike.
 */
using Vorna.Protocol;
using XDR;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;

namespace Vorna.Server;

sealed record FriendLimit(int Friends, int Requests, int Suggestions, int OnlineMinutes);

sealed partial class Rules
{
    public FriendLimit FriendLimit => Rows<FriendLimit>()[0];
}

/// <summary>Finding people, asking them to be friends, and answering them.</summary>
sealed class Friends : Feature
{
    /// <summary>How many players whose names contain the keyword are considered, shortest names first.</summary>
    private const int Matches = 100;

    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_EnterFriendSearchLobby>(EnterSearch);
        requests.On<VORNA_REQ_SearchFriend>(Search);
        requests.On<VORNA_REQ_RecommendFriends>((turn, _) => new VORNA_RES_RecommendFriends { friendList = Suggestions(turn) });
        requests.On<VORNA_REQ_ProposedFriendships>((turn, _) =>
            new VORNA_RES_ProposedFriendships { friendList = Records(turn, TieState.Proposed) });
        requests.On<VORNA_REQ_InvitedFriendships>((turn, _) =>
            new VORNA_RES_InvitedFriendships { friendList = Records(turn, TieState.Invited) });
        requests.On<VORNA_REQ_FriendProfile>((turn, request) =>
            new VORNA_RES_FriendProfile { friend = Named(turn, request.userKey).AsFriend(turn) });
        requests.On<VORNA_REQ_InviteGameFriend>(Propose);
        requests.On<VORNA_REQ_AcceptFriendship>(Accept);
        requests.On<VORNA_REQ_RejectFriendship>(Reject);
        requests.On<VORNA_REQ_ReleaseFriend>(Release);
    }

    public override void OnClockSet(Turn turn, DateTimeOffset before)
    {
        // A tie dated after the new time would sort as the newest and delay a neighbour's
        // acceptance, which is reckoned from Since. ToArray takes a snapshot, as the loop replaces
        // entries of the dictionary it reads.
        foreach (var (id, tie) in turn.Player.Ties.Where(tie => tie.Value.Since > turn.Now).ToArray())
            turn.Player.Ties[id] = tie with { Since = turn.Now };
    }

    public override void Describe(Turn turn, PlayerState state) => state.Friends.isInvited = turn.Player.HasUnseenRequest;

    /// <summary>
    /// Ids for which no person is found are dropped, so the list can be shorter than the ids given.
    /// </summary>
    public static List<VORNA_ST_Friend> Records(Turn turn, IEnumerable<long> ids) =>
        [.. ids.Select(id => Person.Find(turn, id)).OfType<Person>().Select(person => person.AsFriend(turn))];

    private static List<VORNA_ST_Friend> Records(Turn turn, TieState state) =>
        Records(turn, Ties.With(turn.Player, state).OrderByDescending(id => turn.Player.Ties[id].Since));

    private static IMessage EnterSearch(Turn turn, VORNA_REQ_EnterFriendSearchLobby request)
    {
        // Opening this page counts as seeing the requests, so Describe stops reporting them.
        turn.Player.HasUnseenRequest = false;
        return new VORNA_RES_EnterFriendSearchLobby
        {
            recommendedFriendList = Suggestions(turn),
            inviteMaxCount = turn.Rules.FriendLimit.Requests,
            invitedFriendshipList = Records(turn, TieState.Invited),
        };
    }

    /// <summary>Up to half are players who have scored lately, the rest are the day's neighbours.</summary>
    private static List<VORNA_ST_Friend> Suggestions(Turn turn)
    {
        var (player, count) = (turn.Player, turn.Rules.FriendLimit.Suggestions);
        // Somebody already asked may still be suggested; friends and those who asked the player
        // may not.
        bool CanBeSuggested(long id) => id != player.UserNo && Ties.StateOf(player, id) is null or TieState.Proposed;

        long[] neighbours = Neighbours.Ids();
        // The order is drawn from the day number, so it holds all day; filtering after the shuffle
        // means that a new tie removes one neighbour without reordering the rest.
        turn.RandomFor("suggestions", Calendar.DayNumber(player.Day)).Shuffle(neighbours);
        // Asks for as many extra as the player has ties, since those may be filtered out. With a
        // count of 10 and only 2 suitable players, neighbours take the other 8 places.
        var players = Scores.Latest(turn, count + player.Ties.Count).Where(CanBeSuggested).Take(count / 2);
        return Records(turn, players.Concat(neighbours.Where(CanBeSuggested)).Take(count));
    }

    // The answer holds one player: the exact match, or else the shortest matching name that isn't a friend's.
    private static IMessage Search(Turn turn, VORNA_REQ_SearchFriend request)
    {
        string keyword = Nicknames.Fold(request.keyword.Trim());
        // Every name contains the empty string, so an empty keyword would match everybody.
        if (keyword.Length == 0) throw new Refusal(ERR_GAMEFRIEND_EMPTY_NICKNAME);
        var found = turn.Store.Rows(
            "SELECT userNo, foldedName FROM players WHERE instr(foldedName, $1) AND userNo <> $2 ORDER BY length(foldedName) LIMIT $3",
            row => (Id: row.GetInt64(0), Name: row.GetString(1)), keyword, turn.Player.UserNo, Matches);
        found.AddRange(Enumerable.Range(0, Neighbours.Count)
            .Select(number => (Id: PersonId.OfNeighbour(number), Name: Nicknames.Fold(Neighbours.NameOf(number))))
            .Where(neighbour => neighbour.Name.Contains(keyword, StringComparison.Ordinal)));
        if (found.Count == 0) throw new Refusal(ERR_GAMEFRIEND_EMPTY_SEARCH_RESULT);

        // Tuples compare from left to right and false sorts before true. A friend with exactly the
        // searched name, (false, true, 3), beats a stranger's longer one, (true, false, 8), and is
        // refused below; without an exact match, a friend wins only if all the matches are
        // friends.
        long best = found.MinBy(match => (match.Name != keyword, IsFriend(turn, match.Id), match.Name.Length)).Id;
        return IsFriend(turn, best)
            ? throw new Refusal(ERR_GAMEFRIEND_ALREADY_FRIEND)
            : new VORNA_RES_SearchFriend { friend = Person.Find(turn, best)!.AsFriend(turn) };
    }

    private static IMessage Propose(Turn turn, VORNA_REQ_InviteGameFriend request)
    {
        long id = Named(turn, request.userKey).Id;
        var state = Ties.StateOf(turn.Player, id);
        if (id == turn.Player.UserNo) throw new Refusal(ERR_INVALID_FRIEND);
        if (state == TieState.Friends) throw new Refusal(ERR_GAMEFRIEND_ALREADY_FRIEND);
        if (state == TieState.Proposed) throw new Refusal(ERR_GAMEFRIEND_ALREADY_INVITED_FRIEND);
        CheckRoom(turn, id);
        // The other one has already asked, so this proposal acts as an acceptance. It adds nothing
        // to their waiting requests, and their request limit isn't checked.
        bool isMutual = state == TieState.Invited;
        if (!isMutual && Ties.OtherSide(turn, id) is { } other
            && Ties.With(other.Player, TieState.Invited).Count >= turn.Rules.FriendLimit.Requests)
            throw new Refusal(ERR_GAMEFRIEND_FRIEND_EXCEED_REQUEST_MAX);
        Ties.Set(turn, id, isMutual ? TieState.Friends : TieState.Proposed);
        return new VORNA_RES_InviteGameFriend();
    }

    private static IMessage Accept(Turn turn, VORNA_REQ_AcceptFriendship request)
    {
        long id = SenderOf(turn, request.userKey, request.friendRequestId);
        CheckRoom(turn, id);
        Ties.Set(turn, id, TieState.Friends);
        return new VORNA_RES_AcceptFriendship();
    }

    private static IMessage Reject(Turn turn, VORNA_REQ_RejectFriendship request)
    {
        Ties.Set(turn, SenderOf(turn, request.userKey, request.friendRequestId), null);
        return new VORNA_RES_RejectFriendship();
    }

    // Also succeeds if the other side has ended the friendship first.
    private static IMessage Release(Turn turn, VORNA_REQ_ReleaseFriend request)
    {
        long id = PersonId.Parse(request.userKey);
        if (IsFriend(turn, id))
            Ties.Set(turn, id, null);
        return new VORNA_RES_ReleaseFriend();
    }

    private static bool IsFriend(Turn turn, long id) => Ties.StateOf(turn.Player, id) == TieState.Friends;

    private static Person Named(Turn turn, string key) => Person.Find(turn, PersonId.Parse(key)) ?? throw new Refusal(ERR_INVALID_FRIEND);

    /// <summary>Returns the sender; refuses unless exactly this request is pending.</summary>
    private static long SenderOf(Turn turn, string key, string requestId)
    {
        long id = PersonId.Parse(key);
        // A request id that differs from the pending one, or a request the player made themselves,
        // ends in ERR_INVALID_FRIEND. Accepting twice reports the existing friendship instead.
        return turn.Player.Ties.GetValueOrDefault(id) switch
        {
            { State: TieState.Invited } tie when tie.RequestId == requestId => id,
            { State: TieState.Friends } => throw new Refusal(ERR_GAMEFRIEND_ALREADY_FRIEND),
            _ => throw new Refusal(ERR_INVALID_FRIEND),
        };
    }

    /// <summary>
    /// Both lists need a free place, even when a friendship is only proposed. The other list is
    /// checked only if OtherSide finds one.
    /// </summary>
    private static void CheckRoom(Turn turn, long id)
    {
        if (Ties.IsFull(turn)) throw new Refusal(ERR_GAMEFRIEND_EXCEED_MY_LIMIT);
        if (Ties.OtherSide(turn, id) is { } other && Ties.IsFull(other))
            throw new Refusal(ERR_GAMEFRIEND_EXCEED_FRIEND_LIMIT);
    }
}
