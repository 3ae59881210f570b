/*
 * Adds only its address to what DPopupBase does.
 */
namespace Vorna;

public sealed class DLoginPresenceEventPopup : DPopupBase
{
    public static readonly PopupAddress<DLoginPresenceEventPopup> Address = new("LoginPresence/LoginPresenceEventPopup");
}
