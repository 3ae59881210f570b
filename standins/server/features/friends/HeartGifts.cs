/*
 * Lets friends send hearts to each other and ask for them, with a separate waiting time per friend
 * for each of the two. Give and Ask check whether a heart is due, note the time in HeartsGiven or
 * HeartsAsked, and call Send, which mails a real player or schedules a neighbour's answer in
 * NeighbourLife. Granting a request that came by mail enters through OnHeartRequestGranted and
 * starts the same wait as a gift.
 */
using Vorna.Protocol;
using XDR;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;

namespace Vorna.Server;

sealed partial class Player
{
    /// <summary>When somebody was last given a heart, and asked for one. Ending a friendship doesn't end the wait.</summary>
    public Dictionary<long, DateTimeOffset> HeartsGiven { get; set; } = [];
    public Dictionary<long, DateTimeOffset> HeartsAsked { get; set; } = [];
}

/// <summary>Friends give each other hearts, and ask for them. It costs the giver nothing.</summary>
sealed class HeartGifts : Feature
{
    private const int PageSize = 25;

    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_SendHeartToFriends>(Give);
        requests.On<VORNA_REQ_RequestHeartToFriends>(Ask);
        requests.On<VORNA_REQ_EnterHeartRequestLobby>((turn, _) =>
            new VORNA_RES_EnterHeartRequestLobby { requestHeartFriendInfoList = Page(turn, 0), totalPage = PageCount(turn) });
        requests.On<VORNA_REQ_GetHeartRequestFriendList>((turn, request) =>
            new VORNA_RES_GetHeartRequestFriendList { requestHeartFriendInfoList = Page(turn, request.page), totalPage = PageCount(turn) });
    }

    public override void OnNewDay(Turn turn, DateTime? lastDay)
    {
        var player = turn.Player;
        // Only recent times can block a heart, so dropping the others changes no answer and keeps
        // the dictionaries small.
        player.HeartsGiven = player.HeartsGiven.Where(last => IsRecent(turn, last.Value)).ToDictionary();
        player.HeartsAsked = player.HeartsAsked.Where(last => IsRecent(turn, last.Value)).ToDictionary();
    }

    public override void OnClockSet(Turn turn, DateTimeOffset before)
    {
        // A time left in the future would stretch the wait beyond its full length; set to now, it
        // lasts one full waiting time at most.
        foreach (var times in new[] { turn.Player.HeartsGiven, turn.Player.HeartsAsked })
        {
            foreach (long id in times.Keys.Where(id => times[id] > turn.Now).ToList())
                times[id] = turn.Now;
        }
    }

    public override void OnHeartRequestGranted(Turn turn, MailSender sender)
    {
        long id = PersonId.Parse(sender.UserKey);
        turn.Player.HeartsGiven[id] = turn.Now;
        if (Ties.OtherSide(turn, id) is { } other)
            Mail.SendFromFriend(other, VORNA_ENUM_Mail.HEART_REPLY, Person.Of(turn, turn.Player).AsSender);
    }

    public static bool CanGive(Turn turn, long id) => IsDue(turn, turn.Player.HeartsGiven, id);

    private static bool IsDue(Turn turn, Dictionary<long, DateTimeOffset> lastTimes, long id) =>
        Ties.StateOf(turn.Player, id) == TieState.Friends && !(lastTimes.TryGetValue(id, out var last) && IsRecent(turn, last));

    /// <summary>
    /// The wait is over at the exact moment: with 20 hours, a heart given at 10:00 may be repeated
    /// from 06:00 the next day.
    /// </summary>
    private static bool IsRecent(Turn turn, DateTimeOffset last) => turn.Now < last.AddHours(turn.Rules.Setting("HeartPresentWaitingTime"));

    private static IMessage Give(Turn turn, VORNA_REQ_SendHeartToFriends request)
    {
        // The request can't name more people than a friend list may hold; this is checked before a
        // key is parsed or a heart sent.
        if (request.userKeyList.Count > turn.Rules.FriendLimit.Friends)
            throw new Refusal(ERR_EXCEED_GIVEHEART_COUNT);
        foreach (long id in request.userKeyList.Select(PersonId.Parse))
        {
            if (!CanGive(turn, id)) throw new Refusal(ERR_CANNOT_GIVEHEART);
            // Noted inside the loop, so a friend listed twice in one request fails the second
            // check, as the wait has begun.
            turn.Player.HeartsGiven[id] = turn.Now;
            Send(turn, id, VORNA_ENUM_Mail.HEART_PRESENT, neighboursAnswer: VORNA_ENUM_Mail.HEART_PRESENT);
        }
        return new VORNA_RES_SendHeartToFriends();
    }

    private static IMessage Ask(Turn turn, VORNA_REQ_RequestHeartToFriends request)
    {
        if (request.userKeyList.Count > turn.Rules.FriendLimit.Friends)
            throw new Refusal(ERR_EXCEED_REQHEART_COUNT);
        foreach (long id in request.userKeyList.Select(PersonId.Parse))
        {
            if (!IsDue(turn, turn.Player.HeartsAsked, id)) throw new Refusal(ERR_CANNOT_REQHEART);
            turn.Player.HeartsAsked[id] = turn.Now;
            Send(turn, id, VORNA_ENUM_Mail.HEART_REQUEST, neighboursAnswer: VORNA_ENUM_Mail.HEART_REPLY);
        }
        return new VORNA_RES_RequestHeartToFriends();
    }

    /// <summary>
    /// Nothing is mailed to a neighbour; only their answer matters: a present brings a present, a
    /// request brings a reply. If a real player isn't found, nothing is sent.
    /// </summary>
    private static void Send(Turn turn, long id, VORNA_ENUM_Mail kind, VORNA_ENUM_Mail neighboursAnswer)
    {
        if (PersonId.AsNeighbour(id) != null)
            NeighbourLife.Answer(turn, id, neighboursAnswer);
        else if (turn.Other(id) is { } other)
            Mail.SendFromFriend(other, kind, Person.Of(turn, turn.Player).AsSender);
    }

    /// <summary>
    /// Rounds up: 25 friends make 1 page, 26 make 2 and none make 0.
    /// </summary>
    private static int PageCount(Turn turn) => (Ties.With(turn.Player, TieState.Friends).Count + PageSize - 1) / PageSize;

    // Real players come first. The order doesn't depend on who has been asked, or pages would shift under the list.
    private static List<VORNA_ST_RequestHeartFriendInfo> Page(Turn turn, int page)
    {
        // Pages count from 0, and one past the end gives an empty list.
        long[] ids = Ties.With(turn.Player, TieState.Friends).OrderDescending().Chunk(PageSize).ElementAtOrDefault(page) ?? [];
        return Friends.Records(turn, ids).ConvertAll(friend => new VORNA_ST_RequestHeartFriendInfo
        {
            friendInfo = friend,
            canRequestHeart = IsDue(turn, turn.Player.HeartsAsked, PersonId.Parse(friend.userKey)),
        });
    }
}
