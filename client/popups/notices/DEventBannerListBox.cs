/*
 * Lists notices as banners, each row opening the full notice on a tap. The tap handler is added
 * once and reads _desc when it runs, so it opens the notice that SetData gave the row last.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

public sealed class DEventBannerListBox : DListBoxUI<DEventBannerListItem, DEventBannerListItemDescription>;

public sealed class DEventBannerListItemDescription(Notice notice) : DListBoxItemDescription
{
    public Notice Notice => notice;
}

/// <summary>A banner in the list; a tap opens its notice.</summary>
public sealed class DEventBannerListItem : DListBoxItem, IListItemViewData<DEventBannerListItemDescription>
{
    /// <summary>Covers the banner.</summary>
    [Wired] private Button _closeBtn = null!;
    [Wired] private ServedPicture _bannerImage = null!;

    private DEventBannerListItemDescription _desc = null!;

    protected override void OnCreated() => _closeBtn.OnClickAddListener(OnClickBanner);

    public void SetData(DEventBannerListItemDescription desc)
    {
        _desc = desc;
        _bannerImage.Show(desc.Notice.bannerUrl);
    }

    public void OnClickBanner()
    {
        DSoundPlayer.PlaySound("SFX_UI_Popup_On");
        // False asks for the back button in place of the toggle that mutes the notice.
        DEventNoticePopup.Address.Open()?.SetNotice(_desc.Notice, false);
    }
}
