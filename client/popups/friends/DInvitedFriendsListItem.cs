/*
 * Shows a player's friend request with buttons to accept or reject it, or the outcome once it is
 * answered. A button sends the answer, and success calls MarkAnswered on the description, which
 * clears isInvited, records the outcome in IsFriend and has the row redrawn.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A player who has asked to be friends. The row stays after the answer, with a mark beside the name.</summary>
public sealed class DInvitedFriendsListItem : PlayerRow
{
    [Wired] private RowButton _acceptButton = null!, _rejectButton = null!;
    [Wired] private GameObject _newGround = null!, _acceptedMark = null!, _rejectedMark = null!;

    /// <summary>The name of an answered request, which leaves room for the mark.</summary>
    [Wired] private DUITextController _nickNameShort = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        _acceptButton.OnClickAddListener(() => Answer(isAccepted: true));
        _rejectButton.OnClickAddListener(() => Answer(isAccepted: false));
    }

    public override void SetData(DFriendsListItemDescription desc)
    {
        base.SetData(desc);
        // Once answered, isInvited is false: the buttons go, and the short name replaces the long
        // one.
        bool isOpen = desc.FriendInfo.isInvited;
        _newGround.SetActive(isOpen);
        _nickNameShort.Text = _name.Text;
        _name.GameObject.SetActive(isOpen);
        _nickNameShort.GameObject.SetActive(!isOpen);
        _acceptedMark.SetActive(desc.IsFriend);
        _rejectedMark.SetActive(!desc.IsFriend);
        _acceptButton.Show(isOpen);
        _rejectButton.Show(isOpen);
    }

    private void Answer(bool isAccepted)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // The row may show another request when the answer comes, so the description is captured
        // and the result lands on the request that was answered.
        var (desc, friend) = (_desc, _desc.FriendInfo);
        if (isAccepted) NetworkHandler.RequestAcceptInvitedFriend(OnAnswered, desc.OnError, friend.userKey, friend.friendRequestId);
        else NetworkHandler.RequestRejectInvitedFriend(OnAnswered, desc.OnError, friend.userKey, friend.friendRequestId);

        void OnAnswered(DResponse answer) => desc.MarkAnswered(isAccepted);
    }
}
