using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>A player, or somebody to invite with the reward for it. Answers update it and redraw its row.</summary>
public sealed class DFriendsListItemDescription(DFriendsListBox listBox, DFriendsPopup popup) : DListBoxItemDescription
{
    public DFriendsPopup FriendPopup => popup;

    public Friend FriendInfo { get; init; } = null!;
    public NotPlayedFriend NotPlayerFriend { get; init; } = null!;
    public Reward BaseReward { get; init; } = null!;

    /// <summary>The two have become friends since the list was fetched.</summary>
    public bool IsFriend { get; private set; }

    /// <summary>A request to somebody who has already sent one counts as accepting theirs.</summary>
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

    /// <summary>Shows the error. "Already friends" also updates the row.</summary>
    public void OnError(DResponse error)
    {
        if (error.ErrorCode == (int)VORNA_ENUM_ErrCode.ERR_GAMEFRIEND_ALREADY_FRIEND) MarkAnswered(isAccepted: true);
        DFriendsPopup.OnErrorForFriend(error, DRankingUIUtil.ShownName(FriendInfo.nickname));
    }

    public void Redraw() => listBox.Alive()?.RefreshItem(this);

    // Agreed names that nothing uses at present.
    public DFriendsListBox ListBox => listBox;
}
