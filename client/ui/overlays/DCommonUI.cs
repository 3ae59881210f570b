/*
 * Owns the top bar and the ranking notice, and persists across scenes. The bar is hidden in two
 * independent ways: SetActiveTopUI and SetTopUIToggleByScene switch its object on or off, while
 * CoverTopUI makes it transparent by means of a counter. Both switching methods also call
 * RefreshCamera, as the scene may have changed. The notice is loaded on first use and then reused.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>The UI shared by all scenes: the top bar, and the notice that friends have overtaken the player.</summary>
public sealed class DCommonUI : DSingleton<DCommonUI>
{
    public static readonly int COMMON_UI_DEFAULT_ORDER = 2000;

    [Wired] private DTopUI? _topUI;
    private DRankingDownNoticePopup? _rankingDownNoticePopup;
    /// <summary>
    /// _isAlreadyTopUIOn remembers the bar's visibility from before a scene hid it;
    /// _reservedTopUIOrder counts only while _isReserveTopUIChangeOrder is set.
    /// </summary>
    private bool _isReserveTopUIChangeOrder, _isAlreadyTopUIOn;
    private int _reservedTopUIOrder, _coverCount;

    public static bool Instatiated { get; private set; }

    public bool IsTopUIActive => _topUI.Alive()?.GameObject.ActiveSelf == true;

    /// <summary>The start position of the animation for a spent heart.</summary>
    public Transform HeartImage => _topUI!.HeartImage;

    public DRankingDownNoticePopup? RankingDownNoticePopoup
    {
        get
        {
            // A failed load leaves the field null, so the next read tries again.
            if (_rankingDownNoticePopup != null) return _rankingDownNoticePopup;
            _rankingDownNoticePopup = Resources.Load<GameObject>("Prefabs/UI/Popup/Ranking/RankingDownNoticePopup")?.Instantiate(Transform)
                .Get<DRankingDownNoticePopup>();
            if (_rankingDownNoticePopup?.Transform is RectTransform rect) rect.AnchoredPosition = new Vector2(0, 113);
            return _rankingDownNoticePopup;
        }
    }

    protected override void OnCreated()
    {
        Instatiated = true;
        GameObject.Persist();
        // Reading the property loads the notice now, hidden, rather than when it is first needed.
        RankingDownNoticePopoup?.GameObject.SetActive(false);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Instatiated = false;
    }

    public void SetActiveTopUI(bool isActive)
    {
        _topUI.Alive()?.GameObject.SetActive(isActive);
        RefreshCamera();
        if (!isActive) return;
        // A reserved order is used once: after reserving 2100, the next showing gets 2100 and the
        // one after it 2000. Hiding the bar returns earlier and keeps the reservation.
        SetTopUISoringOrder(_isReserveTopUIChangeOrder ? _reservedTopUIOrder : COMMON_UI_DEFAULT_ORDER);
        _isReserveTopUIChangeOrder = false;
        SetButtonsInteraction(true);
    }

    /// <summary>Calls are counted, and independent of <see cref="SetActiveTopUI"/>. See <see cref="CoversTopBar"/>.</summary>
    public void CoverTopUI(bool isCovered)
    {
        // With two covering popups the count is 2; closing one leaves 1, so the bar reappears only
        // when both are gone.
        _coverCount += isCovered ? 1 : -1;
        // The canvas group leaves ActiveSelf alone, so covering does not disturb IsTopUIActive or
        // the visibility saved for a scene change.
        if (_topUI.Alive()?.GameObject.GetOrAdd<CanvasGroup>() is { } bar)
            (bar.Alpha, bar.BlocksTouches) = _coverCount > 0 ? (0, false) : (1, true);
    }

    /// <summary>Hides the top bar for a scene, and restores its previous visibility afterwards.</summary>
    public void SetTopUIToggleByScene(bool active)
    {
        if (_topUI.Alive()?.GameObject is { } bar)
        {
            // Read before the bar is switched off. Calls must alternate, starting with false: a
            // second false would record the bar as hidden, and the next true would then leave it
            // hidden.
            if (!active) _isAlreadyTopUIOn = bar.ActiveSelf;
            bar.SetActive(active && _isAlreadyTopUIOn);
        }
        if (active) SetButtonsInteraction(true);
        RefreshCamera();
    }

    /// <summary>Applies the next time that the top bar is shown.</summary>
    public void ReserveTopUIChangeOrder(int changeOrder) => (_isReserveTopUIChangeOrder, _reservedTopUIOrder) = (true, changeOrder);

    public void SetTopUISoringOrder(int sortingOrder)
    {
        if (_topUI.Alive()?.Get<Canvas>() is { } canvas) canvas.Order = sortingOrder;
    }

    public void SetTopUIDefaultOrder() => SetTopUISoringOrder(COMMON_UI_DEFAULT_ORDER);

    public void SetButtonsInteraction(bool interactable) =>
        GetAllBelow<Button>(inactive: true).ForEach(button => button.Interactable = interactable);

    /// <summary>Needed because each scene has its own camera.</summary>
    public void RefreshCamera()
    {
        if (Get<Canvas>() is { } canvas) (canvas.Camera, canvas.Order) = (Camera.Main, COMMON_UI_DEFAULT_ORDER);
    }

    public void InvokeDecreaseHeartCountDirection() => _topUI.Alive()?.InvokeDecreaseHeartCountDirection();

    public void ActiveRankingDownNotice(FriendRankChangedNotify notify, Action? onClose)
    {
        // The notice switches itself off again when its animation has ended.
        RankingDownNoticePopoup!.GameObject.SetActive(true);
        RankingDownNoticePopoup.Active(notify, onClose);
    }
}
