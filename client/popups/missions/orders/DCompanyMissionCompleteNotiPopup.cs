/*
 * Sets the icon and connects both buttons when the popup awakes. The go button leads to the order
 * popup and then runs an optional callback, while the close button only dismisses the notice.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Announces that a box of the running order is full, and leads to it.</summary>
public sealed class DCompanyMissionCompleteNotiPopup : DPopupBase
{
    public static readonly PopupAddress<DCompanyMissionCompleteNotiPopup> Address = new("CompanyMission/CompanyMissionCompleteNotiPopup");

    [Wired] private Image _eventIcon = null!;
    [Wired] private Button _goBtn = null!, _closeBtn = null!;

    public Action? onGoCompanyMission { get; set; }

    protected override void OnAwake()
    {
        _eventIcon.Sprite = DEventListItem.CompanyMissionIcon;
        _goBtn.OnClickAddListener(OnClickGo);
        _closeBtn.OnClickAddListener(CloseWithSoundCancel);
    }

    /// <summary>
    /// Closes this notice before the order popup opens, and runs the callback last; without a
    /// callback it only opens the popup.
    /// </summary>
    private void OnClickGo()
    {
        Close();
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        DCompanyMissionPopup.Address.Open();
        onGoCompanyMission?.Invoke();
    }
}
