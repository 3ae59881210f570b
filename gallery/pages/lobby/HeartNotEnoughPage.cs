/*
 * Sets the count of gift mails, one with the word "mail" and otherwise zero, before the popup
 * opens.
 */
using VORNA.Network.Push;

namespace Vorna.Gallery;

public sealed class HeartNotEnoughPage : GamePopupPage
{
    public override string About => "no hearts are left; also \"mail\"";

    protected override void Open()
    {
        User.UpdateData(new MailInfo { giftMailCount = Words.Contains("mail") ? 1 : 0 });
        DHeartNotEnoughPopup.Address.Open();
    }
}
