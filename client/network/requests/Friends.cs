/*
 * Wraps each social request of NetworkClient in a method that takes the caller's callbacks. Each
 * one builds the message with a Req method, passes it to Ask with the callbacks and returns the
 * PendingRequest, on which the caller can register OnEnded. Reading mails, fetching the gift mails
 * and sending or requesting hearts also pass a WILD_CARD lock; the others leave the lock to Ask's
 * default. Nothing is checked here, so keys, ids and pages go out as given.
 */
using static Vorna.DUIEventLockSystem;

namespace Vorna;

// Mail, hearts, friends and the ranking.
public sealed partial class DNetworkHandler
{
    /// <summary>
    /// Takes no error callback, so the screen can't react to a failure itself; OnEnded is the place
    /// to undo a wait.
    /// </summary>
    public PendingRequest RequestEnterMailInfo(Action<DResponse> onResEnterMailInfo) =>
        Ask(NetworkClient.ReqEnterMailLobby(), onResEnterMailInfo);

    /// <summary>
    /// The error callback may be null but must be passed, as the parameter has no default.
    /// </summary>
    public PendingRequest RequestReadFriendMail(Action<DResponse> onResReadFriendMail, long mailId, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqReadFriendMail(mailId), onResReadFriendMail, onError, LOCK_TYPE.WILD_CARD);

    public PendingRequest RequestReadGiftMail(Action<DResponse> onResReadGiftMail, long mailId, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqReadGiftMail(mailId), onResReadGiftMail, onError, LOCK_TYPE.WILD_CARD);

    /// <summary>
    /// All the ids travel in one request, so the callback runs once for the whole list and not once
    /// for each mail.
    /// </summary>
    public PendingRequest RequestReadFriendMails(Action<DResponse> onResReadFriendMails, List<long> mailIdList,
        Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqReadFriendMails(mailIdList), onResReadFriendMails, onError, LOCK_TYPE.WILD_CARD);

    /// <summary>
    /// The gift mail counterpart of RequestReadFriendMails. Both take a list of long ids, so the
    /// compiler won't notice if the two kinds are mixed up.
    /// </summary>
    public PendingRequest RequestReadGiftMails(Action<DResponse> onResReadGiftMails, List<long> mailIdList, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqReadGiftMails(mailIdList), onResReadGiftMails, onError, LOCK_TYPE.WILD_CARD);

    /// <summary>
    /// The null is written out because the lock comes after the error callback in Ask's parameters.
    /// </summary>
    public PendingRequest RequestGiftMailList(Action<DResponse> onResGiftMailList) =>
        Ask(NetworkClient.ReqGiftMailList(), onResGiftMailList, onError: null, LOCK_TYPE.WILD_CARD);

    /// <summary>
    /// Takes a list even for one friend: pass a list with a single key.
    /// </summary>
    public PendingRequest RequestSendHeartToFriend(Action<DResponse> onResSendHeartToFriend,
        List<string> userKeyList, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqSendHeartToFriends(userKeyList), onResSendHeartToFriend, onError, LOCK_TYPE.WILD_CARD);

    /// <summary>
    /// Asks friends for hearts, where RequestSendHeartToFriend gives them. The parameters are the
    /// same, so take care which of the two is called.
    /// </summary>
    public PendingRequest RequestRequestHeartToFriend(Action<DResponse> onResRequestHeartToFriend, List<string> userKeyList,
        Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqRequestHeartToFriends(userKeyList), onResRequestHeartToFriend, onError, LOCK_TYPE.WILD_CARD);

    public PendingRequest RequestEnterHeartRequestLobby(Action<DResponse> onResEnterHeartRequestLobby) =>
        Ask(NetworkClient.ReqEnterHeartRequestLobby(), onResEnterHeartRequestLobby);

    /// <summary>
    /// The page is passed on unchanged, and the caller keeps track of which page comes next.
    /// </summary>
    public PendingRequest RequestGetHeartRequestFriendList(Action<DResponse> onResRequestFriendList, int page) =>
        Ask(NetworkClient.ReqGetHeartRequestFriendList(page), onResRequestFriendList);

    public PendingRequest RequestEnterFriends(Action<DResponse> onResEnterFriends) =>
        Ask(NetworkClient.ReqEnterFriendLobby(), onResEnterFriends);

    public PendingRequest RequestEnterSearchFriends(Action<DResponse> onResEnterSearchFriends) =>
        Ask(NetworkClient.ReqEnterFriendSearchLobby(), onResEnterSearchFriends);

    public PendingRequest RequestGetNotPlayedFriendList(Action<DResponse> onResGetNotPlayedFriendList, int page) =>
        Ask(NetworkClient.ReqGetNotPlayedFriendList(page), onResGetNotPlayedFriendList);

    /// <summary>
    /// Both callbacks have the same type and stand side by side, so swapping them still compiles.
    /// The error callback comes before the keyword here, but after the ids in the mail methods.
    /// </summary>
    public PendingRequest RequestSearchFriends(Action<DResponse> onResSearchFriends, Action<DResponse>? onError, string keyword) =>
        Ask(NetworkClient.ReqSearchFriends(keyword), onResSearchFriends, onError);

    /// <summary>
    /// Needs two keys, both strings, in the order that ReqInviteQuibFriend takes them.
    /// RequestInviteGameFriend gets by with the user key.
    /// </summary>
    public PendingRequest RequestInviteQuibFriend(Action<DResponse> onResInviteQuibFriend, Action<DResponse>? onError,
        string userKey, string providerKey) =>
        Ask(NetworkClient.ReqInviteQuibFriend(userKey, providerKey), onResInviteQuibFriend, onError);

    public PendingRequest RequestInviteGameFriend(Action<DResponse> onResInviteFriend, Action<DResponse>? onError, string userKey) =>
        Ask(NetworkClient.ReqInviteGameFriend(userKey), onResInviteFriend, onError);

    /// <summary>
    /// Names the invitation by the friend's key and the request's id, so the caller must keep the
    /// id from the invitation. Rejecting takes the same pair.
    /// </summary>
    public PendingRequest RequestAcceptInvitedFriend(Action<DResponse> onResAcceptFriend, Action<DResponse>? onError,
        string userKey, string requestId) =>
        Ask(NetworkClient.ReqAcceptFriendship(userKey, requestId), onResAcceptFriend, onError);

    public PendingRequest RequestRejectInvitedFriend(Action<DResponse> onResRejectFriend, Action<DResponse>? onError,
        string userKey, string requestId) =>
        Ask(NetworkClient.ReqRejectFriendship(userKey, requestId), onResRejectFriend, onError);

    /// <summary>
    /// Sends ReqReleaseFriend with the user key alone; no request id is needed, unlike accepting or
    /// rejecting.
    /// </summary>
    public PendingRequest RequestDeleteFriend(Action<DResponse> onResRemoveFriend, Action<DResponse>? onError, string userKey) =>
        Ask(NetworkClient.ReqReleaseFriend(userKey), onResRemoveFriend, onError);

    public PendingRequest RequestFriendProfile(Action<DResponse> onResFriendProfile, string userKey) =>
        Ask(NetworkClient.ReqFriendProfile(userKey), onResFriendProfile);

    public PendingRequest RequestEnterRanking(Action<DResponse> onResEnterRanking, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqEnterRankingLobby(), onResEnterRanking, onError);

    /// <summary>
    /// The offset and count select a part of the ranking and go out without a range check.
    /// </summary>
    public PendingRequest RequestFriendRanking(Action<DResponse> onResFriendRanking, int offset, int count, bool includeMyInfo) =>
        Ask(NetworkClient.ReqFriendRanking(offset, count, includeMyInfo), onResFriendRanking);

    /// <summary>
    /// Takes the same arguments as RequestFriendRanking but sends a different request, for the
    /// reward ranking.
    /// </summary>
    public PendingRequest RequestFriendRankingReward(Action<DResponse> onResFriendRankingReward, int offset,
        int count, bool includeMyInfo) =>
        Ask(NetworkClient.ReqFriendRewardRanking(offset, count, includeMyInfo), onResFriendRankingReward);

    /// <summary>
    /// Three strings in a row: the friend's key, the title's key and the title itself. Their order
    /// must match ReqShowOffFriendRanking.
    /// </summary>
    public PendingRequest RequestShowOffRanking(Action<DResponse> onResShowOffRanking, string userKey,
        string messageTitleKey, string messageTitle,
        Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqShowOffFriendRanking(userKey, messageTitleKey, messageTitle), onResShowOffRanking, onError);

    // Agreed names that nothing uses at present.
    public PendingRequest RequestGlobalRanking(Action<DResponse> onResGlobalRanking, int offset, int count, bool includeMyInfo) =>
        Ask(NetworkClient.ReqGroupRanking(offset, count, includeMyInfo), onResGlobalRanking);
}
