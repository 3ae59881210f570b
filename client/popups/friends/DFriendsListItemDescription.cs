using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>A player, or somebody to invite with the reward for it. Answers change this, and whichever row shows it then follows.</summary>
public sealed class DFriendsListItemDescription(DFriendsListBox listBox, DFriendsPopup popup) : DListBoxItemDescription
{
    public DFriendsListBox ListBox => listBox;
    public DFriendsPopup FriendPopup => popup;

    public Friend FriendInfo { get; init; } = null!;
    public NotPlayedFriend NotPlayerFriend { get; init; } = null!;
    public Reward BaseReward { get; init; } = null!;

    /// <summary>The two have become friends since the list was fetched.</summary>
    public bool IsFriend { get; private set; }

    /// <summary>Asking somebody who has asked first is saying yes.</summary>
    public void MarkProposed()
    {
        if (FriendInfo.isInvited) MarkAnswered(isAccepted: true);
        else FriendInfo.isProposed = true;
        Redraw();
    }

    public void MarkAnswered(bool isAccepted)
    {
        (FriendInfo.isInvited, IsFriend) = (false, isAccepted);
        Redraw();
    }

    /// <summary>Says what is wrong. That the two are friends already is shown in the row too.</summary>
    public void OnError(DResponse error, Action<DResponse> onSuccess)
    {
        if (error.ErrorCode == (int)VORNA_ENUM_ErrCode.ERR_GAMEFRIEND_ALREADY_FRIEND) MarkAnswered(isAccepted: true);
        DFriendsPopup.OnErrorForFriend(error, DRankingUIUtil.ShownName(FriendInfo.nickname), onSuccess);
    }

    public void Redraw() => listBox.Alive()?.RefreshItem(this);
}
