using System.Numerics;

namespace Vorna.Engine;

/// <summary>An invisible outline that defines where a skeleton can be touched.</summary>
public sealed class BoundingBoxAttachment(string name, Vector2[] points) : Attachment(name)
{
    public override ReadOnlySpan<Vector2> Points => points;

    /// <summary>The axis-aligned bounds in its bone's space.</summary>
    public Rect Bounds =>
        points.Select(point => Rect.Around(point, Vector2.Zero)).DefaultIfEmpty().Aggregate((all, point) => all.Including(point));
}
