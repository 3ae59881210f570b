using System.Numerics;
using R3;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>The banners of the notices, one at a time with a dot for each. They advance on a timer or by a swipe.</summary>
public sealed class DLobbyEventBannerUI : Component, IDrag, IEndDrag
{
    public const float BANNER_BACTH_GAP = 491.9f, BANNER_ADJUST_OFFSET = 0;
    private const float Speed = 20.5f, DotGap = 20, DotHeight = -63;
    private const float AdvanceSeconds = 5, RestAfterTouch = 3, LongestSwipeSeconds = 1, ShortestSwipe = 30;

    [Wired] private GameObject _rootListView = null!, _rootDots = null!;
    [Wired] private DLobbyEventBannerItem _bannerPrefab = null!;
    [Wired] private DLobbyEventBannerUIDot _dotPrefab = null!;

    private readonly List<DLobbyEventBannerItem> _bannerItemList = [];
    private readonly List<DLobbyEventBannerUIDot> _dotList = [];
    private IDisposable? _displayScheduler;
    private double _clickTime;
    private Vector2? _pressPosition;

    public bool IsMoving { get; private set; }

    public void Init()
    {
        var notices = User.NoticeInfo.noticeList
            .FindAll(notice => notice.showBanner && !string.IsNullOrEmpty(notice.bannerUrl));
        if (notices.Count == 0) return;
        _clickTime = Clock.Time;
        CreateBannerItem(notices, BANNER_ADJUST_OFFSET);
        if (notices.Count == 2)   // wrapping needs banners beyond both neighbours
        {
            CreateBannerItem(notices, 2 * BANNER_BACTH_GAP);
            CreateBannerItem(notices, -2 * BANNER_BACTH_GAP);
        }
        InitializeDots(notices);
        _displayScheduler = Observable.Interval(TimeSpan.FromSeconds(AdvanceSeconds))
            .Where(_ => Clock.Time - _clickTime > RestAfterTouch).Subscribe(_ => MovePage(-1, false));
    }

    protected override void OnDisabled() => Dispose();
    public void Dispose() => _displayScheduler?.Dispose();

    /// <param name="factor">The x position of the first banner.</param>
    public void CreateBannerItem(List<Notice> noticeList, float factor)
    {
        for (int i = 0; i < noticeList.Count; i++)
        {
            var item = Place(_bannerPrefab, _rootListView, BANNER_BACTH_GAP * i + factor, 0);
            item.InitializeBannerItem(noticeList[i], this);
            _bannerItemList.Add(item);
        }
    }

    public void InitializeDots(List<Notice> noticeList)
    {
        for (int i = 0; i < noticeList.Count; i++)
        {
            var dot = Place(_dotPrefab, _rootDots, DotGap * (i - (noticeList.Count - 1) / 2f), DotHeight);
            dot.Initialize(noticeList[i].displayOrder);
            _dotList.Add(dot);
        }
        RefreshDots();
    }

    private static T Place<T>(T sample, GameObject parent, float x, float y) where T : Component
    {
        var made = sample.Instantiate(parent.Transform);
        made.Transform.LocalPosition = new Vector3(x, y, 0);
        made.GameObject.SetActive(true);
        return made;
    }

    /// <summary>The visible banner.</summary>
    public DLobbyEventBannerItem? CenterDioramaView() => PageMotion.Middle(_bannerItemList);

    /// <param name="direction">1 brings the banner from the left, -1 that from the right.</param>
    public void MovePage(int direction, bool isSoundPlay)
    {
        if (IsMoving || _bannerItemList.Count < 2) return;
        if (isSoundPlay) DSoundPlayer.PlaySound("SFX_UI_Btn_NextPage");
        bool isRight = direction < 0;
        if (!PageMotion.HasPageBeyond(_bannerItemList, isRight, BANNER_BACTH_GAP, BANNER_BACTH_GAP)) RefreshViewList(isRight);
        IsMoving = true;
        foreach (var item in _bannerItemList) item.MovePos(direction * BANNER_BACTH_GAP, Speed, CheckMoveComplete);
    }

    /// <summary>Moves the outermost banner of the other side to the end of this side.</summary>
    public void RefreshViewList(bool isRight) => PageMotion.WrapAround(_bannerItemList, isRight, BANNER_BACTH_GAP);

    public void CheckMoveComplete()
    {
        IsMoving = false;
        RefreshDots();
    }

    public void RefreshDots()
    {
        int? shown = CenterDioramaView()?.DisplayOrder;
        foreach (var dot in _dotList) dot.SetActiveDot(dot.DisplayOrder == shown);
    }

    public void OnMouseDown(Vector2 position)
    {
        _pressPosition = IsMoving ? null : position;
        if (!IsMoving) _clickTime = Clock.Time;
    }

    /// <summary>May be called twice for one press; it turns one page at most.</summary>
    public void OnMouseUp(Vector2 position)
    {
        if (_pressPosition is not { } from || Clock.Time - _clickTime > LongestSwipeSeconds) return;
        float way = position.X - from.X;
        if (Math.Abs(way) < ShortestSwipe) return;
        _pressPosition = null;
        MovePage(Math.Sign(way), true);
    }

    // Does nothing, but accepting the drag keeps a swipe from also clicking the banner.
    void IDrag.OnDrag(PointerEvent e) { }
    void IEndDrag.OnEndDrag(PointerEvent e) => OnMouseUp(e.Position);
}
