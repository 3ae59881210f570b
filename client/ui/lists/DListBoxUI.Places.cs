using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

// Positions and visibility of entries, and scrolling to an entry or page.
public abstract partial class DListBoxUI<TItem, TDescription>
{
    private Routine _approach;
    private bool _isApproaching;

    public float GetScrollValue()
    {
        float value = IsHorizontal ? -DirectionPivot : DirectionPivot;
        return value > 0 ? value : 0;   // NaN gives 0 too
    }

    /// <summary>The entry nearest to the leading edge, with halves rounded to even; -1 for an empty list.</summary>
    public virtual int GetNearestItemIndex() => Math.Min(Math.Max((int)MathF.Round(GetScrollValue() / Step), 0), ItemCount - 1);

    /// <summary>Like <see cref="GetNearestItemIndex"/>, but not clamped when the list is pulled past its ends.</summary>
    protected int GetForceNearestItemIndex() => (int)MathF.Round(ContentsTrans.AnchoredPosition.Y / Step);

    protected virtual bool IsIn(int itemIndex)
    {
        int nearest = GetNearestItemIndex();
        return itemIndex > nearest - ExtraItemCount && itemIndex < nearest + _placeableItemCount + ExtraItemCount;
    }

    /// <summary>An entry's position in the content, moved back by spaceFactor item lengths.</summary>
    public virtual Vector3 GetPositionByIndex(int index, float spaceFactor)
    {
        float distance = _itemPadding + index * Step - ItemSizeFactor * spaceFactor;
        return IsHorizontal ? new Vector3(distance, 0, 0) : new Vector3(0, -distance, 0);
    }

    private Vector2 GetContentsPositionFor(int index)
    {
        var place = GetPositionByIndex(index, 0);
        return new Vector2(-place.X, -place.Y);
    }

    protected virtual void ReCalcContentsSize()
    {
        float length = ItemSizeFactor * ItemCount + _itemPadding * (ItemCount + 1);
        var size = ContentsTrans.SizeDelta;
        ContentsTrans.SizeDelta = IsHorizontal ? size with { X = length } : size with { Y = length };
    }

    protected virtual void CalcualtePlaceableItemCount() => _placeableItemCount = (int)MathF.Ceiling(ViewPortSizeFactor / Step);

    /// <summary>The result is zero, apart from rounding errors.</summary>
    protected virtual void CalcualteRecommendedPadding()
    {
        if (_placeableItemCount > 0)
            _recommendedPadding = (ViewPortSizeFactor - ViewPortSizeFactor / ItemSizeFactor * ItemSizeFactor) / _placeableItemCount;
    }

    /// <summary>Anchors the content to the leading edge.</summary>
    protected void SetContentsAnchor(RectTransform target) =>
        (target.AnchorMin, target.AnchorMax, target.Pivot) = IsHorizontal
            ? (Vector2.Zero, Vector2.UnitY, Vector2.UnitY)
            : (Vector2.UnitY, Vector2.One, new Vector2(0.5f, 1));

    protected void SetItemAnchor(RectTransform target) =>
        target.AnchorMin = target.AnchorMax = target.Pivot = IsHorizontal ? new Vector2(0, 0.5f) : new Vector2(0.5f, 1);

    /// <summary>Emits the page number as the player scrolls.</summary>
    public Observable<int> OnChangePageAsObservable() => _onChangePage;

    public virtual int GetCurrentPage() => _placeableItemCount == 0 ? -1 : GetNearestItemIndex() / _placeableItemCount;

    public virtual int GetTotalPage()
    {
        if (_placeableItemCount == 0) return ItemCount > 0 ? 1 : 0;
        return (ItemCount + _placeableItemCount - 1) / _placeableItemCount;
    }

    /// <summary>Wraps around after the last page.</summary>
    public int GetNextPage() => GetCurrentPage() + 1 > GetTotalPage() - 1 ? 0 : GetCurrentPage() + 1;
    public int GetPrevPage() => GetCurrentPage() - 1 < 0 ? GetTotalPage() - 1 : GetCurrentPage() - 1;

    /// <summary>Jumps without animation.</summary>
    public virtual void MoveToPage(int page, bool sendNoti)
    {
        int index = page * _placeableItemCount;
        if (index < 0 || index >= ItemCount) return;
        ContentsTrans.AnchoredPosition = GetContentsPositionFor(index);
        if (sendNoti) _onChangePage.OnNext(page);
    }

    /// <summary>Scrolls to an entry. Calls during the movement are ignored.</summary>
    /// <param name="index">The entry to bring to the edge.</param>
    /// <param name="speed">Units per frame.</param>
    /// <param name="onComplete">Called on arrival.</param>
    public void MoveToApproach(int index, float speed, Action? onComplete)
    {
        if (!_isApproaching) _approach = StartRoutine(DoApproachTo(GetContentsPositionFor(index), speed, onComplete));
    }

    protected IEnumerator<Wait> DoApproachTo(Vector2 targetPos, float speed, Action? onComplete)
    {
        _isApproaching = true;
        try
        {
            for (float way = speed * Clock.Delta; ; way = speed)   // the first step is shorter
            {
                var place = ContentsTrans.AnchoredPosition;
                float distance = Vector2.Distance(targetPos, place);
                if (distance == 0) break;
                var next = place + (targetPos - place) / distance * way;
                if (Vector2.Distance(targetPos, next) >= distance) break;
                ContentsTrans.AnchoredPosition = next;
                yield return Wait.Frame;
            }
            ContentsTrans.AnchoredPosition = targetPos;
            onComplete?.Invoke();
        }
        finally { _isApproaching = false; }   // also if the list is deactivated meanwhile
    }
}
