/*
 * Pairs this popup type with the address under Mission that callers open it by.
 */
using VORNA.Network.Push;

namespace Vorna;

public sealed class DMissionCompletePopup : DPopupBase
{
    public static readonly PopupAddress<DMissionCompletePopup> Address = new("Mission/MissionCompletePopup");

    public void SetMissionCompleteInfo(AccomplishToyMissionNotify notify) { }
}
