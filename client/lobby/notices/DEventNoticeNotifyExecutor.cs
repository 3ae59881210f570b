using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Shows the day's notices that the player hasn't muted, and then the banners of all.</summary>
public sealed class DEventNoticeNotifyExecutor : DLobbyNotifyExecutor
{
    public override IEnumerator<Wait> Execute()
    {
        if (!IsFirstLogin) yield break;
        var notices = UserData.NoticeInfo.noticeList.FindAll(notice => notice.showPopup && !LocalStorage.IsNoMoreViewNotice(notice.no));
        if (notices.Count == 0) yield break;
        foreach (var notice in notices.Skip(1)) DSpriteUtil.DownloadTexture(notice.popupUrl);   // while the first one is looked at
        foreach (var notice in notices)
        {
            var popup = DEventNoticePopup.Address.Open();
            popup?.SetNotice(notice, true);
            yield return UntilClosed(popup);
        }
        yield return UntilClosed(DEventBannerPopup.Address.Open());
    }
}
