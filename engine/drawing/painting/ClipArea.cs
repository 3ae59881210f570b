using System.Numerics;
using SkiaSharp;

namespace Vorna.Engine;

/// <summary>A rectangle outside which nothing shows. It may be turned and have round corners.</summary>
/// <param name="Outer">The number of the clip that this one lies in; 0 if there is no such clip.</param>
internal readonly record struct ClipArea(int Outer, Matrix3x2 ToPicture, Rect Area, float Radius)
{
    public bool IsUpright => ToPicture.M12 == 0 && ToPicture.M21 == 0;

    /// <summary>Such a clip cuts at whole pixels; any other has a soft edge.</summary>
    public bool IsPlain => IsUpright && Radius == 0;

    public SKMatrix Matrix => new(ToPicture.M11, ToPicture.M21, ToPicture.M31, ToPicture.M12, ToPicture.M22, ToPicture.M32, 0, 0, 1);
    public SKRect Box => new(Area.X, Area.Y, Area.Right, Area.Top);

    /// <summary>In the picture.</summary>
    public SKRect Bounds => Matrix.MapRect(Box);

    /// <summary>A rectangle of the picture that lies wholly inside; empty if the clip is turned.</summary>
    public SKRect Inside => IsUpright ? Matrix.MapRect(SKRect.Inflate(Box, -Radius, -Radius)) : SKRect.Empty;
}
