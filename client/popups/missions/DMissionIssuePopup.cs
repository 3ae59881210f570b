/*
 * Binds the popup type to its address, and takes a notify plus a callback that receives an int.
 */
using VORNA.Network.Push;

namespace Vorna;

public sealed class DMissionIssuePopup : DPopupBase
{
    public static readonly PopupAddress<DMissionIssuePopup> Address = new("Mission/MissionIssuePopup");

    public void SetMissionInfo(RefreshedToyMissionInfoNotify notify, Action<int> doMoveToDioramaView) { }
}
