/*
 * Collects the notices that have a banner picture, fits the frame to their number and fills the
 * list. Taps are handled by the rows themselves.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>The banners of all notices, one below the other.</summary>
public sealed class DEventBannerPopup : DPopupBase
{
    public static readonly PopupAddress<DEventBannerPopup> Address = new("Banner/EventBannerPopup");

    /// <summary>The frame grows with its banners, within these limits.</summary>
    private const float MinRows = 2, MaxRows = 4.5f;

    [Wired] private DEventBannerListBox _bannerListBox = null!;
    [Wired] private Button _closeBtn = null!;
    [Wired] private RectTransform _frame = null!;

    protected override void OnAwake() => _closeBtn.OnClickAddListener(CloseWithSoundCancel);

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        // FindAll builds a new list, so the player's own notice list keeps its entries without a
        // banner.
        SetNoticeList(User.NoticeInfo.noticeList.FindAll(notice => !string.IsNullOrEmpty(notice.bannerUrl)));
    }

    public void SetNoticeList(List<Notice> notices)
    {
        // Adds the difference between the wanted and the present viewport height. With rows of 200
        // and a viewport of 500, three notices add 100, none shrink the frame by 100 (two rows),
        // and five or more add 400 (4.5 rows).
        _frame.Height += Math.Clamp(notices.Count, MinRows, MaxRows) * _bannerListBox.ItemSizeFactor
            - _bannerListBox.ViewPortSizeFactor;
        _bannerListBox.Initialize();
        CreateBannerListItem(notices);
        _bannerListBox.RefreshList();
    }

    public void CreateBannerListItem(List<Notice> notices)
    {
        foreach (var notice in notices) _bannerListBox.AddItem(new DEventBannerListItemDescription(notice));
    }
}
