/*
 * Measures and places equal cells along one axis at a time for the layout pass. Both steps derive
 * the same column count, which depends on the current width when none is fixed, so widths must be
 * settled before heights are asked for.
 */
using System.Numerics;

namespace Vorna.Engine;

/// <summary>Children in rows of equal cells, from the upper left.</summary>
public sealed class GridGroup : LayoutGroup
{
    private Vector2 _cell = new(100), _spacing;
    private int _columns;

    [Wired] public Vector2 Cell { get => _cell; set => Set(ref _cell, value); }
    [Wired] public Vector2 Spacing { get => _spacing; set => Set(ref _spacing, value); }

    /// <summary>0 for as many as there is room for.</summary>
    [Wired] public int Columns { get => _columns; set => Set(ref _columns, value); }

    /// <summary>
    /// Each cell but the last needs a gap, so one extra spacing makes the division exact: 320 of
    /// room with cells of 100 and gaps of 10 gives 330.01 / 110 = 3. The 0.01 absorbs rounding
    /// errors.
    /// </summary>
    private int ColumnsIn(RectTransform rect) =>
        _columns > 0
            ? _columns
            : Math.Max(1, (int)((Room(rect, Layout.X).Length + _spacing.X + 0.01f) / Math.Max(_cell.X + _spacing.X, 1)));

    private static int Count(RectTransform rect)
    {
        int count = 0;
        for (int i = 0; i < rect.ChildCount; i++)
            if (Layout.TakesPart(rect[i], out _)) count++;
        return count;
    }

    private float Length(int axis, int cells) => cells == 0 ? 0 : cells * _cell[axis] + (cells - 1) * _spacing[axis];

    private protected override float Preferred(RectTransform rect, int axis)
    {
        int count = Count(rect), columns = ColumnsIn(rect);
        // Rows round up: 7 children in 3 columns need (7 + 2) / 3 = 3.
        return Margins(axis) + Length(axis, axis == Layout.X ? Math.Min(count, columns) : (count + columns - 1) / columns);
    }

    internal override void Place(RectTransform rect, int axis)
    {
        int count = Count(rect), columns = ColumnsIn(rect), rows = (count + columns - 1) / columns, at = 0;
        var (start, room) = Room(rect, axis);
        float length = Length(axis, axis == Layout.X ? Math.Min(count, columns) : rows);
        start += (room - length) * Alignment[axis];
        for (int i = 0; i < rect.ChildCount; i++)
        {
            if (!Layout.TakesPart(rect[i], out var child)) continue;
            // Y grows upwards, so the first child takes the highest row index: with 3 rows, child
            // 0 gets 2 and child 6 of 3 columns gets 0.
            int cell = axis == Layout.X ? at % columns : rows - 1 - at / columns;
            Layout.SetSize(child, axis, _cell[axis]);
            Layout.SetStart(child, axis, start + cell * (_cell[axis] + _spacing[axis]));
            at++;
        }
    }
}
