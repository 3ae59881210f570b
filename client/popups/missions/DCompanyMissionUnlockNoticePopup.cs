/*
 * Names the address that opens this popup and carries an optional callback set from outside.
 */
namespace Vorna;

public sealed class DCompanyMissionUnlockNoticePopup : DPopupBase
{
    public static readonly PopupAddress<DCompanyMissionUnlockNoticePopup> Address = new("CompanyMission/CompanyMissionUnlockNoticePopup");

    public Action? OnOpenCompanyMission { get; set; }
}
