/*
 * Ties a popup type to its typed address and offers a settable callback, null until assigned.
 */
namespace Vorna;

public sealed class DCompanyMissionCompleteNotiPopup : DPopupBase
{
    public static readonly PopupAddress<DCompanyMissionCompleteNotiPopup> Address = new("CompanyMission/CompanyMissionCompleteNotiPopup");

    public Action? onGoCompanyMission { get; set; }
}
