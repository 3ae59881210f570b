/*
 * Gives this popup type a typed address under the Mission path.
 */
namespace Vorna;

public sealed class DMissionToyAllCompletePopup : DPopupBase
{
    public static readonly PopupAddress<DMissionToyAllCompletePopup> Address = new("Mission/MissionToyAllCompletePopup");
}
