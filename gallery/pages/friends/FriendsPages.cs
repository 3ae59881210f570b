/*
 * Opens the game's friend popups with made-up data, one page for each situation worth looking at.
 * A page overrides Open; where the popup depends on a server answer, Open first registers that
 * answer with MadeUp and then opens the popup. The variants for empty lists derive from the full
 * page and override one property, so the code that opens the popup is written once. The profile
 * pages differ in the friend they pass and in the flags beside it.
 */
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna.Gallery;

public class FriendsInvitePage : GamePopupPage
{
    public override string About => "invitations and their rewards";

    protected override void Open() => DFriendsPopup.Address.Open(MadeUp.Invitations());
}

public class FriendsSearchPage : FriendsInvitePage
{
    public override string About => "suggested players, and requests";

    /// <summary>
    /// Read while the answer is built, so a derived page can empty both lists and keep the rest.
    /// </summary>
    protected virtual bool IsEmpty => false;

    protected override void Open()
    {
        List<Friend> suggested = [.. new[] { 1, 2, 8, 3 }.Select(MadeUp.Friend)], asking = [MadeUp.Friend(6), MadeUp.Friend(7)];
        // Index 1 is friend number 2, so one suggestion shows as already asked beside three that
        // are not.
        suggested[1].isProposed = true;
        asking.ForEach(friend => friend.isInvited = true);
        // Registered before the popup opens, so that the answer is there when the popup asks for
        // it.
        MadeUp.AnswerTo<VORNA_REQ_EnterFriendSearchLobby>(new EnterFriendSearchLobby
        {
            recommendedFriendList = IsEmpty ? [] : suggested,
            invitedFriendshipList = IsEmpty ? [] : asking,
            inviteMaxCount = 20,
        });
        base.Open();
        // The tab can be switched only once base.Open has opened the popup, as Active is used
        // without a null check.
        DFriendsPopup.Address.Active!.SetTabState(DFriendsPopup.TabState.SEARCH);
    }
}

public sealed class FriendsNobodyPage : FriendsSearchPage
{
    public override string About => "the search with nobody to suggest and no requests";

    protected override bool IsEmpty => true;
}

public sealed class InvitationPage : GamePopupPage
{
    public override string About => "the question before an invitation";

    protected override void Open() =>
        DQuibFriendsInviteConfirmPopup.Address.Open()!.SetQuibInviteInfo(MadeUp.PaperFolk("PaperPostie"), null);
}

public class HeartRequestPage : GamePopupPage
{
    public override string About => "friends to ask for a heart";

    /// <summary>
    /// Friends are numbered from 1 up to this count; 0 is allowed and gives an empty list.
    /// </summary>
    protected virtual int Count => 8;

    protected override void Open()
    {
        // Friend 2 is the one who cannot be asked, so with the count of 8 the list shows both
        // states of a row.
        MadeUp.AnswerTo<VORNA_REQ_EnterHeartRequestLobby>(new EnterHeartRequestLobby
        {
            requestHeartFriendInfoList = [.. Enumerable.Range(1, Count).Select(number =>
                new RequestHeartFriendInfo { friendInfo = MadeUp.Friend(number), canRequestHeart = number != 2 })],
        });
        DHeartRequestFriendsPopup.Address.Open();
    }
}

public sealed class HeartRequestNobodyPage : HeartRequestPage
{
    public override string About => "nobody to ask for a heart";

    /// <summary>
    /// Enumerable.Range(1, 0) yields nothing, so the answer still arrives, with an empty list.
    /// </summary>
    protected override int Count => 0;
}

public sealed class ProfilePage : GamePopupPage
{
    public override string About => "a friend's profile";

    protected override void Open() => DProfilePopup.Address.Open()!.SetFriendInfo(MadeUp.Friend(7), isFriend: true, isMy: false);
}

public sealed class ProfileStrangerPage : GamePopupPage
{
    public override string About => "the profile of somebody who can be asked";

    /// <summary>
    /// The same friend number as the suggestion marked as asked on the search page, but here
    /// without that mark being set.
    /// </summary>
    protected override void Open() => DProfilePopup.Address.Open()!.SetFriendInfo(MadeUp.Friend(2), isFriend: false, isMy: false);
}

public sealed class ProfileAskingPage : GamePopupPage
{
    public override string About => "the profile of somebody who has asked, and has no toy yet";

    protected override void Open()
    {
        // Both fields are changed before SetFriendInfo, which receives the finished friend; a
        // characterId of 0 stands for having no toy.
        var friend = MadeUp.Friend(8);
        (friend.isInvited, friend.characterId) = (true, 0);
        DProfilePopup.Address.Open()!.SetFriendInfo(friend, isFriend: false, isMy: false);
    }
}
