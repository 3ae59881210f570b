/*
 * Shows the orders' event icon with a button that leads on to the events popup and another that
 * just closes.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Announces that orders are unlocked, and leads to the list of events.</summary>
public sealed class DCompanyMissionUnlockNoticePopup : DPopupBase
{
    public static readonly PopupAddress<DCompanyMissionUnlockNoticePopup> Address = new("CompanyMission/CompanyMissionUnlockNoticePopup");

    [Wired] private Image _eventIcon = null!;
    [Wired] private Button _okBtn = null!, _cancelBtn = null!;

    public Action? OnOpenCompanyMission { get; set; }

    protected override void OnAwake()
    {
        _eventIcon.Sprite = DEventListItem.CompanyMissionIcon;
        _okBtn.OnClickAddListener(OnClickGo);
        _cancelBtn.OnClickAddListener(CloseWithSoundCancel);
    }

    private void OnClickGo()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        Close();
        // The listener runs after this popup was told to close and before the events popup opens,
        // so what it prepares is in place by then.
        OnOpenCompanyMission?.Invoke();
        DEventPopup.Address.Open();
    }
}
