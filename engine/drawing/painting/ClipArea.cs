using System.Numerics;
using SkiaSharp;

namespace Vorna.Engine;

/// <summary>A clip rectangle. It may be rotated and have rounded corners.</summary>
/// <param name="Outer">The index of the enclosing clip, or 0.</param>
internal readonly record struct ClipArea(int Outer, Matrix3x2 ToPicture, Rect Area, float Radius)
{
    public bool IsUpright => ToPicture.M12 == 0 && ToPicture.M21 == 0;

    /// <summary>Such a clip cuts at whole pixels; any other has a soft edge.</summary>
    public bool IsPlain => IsUpright && Radius == 0;

    public SKMatrix Matrix => new(ToPicture.M11, ToPicture.M21, ToPicture.M31, ToPicture.M12, ToPicture.M22, ToPicture.M32, 0, 0, 1);
    public SKRect Box => new(Area.X, Area.Y, Area.Right, Area.Top);

    /// <summary>In picture coordinates.</summary>
    public SKRect Bounds => Matrix.MapRect(Box);

    /// <summary>A rectangle of the picture that lies wholly inside; empty if the clip is rotated.</summary>
    public SKRect Inside => IsUpright ? Matrix.MapRect(SKRect.Inflate(Box, -Radius, -Radius)) : SKRect.Empty;
}
