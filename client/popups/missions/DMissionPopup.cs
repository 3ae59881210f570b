/*
 * Binds one popup type to the address that opens it.
 */
namespace Vorna;

public sealed class DMissionPopup : DPopupBase
{
    public static readonly PopupAddress<DMissionPopup> Address = new("Mission/MissionPopup");
}
