using System.Numerics;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>A notice's picture above the capsule machine. A tap opens the notice; swipes go to the popup, which turns the page.</summary>
public sealed class DGachaEventBannerItem : Component, IPointerDown, IPointerUp
{
    private const float ShowDelay = 0.5f;

    [Wired] private ServedPicture _thumbnail = null!;
    [Wired] private Image _gachaTypeBG = null!;
    [Wired] private Button _button = null!;
    [Wired] private ScrollView _scrollRect = null!;
    [Wired] private GameObject _gachaTypeFrame = null!;
    [Wired] private Label _gachaTypeText = null!, _sloganText = null!;

    private Notice _notice = null!;
    private DGachaPopup _gachaPopupUP = null!;
    private Routine _moving, _showing;
    private string? _shownUrl;
    private float _heightPerWidth;

    public long NoticeID => _notice.no;

    public float X
    {
        get => Transform.LocalPosition.X;
        set => Transform.LocalPosition = new Vector3(value, 0, 0);
    }

    protected override void OnCreated() => _button.OnClickAddListener(OnClickBanner);

    public void InitializeBannerItem(Notice notice, DGachaPopup popup)
    {
        (_notice, _gachaPopupUP) = (notice, popup);
        _thumbnail.Show(notice.gachaUrl, OnPicture);

        var look = GachaLook.Of(notice.gachaType);
        _gachaTypeFrame.SetActive(look.Frame != null);
        if (look.Frame != null) DSpriteUtil.SetSprite(_gachaTypeBG, EDAssetBundle.SpriteAtlasCommonUI, look.Frame);
        _gachaTypeText.Text = look.Title;
        _sloganText.Text = look.Slogan;
    }

    // A picture that the banner has shown before appears at once.
    private void OnPicture(Texture picture)
    {
        _heightPerWidth = (float)picture.Height / picture.Width;
        SetSizeScroll();
        _showing.Stop();
        _thumbnail.Get<Image>()!.Enabled = true;
        if (IsActive && _shownUrl != _notice.gachaUrl) _showing = StartRoutine(DoScrollContentSize());
        _shownUrl = _notice.gachaUrl;
    }

    /// <summary>Hides a new picture until the popup has opened and is laid out, and sizes it again then.</summary>
    public IEnumerator<Wait> DoScrollContentSize()
    {
        var image = _thumbnail.Get<Image>()!;
        image.Enabled = false;
        yield return Wait.Seconds(ShowDelay);
        image.Enabled = true;
        SetSizeScroll();
    }

    /// <summary>A picture fills the banner's width; one that is higher than the banner can be scrolled.</summary>
    public void SetSizeScroll() => _scrollRect.Content!.Height = ((RectTransform)Transform).Width * _heightPerWidth;

    public void MovePos(float mount, float speed, Action? onComplete)
    {
        _moving.Stop();
        _moving = StartRoutine(DoApproachTo(new Vector2(X + mount, 0), speed, onComplete));
    }

    /// <param name="speed">Units per frame, after a short first step.</param>
    public IEnumerator<Wait> DoApproachTo(Vector2 target, float speed, Action? onComplete)
    {
        for (float step = speed * Clock.Delta; step < Math.Abs(target.X - X); step = speed)
        {
            X += Math.Sign(target.X - X) * step;
            yield return Wait.Frame;
        }
        X = target.X;
        onComplete?.Invoke();
    }

    public void OnPointerDown(PointerEvent e) => _gachaPopupUP.OnMouseDown(InPopup(e));
    public void OnPointerUp(PointerEvent e) => _gachaPopupUP.OnMouseUp(InPopup(e));

    private Vector3 InPopup(PointerEvent e) => new(((RectTransform)_gachaPopupUP.Transform).ScreenToLocal(e.Position), 0);

    private void OnClickBanner()
    {
        if (_gachaPopupUP.IsMoving) return;
        DSoundPlayer.PlaySound("SFX_UI_Popup_On");
        DEventNoticePopup.Address.Open()?.SetNotice(_notice, false);
    }

    // Agreed names that nothing uses at present.
    public int DisplayOrder => _notice.displayOrder;
}
