using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>One notice of the server: its picture, its period, and a button to its linked page if it has one.</summary>
public sealed class DEventNoticePopup : DPopupBase
{
    public static readonly PopupAddress<DEventNoticePopup> Address = new("Notice/EventNoticePopup");

    [Wired] private ServedPicture _noticeImage = null!;
    [Wired] private ScrollView _scrollView = null!;
    [Wired] private Button _goButton = null!, _closeButton = null!, _backButton = null!;
    [Wired] private Toggle _noMoreToggle = null!;
    [Wired] private GameObject _periodBackground = null!;
    [Wired] private Label _periodText = null!, _caption = null!;

    private Notice _notice = null!;
    private Routine _resize;

    private RectTransform Picture => (RectTransform)_noticeImage.Transform;

    protected override void OnAwake()
    {
        _goButton.OnClickAddListener(OnClickGoButton);
        _closeButton.OnClickAddListener(OnClickCloseButton);
        _backButton.OnClickAddListener(OnClickBackButton);
        _noMoreToggle.Changed += OnValueChanged;
    }

    /// <param name="isViewNoMoreToggleBtn">Shows the toggle that mutes it for today, in place of the back button.</param>
    public void SetNotice(Notice notice, bool isViewNoMoreToggleBtn)
    {
        _notice = notice;
        _caption.Text = CaptionKey(notice.popupUrl) is { } key ? StringDescriptor.GetString(key) : "";
        _periodText.Text = $"{DStringUtil.ToDateTime(notice.eventBeginDate)} ~ {DStringUtil.ToDateTime(notice.eventEndDate)}";
        _periodBackground.SetActive(notice.showEventDate);
        _goButton.GameObject.SetActive(!string.IsNullOrEmpty(notice.linkUrl));
        _backButton.GameObject.SetActive(!isViewNoMoreToggleBtn);
        _noMoreToggle.GameObject.SetActive(isViewNoMoreToggleBtn);
        _noMoreToggle.SetSilently(LocalStorage.IsNoMoreViewNotice(notice.no));

        _resize.Stop();
        _scrollView.Content!.AnchoredPosition = default;
        _scrollView.Content.Height = Picture.Height = _scrollView.Viewport!.Height;
        _noticeImage.Show(notice.popupUrl, picture =>
        {
            Picture.Height = Picture.Width * picture.Height / picture.Width;
            SetSizeScroll();
        });
    }

    // The pictures serve all languages and have no words, and a notice carries no text, so the picture's name chooses one.
    private static string? CaptionKey(string pictureUrl) => Path.GetFileNameWithoutExtension(pictureUrl) switch
    {
        "popup-tin" or "popup-wood" or "popup-felt" or "popup-vinyl" => "Lobby_Notice_Desc_Theme",
        "popup-screws" or "popup-wool" or "popup-paint" => "Lobby_Notice_Desc_Collect",
        "popup-sale" => "Lobby_Notice_Desc_Sale",
        "popup-pickup" => "Lobby_Notice_Desc_StarCapsule",
        "popup-premium" => "Lobby_Notice_Desc_ToyCapsule",
        _ => null
    };

    public override void Dispose()
    {
        base.Dispose();
        _noticeImage.Alive()?.Show(null);
    }

    /// <summary>A picture that is higher than its frame can be scrolled, a second after it has loaded.</summary>
    public void SetSizeScroll()
    {
        _resize.Stop();
        _resize = StartRoutine(DoScrollContentSize());
    }

    private IEnumerator<Wait> DoScrollContentSize()
    {
        yield return Wait.Seconds(1);
        _scrollView.Content!.Height = Picture.Height;
    }

    public void OnClickGoButton()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        OpenURL(_notice.linkUrl);
    }

    public void OpenURL(string url) => Publisher.ShowBoard(url, "");
    public void OnClickCloseButton() => CloseWithSoundCancel();
    public void OnClickBackButton() => CloseWithSoundCancel();

    public void OnValueChanged(bool isCheck)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        LocalStorage.ToggleNoMoreViewNotice(_notice.no, isCheck);
    }
}
