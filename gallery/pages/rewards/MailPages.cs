/*
 * Opens the mail box with gifts and friend mail, on its friend tab, or empty. The lobby answer is
 * registered before each opening, because the popup gets its lists from that answer and not from
 * the page.
 */
using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna.Gallery;

public sealed class MailGiftsPage : GamePopupPage
{
    public override string About => "the mail box with a gift of each kind";

    protected override void Open()
    {
        MadeUp.AnswerOffline(new EnterMailLobby { friendMailList = MadeUp.FriendMails(), giftMailList = MadeUp.GiftMails() });
        DMailBoxPopup.Address.Open();
    }
}

public sealed class MailFriendsPage : GamePopupPage
{
    public override string About => "the mail box with hearts, a request and a boast";

    protected override void Open()
    {
        MadeUp.AnswerOffline(new EnterMailLobby { friendMailList = MadeUp.FriendMails(), giftMailList = [] });
        // The tab can be chosen only once the popup exists, so this follows the opening.
        DMailBoxPopup.Address.Open()!.GetBelow<Tabs>()!.SelectTab((int)DMailBoxPopup.E_TAP_STATE.FRIEND);
    }
}

public sealed class MailEmptyPage : GamePopupPage
{
    public override string About => "the mail box without mail";

    protected override void Open()
    {
        MadeUp.AnswerOffline(new EnterMailLobby { friendMailList = [], giftMailList = [] });
        DMailBoxPopup.Address.Open();
    }
}
