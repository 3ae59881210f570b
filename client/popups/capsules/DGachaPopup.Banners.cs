/*
 * Runs the shop's row of notice banners and their page dots. ShowBanners matches the row to the
 * notices from the server, keeping banners that are still wanted. Arrow buttons and swipes both
 * end in MovePage, which shifts all banners by one gap and blocks further paging through IsMoving
 * until they arrive. CheckMoveComplete then lifts the block and lights the dot of the banner in
 * the centre.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

// The banners stand in a row, far enough apart that one shows at a time. Paging moves the whole row.
public sealed partial class DGachaPopup
{
    private const float BANNER_BACTH_GAP = 1000, MoveSpeed = 60.5f, SwipeDistance = 30, SwipeSeconds = 1;

    [Wired] private Button _leftButton = null!, _rightButton = null!;
    [Wired] private GameObject _bannerTemplate = null!, _dotTemplate = null!;
    [Wired] private Transform _rootListView = null!, _rootDots = null!;

    /// <summary>
    /// Runs parallel to _dotList: the banner and the dot at one index belong to the same notice, so
    /// both lists must be added to and removed from together.
    /// </summary>
    private readonly List<DGachaEventBannerItem> _bannerItemList = [];
    private readonly List<DGachaEventBannerUIDot> _dotList = [];
    private Vector3 _pressPosition;
    /// <summary>
    /// The lowest value means that no press is pending; the time since then is so long that a
    /// release can't count as a swipe.
    /// </summary>
    private double _clickTime = double.MinValue;

    public bool IsMoving { get; private set; }

    /// <summary>
    /// The banner nearest to position 0, or null if none lies within one gap of it.
    /// </summary>
    public DGachaEventBannerItem? CenterView =>
        _bannerItemList.Where(banner => Math.Abs(banner.X) < BANNER_BACTH_GAP).MinBy(banner => Math.Abs(banner.X));

    private void ShowBanners(List<Notice> notices)
    {
        // Goes backwards so that RemoveAt doesn't shift entries that are still to be checked.
        for (int i = _bannerItemList.Count - 1; i >= 0; i--)
        {
            if (notices.Exists(notice => notice.no == _bannerItemList[i].NoticeID)) continue;
            _bannerItemList[i].GameObject.Destroy();
            _dotList[i].GameObject.Destroy();
            _bannerItemList.RemoveAt(i);
            _dotList.RemoveAt(i);
        }
        CreateBannerItem(notices, 0);
    }

    // All are positioned again, since the popup may have been closed in the middle of a move.
    private void CreateBannerItem(List<Notice> notices, float factor)
    {
        foreach (var notice in notices)
        {
            // A banner is reused by its notice number and only filled anew; a new one gets its dot
            // at the same time.
            if (_bannerItemList.Find(banner => banner.NoticeID == notice.no) is not { } banner)
            {
                _bannerItemList.Add(banner = Make<DGachaEventBannerItem>(_bannerTemplate, _rootListView));
                _dotList.Add(Make<DGachaEventBannerUIDot>(_dotTemplate, _rootDots));
                _dotList[^1].Initialize(notice.displayOrder, notice.no);
            }
            banner.InitializeBannerItem(notice, this);
        }
        // With a factor of 0 the banners stand at 0, 1000, 2000 and so on, so the first in the
        // list is in the centre.
        for (int i = 0; i < _bannerItemList.Count; i++) _bannerItemList[i].X = i * BANNER_BACTH_GAP + factor;
        _leftButton.GameObject.SetActive(notices.Count > 1);
        _rightButton.GameObject.SetActive(notices.Count > 1);
        // Also clears IsMoving, which an interrupted move would leave set, blocking all paging. It
        // must follow the positioning, as the dots depend on it.
        CheckMoveComplete();

        static T Make<T>(GameObject template, Transform parent) where T : Component => template.Instantiate(parent).Get<T>()!;
    }

    /// <param name="direction">Where the banners go: 1 is to the right.</param>
    public void MovePage(int direction, bool isSoundPlay)
    {
        if (IsMoving || CenterView is not { } center || _bannerItemList.Count < 2) return;
        if (isSoundPlay) DSoundPlayer.PlaySound("SFX_UI_Btn_NextPage");
        // Makes the row endless. With banners at 0, 1000 and 2000 and direction 1, nothing stands
        // to the left of the centre, so the one at 2000 jumps to -1000; after the move they stand
        // at 1000, 2000 and 0.
        if (_bannerItemList.MinBy(banner => banner.X * direction) == center)
            _bannerItemList.MaxBy(banner => banner.X * direction)!.X = center.X - direction * BANNER_BACTH_GAP;
        IsMoving = true;
        // Each banner reports its own arrival, so CheckMoveComplete runs once per banner;
        // repeating it does no more than refresh the dots.
        foreach (var banner in _bannerItemList) banner.MovePos(direction * BANNER_BACTH_GAP, MoveSpeed, CheckMoveComplete);
    }

    public void OnMouseDown(Vector3 position)
    {
        if (!IsMoving) (_pressPosition, _clickTime) = (position, Clock.Time);
    }

    public void OnMouseUp(Vector3 position)
    {
        float way = position.X - _pressPosition.X;
        // A press at 100 released at 60 within a second gives -40, which is far enough, and moves
        // the banners left. Slower or shorter gestures do nothing here.
        if (Clock.Time - _clickTime <= SwipeSeconds && Math.Abs(way) >= SwipeDistance) MovePage(Math.Sign(way), true);
        _clickTime = double.MinValue;
    }

    private void OnClickLeftBanner() => MovePage(-1, true);
    private void OnClickRightBanner() => MovePage(1, true);

    private void CheckMoveComplete()
    {
        IsMoving = false;
        RefreshDots();
    }

    private void RefreshDots()
    {
        // Without a centre banner this is null, which equals no notice number, so all dots go
        // dark.
        long? shown = CenterView?.NoticeID;
        foreach (var dot in _dotList) dot.SetActiveDot(dot.NoticeID == shown);
    }
}
