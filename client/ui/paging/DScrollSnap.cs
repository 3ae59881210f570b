using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Makes the horizontal scroll view on the same object stop on whole items. A quick swipe moves one item and wraps at the ends;
/// any other drag settles on the nearest.
/// </summary>
public sealed class DScrollSnap : Component, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>A swipe is at least this long and at most this slow.</summary>
    [Wired] private float STANDBY_MOVE_DISTANCE = 50, STANDBY_MOVE_TIME = 0.3f;
    [Wired] private float DURATION = 0.2f;
    [Wired] private bool _isEnable;

    private bool _isInit;
    private double _startTime;
    private int _startIndex;
    private Vector2 _startDragPos;
    private Func<int> _getNearIndex = null!, _getListCount = null!;
    private Action<bool> _doActiveScroll = null!;
    private Action? _onCompleteSnap;
    private float _itemSizeFactor;
    private RectTransform _contentsTrans = null!;
    private Routine _move;

    /// <param name="doActiveScroll">Switches the owner's own scrolling off for an eased move, and on again.</param>
    /// <param name="itemSizeFactor">From one item to the next.</param>
    public void SetScrollFunction(Func<int> getNearIndex, Func<int> getListCount, Action<bool> doActiveScroll, float itemSizeFactor,
        RectTransform contentsTrans, Action? onCompleteSnap)
    {
        (_getNearIndex, _getListCount, _doActiveScroll) = (getNearIndex, getListCount, doActiveScroll);
        (_itemSizeFactor, _contentsTrans, _onCompleteSnap) = (itemSizeFactor, contentsTrans, onCompleteSnap);
        _isInit = true;
    }

    public void SetEnable(bool isEnable) => _isEnable = isEnable;

    public void OnBeginDrag(PointerEvent e)
    {
        if (_isInit && _isEnable) (_startTime, _startIndex, _startDragPos) = (Clock.Time, _getNearIndex(), e.Position);
    }

    /// <summary>Does nothing: the scroll view moves the content.</summary>
    public void OnDrag(PointerEvent e) { }

    public void OnEndDrag(PointerEvent e)
    {
        if (!_isInit || !_isEnable) return;
        if (Vector2.Distance(_startDragPos, e.Position) < STANDBY_MOVE_DISTANCE || Clock.Time - _startTime > STANDBY_MOVE_TIME)
        {
            EaseTo(_getNearIndex(), _onCompleteSnap);
            return;
        }
        int target = _startIndex + (_startDragPos.X > e.Position.X ? 1 : -1), count = _getListCount();
        if (target >= count) MoveToPage(0);
        else if (target < 0) MoveToPage(count - 1);
        else EaseTo(target, _onCompleteSnap);
    }

    /// <summary>Jumps there without easing or callbacks.</summary>
    public void MoveToPage(int page)
    {
        StopScrollView();
        _contentsTrans.AnchoredPosition = PlaceOf(page);
    }

    /// <summary>Eases to a neighbour; at an end it stays.</summary>
    public void MoveToNext(bool isRgight, Action? onComplete) => EaseTo(_getNearIndex() + (isRgight ? 1 : -1), onComplete);

    public void OnCompleteScrollMove() => _doActiveScroll(true);

    private Vector2 PlaceOf(int index) => _contentsTrans.AnchoredPosition with { X = -_itemSizeFactor * index };

    private void EaseTo(int index, Action? onComplete)
    {
        var target = PlaceOf(Math.Max(0, Math.Min(index, _getListCount() - 1)));
        _move.Stop();
        StopScrollView();
        _doActiveScroll(false);
        _move = StartRoutine(DUIUtil.DoToMoveWithEasing(_contentsTrans, DURATION, new Vector3(_contentsTrans.AnchoredPosition, 0),
            new Vector3(target, 0), OutQuad, () =>
            {
                StopScrollView();
                onComplete?.Invoke();
                OnCompleteScrollMove();
            }));
    }

    // Otherwise inertia, or the speed gained in springing back from an end, would carry the content past its item.
    private void StopScrollView()
    {
        if (_contentsTrans.GameObject.GetAbove<ScrollView>() is { } view) view.StopMovement();
    }

    private static double OutQuad(double time, double start, double change, double duration) =>
        start + change * Ease.OutQuad.At((float)(time / duration));
}
