using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A list laid out as a grid. A "block" is a row of a vertical list or a column of a horizontal one.</summary>
public abstract class DTileListBoxUI<TItem, TDescription> : DListBoxUI<TItem, TDescription> where TItem : DListBoxItem
    where TDescription : DListBoxItemDescription
{
    /// <summary>The gap from left to right; the other one is <c>_itemPadding</c>.</summary>
    [Wired] protected float _linePadding;

    protected int _itemPerRow = 1, _itemPerColumn = 1;

    protected int ItemsPerBlock => IsHorizontal ? _itemPerColumn : _itemPerRow;

    /// <summary>Between blocks.</summary>
    protected float GetWidthPadding() => IsHorizontal ? _linePadding : _itemPadding;

    /// <summary>Between the entries of a block.</summary>
    protected float GetHeightPadding() => IsHorizontal ? _itemPadding : _linePadding;

    private float BlockStep => ItemSizeFactor + GetWidthPadding();

    protected override void CalcualtePlaceableItemCount()
    {
        _itemPerRow = Math.Max(1, (int)(ViewPortRect.Width / (ItemSize.X + GetHeightPadding())));
        _itemPerColumn = Math.Max(1, (int)(ViewPortRect.Height / (ItemSize.Y + GetWidthPadding())));
        _placeableItemCount = _itemPerRow * _itemPerColumn;
    }

    /// <summary>The first entry of the nearest block.</summary>
    public override int GetNearestItemIndex() => base.GetNearestItemIndex() * ItemsPerBlock;

    protected override bool IsIn(int itemIndex)
    {
        int nearest = GetNearestItemIndex();
        return itemIndex > nearest - _placeableItemCount && itemIndex < nearest + 2 * _placeableItemCount;
    }

    protected override void ReCalcContentsSize()
    {
        int blocks = (ItemCount + ItemsPerBlock - 1) / ItemsPerBlock;
        var size = ContentsTrans.SizeDelta;
        ContentsTrans.SizeDelta = IsHorizontal ? size with { X = blocks * BlockStep } : size with { Y = blocks * BlockStep };
    }

    public override Vector3 GetPositionByIndex(int index, float spaceFactor)
    {
        var (block, place) = Math.DivRem(index, ItemsPerBlock);
        float along = block * BlockStep, gap = GetHeightPadding();
        return IsHorizontal
            ? new Vector3(_margin.X + along, (ViewPortRect.Height - ItemSize.Y) / 2 - gap - place * (ItemSize.Y + gap), 0)
            : new Vector3((ItemSize.X - ViewPortRect.Width) / 2 + gap + place * (ItemSize.X + gap), -_margin.Y - along, 0);
    }
}
