/*
 * Runs the social side of a scripted player's day by asking the server for a list, picking
 * somebody from it and acting on them. MakeFriends answers incoming requests and sends a few
 * invitations, ExchangeHearts gives and begs hearts, and SearchFriend, TurnDownFriend and
 * ReleaseFriend each walk through one longer exchange. MakeFriends and TurnDownFriend share
 * _hasTurnedDownFriend: the first keeps a request back until the second has used one up. Two of
 * the exchanges end in Expect, so a wrong answer stops the run.
 */
using Vorna.Protocol;

namespace Vorna.Bench;

// Friends, hearts and rankings.
public sealed partial class DailyPlayer
{
    private const int RankingPage = 20;

    /// <summary>Until then one request is left waiting.</summary>
    private bool _hasTurnedDownFriend;

    private void MakeFriends()
    {
        var search = _server.Ask<VORNA_RES_EnterFriendSearchLobby>(new VORNA_REQ_EnterFriendSearchLobby());
        // Of three askers the last two are accepted while nobody has been turned down, and all
        // three afterwards.
        foreach (var asker in search.invitedFriendshipList.Skip(_hasTurnedDownFriend ? 0 : 1))
            _server.Ask(new VORNA_REQ_AcceptFriendship { userKey = asker.userKey, friendRequestId = asker.friendRequestId });
        if (_day.DayOfWeek == DayOfWeek.Sunday && search.recommendedFriendList.Find(person => !person.isProposed) is { } stranger)
            _server.Ask(new VORNA_REQ_InviteGameFriend { userKey = stranger.userKey });
        _server.Ask(new VORNA_REQ_EnterFriendInvitationLobby());
        var absent = _server.Ask<VORNA_RES_GetNotPlayedFriendList>(new VORNA_REQ_GetNotPlayedFriendList()).notPlayedFriendList;
        if (absent.Find(person => person.isRecommended) is { } guest)
            _server.Ask(new VORNA_REQ_InviteQuibFriend { providerKey = guest.providerKey });
    }

    private void ExchangeHearts()
    {
        var ranking = _server.Ask<VORNA_RES_EnterRankingLobby>(new VORNA_REQ_EnterRankingLobby()).friendRankingInfo.rankList;
        // Two friends at most get a heart; when no row allows one, the request still goes out with
        // an empty list.
        _server.Ask(new VORNA_REQ_SendHeartToFriends
        {
            userKeyList = [.. ranking.Where(row => row.canSendToHeart).Take(2).Select(row => row.userKey)],
        });
        _server.Ask(new VORNA_REQ_EnterHeartRequestLobby());
        var page = _server.Ask<VORNA_RES_GetHeartRequestFriendList>(new VORNA_REQ_GetHeartRequestFriendList());
        if (page.requestHeartFriendInfoList.Find(friend => friend.canRequestHeart) is { } giver)
            _server.Ask(new VORNA_REQ_RequestHeartToFriends { userKeyList = [giver.friendInfo.userKey] });
    }

    private void SearchFriend()
    {
        var suggested = _server.Ask<VORNA_RES_RecommendFriends>(new VORNA_REQ_RecommendFriends()).friendList;
        // First throws when everybody suggested has been asked already, so this needs at least one
        // open suggestion.
        string name = suggested.First(person => !person.isProposed).nickname;
        string key = _server.Ask<VORNA_RES_SearchFriend>(new VORNA_REQ_SearchFriend { keyword = name }).friend.userKey;
        _server.Ask(new VORNA_REQ_FriendProfile { userKey = key });
        _server.Ask(new VORNA_REQ_InviteGameFriend { userKey = key });
        var proposed = _server.Ask<VORNA_RES_ProposedFriendships>(new VORNA_REQ_ProposedFriendships()).friendList;
        Expect(proposed.Exists(person => person.userKey == key), "Somebody who was asked is listed as asked.");
    }

    private void TurnDownFriend()
    {
        // Needs a waiting request, which MakeFriends leaves by skipping the first; an empty list
        // would throw here.
        var asker = _server.Ask<VORNA_RES_InvitedFriendships>(new VORNA_REQ_InvitedFriendships()).friendList[0];
        _server.Ask(new VORNA_REQ_RejectFriendship { userKey = asker.userKey, friendRequestId = asker.friendRequestId });
        _hasTurnedDownFriend = true;
    }

    private void ReleaseFriend()
    {
        var before = FriendRanking();
        // The ranking holds the player's own row too, and nobody can release themselves. The
        // choice falls among the first RankingPage rows, while the check below compares
        // totalCount, which is not cut to a page.
        var friends = before.rankList.FindAll(row => row.userKey != before.myRank.userKey);
        _server.Ask(new VORNA_REQ_ReleaseFriend { userKey = friends[_chance.Next(friends.Count)].userKey });
        Expect(FriendRanking().totalCount == before.totalCount - 1, "A released friend leaves the ranking.");
    }

    private VORNA_ST_RankingInfo FriendRanking() =>
        _server.Ask<VORNA_RES_FriendRanking>(new VORNA_REQ_FriendRanking { limit = RankingPage, includeMyScore = true }).rankingInfo;

    private void StudyRankings()
    {
        _server.Ask(new VORNA_REQ_FriendRewardRanking { limit = RankingPage, includeMyScore = true });
        _server.Ask(new VORNA_REQ_GroupRanking { limit = RankingPage, includeMyScore = true });
    }
}
