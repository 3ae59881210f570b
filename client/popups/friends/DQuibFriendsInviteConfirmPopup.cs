/*
 * Shows who is about to be invited and runs the caller's callback when OK is pressed, then closes.
 * OnAwake wires only the buttons, so SetQuibInviteInfo must follow each opening.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>Asks before an invitation is sent.</summary>
public sealed class DQuibFriendsInviteConfirmPopup : DPopupBase
{
    public static readonly PopupAddress<DQuibFriendsInviteConfirmPopup> Address = new("Friends/QuibFriendsInviteConfirmPopup");

    [Wired] private Button _okBtn = null!, _cancelBtn = null!;
    [Wired] private ServedPicture _thumbnail = null!;
    [Wired] private DUITextController _name = null!;
    private Action? _onComplete;

    protected override void OnAwake()
    {
        _okBtn.OnClickAddListener(OnClickOk);
        _cancelBtn.OnClickAddListener(CloseWithSoundCancel);
    }

    public void SetQuibInviteInfo(NotPlayedFriend notPlayedFriend, Action? onComplete)
    {
        // Replaced on each call, so a reopened popup can't run the callback of an earlier friend.
        _onComplete = onComplete;
        _name.Text = DRankingUIUtil.ShownName(notPlayedFriend.profileName);
        _thumbnail.Show(notPlayedFriend.thumbnailUrl);
    }

    private void OnClickOk()
    {
        DSoundPlayer.PlaySound("SFX_UI_Popup_RewardGet");
        // Cancel closes without this call, so nothing is sent.
        _onComplete?.Invoke();
        Close();
    }
}
