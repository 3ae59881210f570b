namespace Vorna;

public sealed class DMailBoxPopup : DPopupBase
{
    public static readonly PopupAddress<DMailBoxPopup> Address = new("MailBox/MailBoxPopup");
}
