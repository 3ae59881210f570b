namespace Vorna.Engine;

/// <summary>Clips this object and its descendants to its rectangle.</summary>
public sealed class Mask : Component, IDrawScope
{
    /// <summary>Radius of the rounded corners; a very large one makes a square round.</summary>
    [Wired] public float Radius { get; set; }

    public bool Enter(DrawList list)
    {
        if (Transform is RectTransform rect) list.Clip(rect.ToWorld2D, rect.Rect, Math.Min(Radius, Math.Min(rect.Width, rect.Height) / 2));
        return true;
    }
}
