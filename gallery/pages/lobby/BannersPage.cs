/*
 * Puts three made-up notices into the player's NoticeInfo before opening the banner popup, which
 * is given no data of its own.
 */
using VORNA.Network.Push;

namespace Vorna.Gallery;

public sealed class BannersPage : GamePopupPage
{
    public override string About => "the banners of all notices; each opens its notice";

    protected override void Open()
    {
        User.NoticeInfo =
            new NoticeInfo { noticeList = [MadeUp.Notice("felt", 1), MadeUp.Notice("paint", 2), MadeUp.Notice("sale", 3)] };
        DEventBannerPopup.Address.Open();
    }
}
