/*
 * Measures children and places them in sibling order, one axis at a time. The subclass picks the
 * main axis, along which sizes and gaps add up; across it, only the largest child counts. Placing
 * measures again, so that the children can be aligned as one block.
 */
namespace Vorna.Engine;

/// <summary>Puts children one after another.</summary>
public abstract class RowGroup : LayoutGroup
{
    private float _spacing;
    private ChildSize _childWidth, _childHeight;

    /// <summary>Between neighbours; negative for an overlap.</summary>
    [Wired] public float Spacing { get => _spacing; set => Set(ref _spacing, value); }
    [Wired] public ChildSize ChildWidth { get => _childWidth; set => Set(ref _childWidth, value); }
    [Wired] public ChildSize ChildHeight { get => _childHeight; set => Set(ref _childHeight, value); }

    /// <summary>The axis along which the children follow one another.</summary>
    private protected abstract int Main { get; }

    /// <summary>
    /// Fill is measured like Preferred, so the group reports what its children need and not the
    /// room it happens to have.
    /// </summary>
    private float Wanted(RectTransform child, int axis) =>
        (axis == Layout.X ? _childWidth : _childHeight) == ChildSize.Own ? child.Size[axis] : Layout.Preferred(child, axis);

    private protected override float Preferred(RectTransform rect, int axis) => Length(rect, axis, out _) + Margins(axis);

    private float Length(RectTransform rect, int axis, out int count)
    {
        float length = 0;
        count = 0;
        for (int i = 0; i < rect.ChildCount; i++)
        {
            if (!Layout.TakesPart(rect[i], out var child)) continue;
            float size = Wanted(child, axis);
            length = axis == Main ? length + size + (count > 0 ? _spacing : 0) : Math.Max(length, size);
            count++;
        }
        return length;
    }

    internal override void Place(RectTransform rect, int axis)
    {
        bool fills = (axis == Layout.X ? _childWidth : _childHeight) == ChildSize.Fill;
        var (start, room) = Room(rect, axis);
        // With room for 320, three children and gaps of 10, each share is (320 - 20) / 3 = 100.
        float length = Length(rect, axis, out int count), share = (room - (count - 1) * _spacing) / Math.Max(count, 1);
        // Filled children leave no free space, so alignment then shifts nothing.
        if (fills) length = room;
        bool isColumn = axis == Main && axis == Layout.Y;   // from top to bottom
        // A column starts at its top edge and works down: for start 0, room 300, length 200 and
        // alignment 0.5 that is 250, and the last child ends at 50.
        float at = isColumn ? start + room - (room - length) * (1 - Alignment.Y) : start + (room - length) * Alignment[axis];
        for (int i = 0; i < rect.ChildCount; i++)
        {
            if (!Layout.TakesPart(rect[i], out var child)) continue;
            float size = axis != Main && fills ? room : fills ? share : Wanted(child, axis);
            // The size must be set before the start, which is computed from size and pivot.
            Layout.SetSize(child, axis, size);
            // Across the main axis each child is aligned by its own size.
            if (axis != Main) Layout.SetStart(child, axis, start + (room - size) * Alignment[axis]);
            else
            {
                // In a column the running position is the child's top edge, but its bottom edge is
                // what gets set.
                Layout.SetStart(child, axis, isColumn ? at - size : at);
                at += isColumn ? -size - _spacing : size + _spacing;
            }
        }
    }
}

/// <summary>Children side by side, from left to right.</summary>
public sealed class HorizontalGroup : RowGroup
{
    private protected override int Main => Layout.X;
}

/// <summary>Children below one another, from top to bottom.</summary>
public sealed class VerticalGroup : RowGroup
{
    private protected override int Main => Layout.Y;
}
