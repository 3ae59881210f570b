using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>Shows the day's notices that the player hasn't muted, and then the banners of all.</summary>
public sealed class DEventNoticeNotifyExecutor : DLobbyNotifyExecutor
{
    /// <summary>The notices still to be shown in this run.</summary>
    private List<Notice> _noticeList = [];

    public override void Initiailze(DLobbyController control)
    {
        base.Initiailze(control);
        _noticeList = User.NoticeInfo.noticeList.FindAll(notice => notice.showPopup && !LocalStorage.IsNoMoreViewNotice(notice.no));
    }

    public override IEnumerator<Wait> Execute()
    {
        if (!IsFirstLogin || _noticeList.Count == 0) yield break;
        PopupManager.SetBlindKeep(true);
        yield return Wait.For(ImageDownload());
        yield return Wait.For(EventImageNotice());
        yield return Wait.For(EventBannerList());
    }

    /// <summary>Starts the downloads into the texture cache, one a frame, without waiting for them.</summary>
    public IEnumerator<Wait> ImageDownload()
    {
        foreach (var notice in _noticeList)
        {
            DSpriteUtil.DownloadTexture(notice.popupUrl);
            yield return Wait.Frame;
        }
    }

    public IEnumerator<Wait> EventImageNotice()
    {
        while (_noticeList.Count > 0)
        {
            yield return UntilClosed(NextNoticePopup());
            CloseEventNoticePopup();
        }
    }

    public IEnumerator<Wait> EventBannerList()
    {
        yield return UntilClosed(DEventBannerPopup.Address.Open());
    }

    /// <summary>Shows the first remaining notice. Null if the popup can't be opened.</summary>
    public DEventNoticePopup? NextNoticePopup()
    {
        var popup = DEventNoticePopup.Address.Open();
        popup?.SetNotice(_noticeList[0], isViewNoMoreToggleBtn: true);
        return popup;
    }

    public void CloseEventNoticePopup() => _noticeList.RemoveAt(0);
}
