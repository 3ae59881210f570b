using System.Numerics;

namespace Vorna.Engine;

/// <summary>The shorthand attributes that position a rectangle in a template.</summary>
internal static class RectAttributes
{
    /// <summary>
    /// "top-left", "bottom", "center" and so on: anchors it to that point of its parent and puts the pivot there. "stretch" fills the
    /// parent; with a side ("stretch-top") it fills its parent's width or height along that side.
    /// </summary>
    public static void Anchor(RectTransform rect, string text)
    {
        Vector2 min = new(0.5f), max = min, pivot = min;
        var words = text.Split('-');
        bool stretches = words[0] == "stretch";
        if (stretches && words.Length == 1) (min, max) = (Vector2.Zero, Vector2.One);
        foreach (string word in words.Skip(stretches ? 1 : 0))
        {
            float? x = word switch { "left" => 0, "right" => 1, _ => null }, y = word switch { "bottom" => 0, "top" => 1, _ => null };
            if (x == null && y == null && word != "center")
                throw new FormatException($"'{text}' is not an anchor: write top, top-left, center, stretch, stretch-top and so on");
            if (x != null) min.X = max.X = pivot.X = x.Value;
            if (y != null) min.Y = max.Y = pivot.Y = y.Value;
            if (stretches && x == null) (min.X, max.X) = (0, 1);
            if (stretches && x != null) (min.Y, max.Y) = (0, 1);
        }
        var size = rect.Size;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.AnchoredPosition) = (min, max, pivot, Vector2.Zero);
        rect.SizeDelta = new Vector2(min.X == max.X ? size.X : 0, min.Y == max.Y ? size.Y : 0);
    }

    public static void Pivot(RectTransform rect, string text) => rect.Pivot = (Vector2)ValueParsers.Of(typeof(Vector2))!(text);

    /// <summary>Distances from the edges of the parent where it stretches: one for all, or left, top, right and bottom.</summary>
    public static void Margins(RectTransform rect, string text)
    {
        var margins = (Border)ValueParsers.Of(typeof(Border))!(text);
        bool x = rect.AnchorMin.X != rect.AnchorMax.X, y = rect.AnchorMin.Y != rect.AnchorMax.Y;
        if (!x && !y) throw new ArgumentException("only a rectangle that stretches has margins");
        Vector2 min = rect.OffsetMin, max = rect.OffsetMax;
        rect.OffsetMin = new Vector2(x ? margins.Left : min.X, y ? margins.Bottom : min.Y);
        rect.OffsetMax = new Vector2(x ? -margins.Right : max.X, y ? -margins.Top : max.Y);
    }

    /// <summary>
    /// Left, top, width and height as in a drawing, from the parent's top left corner downwards. The anchor then only matters when the
    /// parent is resized.
    /// </summary>
    public static void Box(RectTransform rect, string text)
    {
        var n = ValueParsers.Numbers(text, 4);
        var parent = rect.Parent is RectTransform above ? SizeOf(above) : Vector2.Zero;
        var low = new Vector2(n[0], parent.Y - n[1] - n[3]);
        rect.OffsetMin = low - rect.AnchorMin * parent;
        rect.OffsetMax = low + new Vector2(n[2], n[3]) - rect.AnchorMax * parent;
    }

    /// <summary>The size at the design resolution, which a template's root fills if it stretches.</summary>
    private static Vector2 SizeOf(RectTransform rect)
    {
        var parentSize = rect.Parent is RectTransform parent ? SizeOf(parent) : new Vector2(Screen.DesignWidth, Screen.DesignHeight);
        return rect.SizeDelta + (rect.AnchorMax - rect.AnchorMin) * parentSize;
    }
}
