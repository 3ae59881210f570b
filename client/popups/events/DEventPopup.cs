namespace Vorna;

public sealed class DEventPopup : DPopupBase
{
    public static readonly PopupAddress<DEventPopup> Address = new("Event/EventPopup");
}
