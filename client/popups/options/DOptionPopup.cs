namespace Vorna;

public sealed class DOptionPopup : DPopupBase
{
    public static readonly PopupAddress<DOptionPopup> Address = new("Option/OptionPopup");
}
