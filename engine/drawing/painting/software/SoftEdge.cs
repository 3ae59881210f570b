/*
 * Works out how much of each pixel a rotated or rounded clip lets through. The constructor turns
 * the inverse matrix into two slopes that give a pixel's offset from the box's middle in the
 * clip's own units. Coverage measures the distance to the rounded outline there and scales it back
 * to pixels.
 */
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Vorna.Engine;

/// <summary>A rotated or rounded clip, in the pixels of a surface.</summary>
internal readonly struct SoftEdge
{
    private readonly Slope _fromMiddleX, _fromMiddleY;
    private readonly float _straightX, _straightY, _radius, _pixelsPerUnit;

    public SoftEdge(ClipArea clip, SKMatrix toPixels)
    {
        var matrix = toPixels.PreConcat(clip.Matrix);
        var (back, box) = (matrix.Invert(), clip.Box.Standardized);
        _fromMiddleX = new(back.TransX - box.MidX, back.ScaleX, back.SkewX);
        _fromMiddleY = new(back.TransY - box.MidY, back.SkewY, back.ScaleY);
        // A larger radius is cut to half the shorter side: 30 in a 100 by 40 box becomes 20, which
        // leaves straight halves of 30 and 0.
        _radius = Math.Min(clip.Radius, Math.Min(box.Width, box.Height) / 2);
        (_straightX, _straightY) = (box.Width / 2 - _radius, box.Height / 2 - _radius);
        _pixelsPerUnit = MathF.Sqrt(Math.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY));
    }

    /// <summary>How much of each pixel lies inside, from 0 to 1, judged by its distance from the edge.</summary>
    public Vector256<float> Coverage(Vector256<float> x, float y)
    {
        var zero = Vector256<float>.Zero;
        var beyondX = Vector256.Abs(_fromMiddleX.At(x, y)) - Vector256.Create(_straightX);
        var beyondY = Vector256.Abs(_fromMiddleY.At(x, y)) - Vector256.Create(_straightY);
        Vector256<float> outX = Vector256.MaxNative(beyondX, zero), outY = Vector256.MaxNative(beyondY, zero);
        var distance = Vector256.Sqrt(outX * outX + outY * outY) + Vector256.MinNative(Vector256.MaxNative(beyondX, beyondY), zero);
        // Exactly on the edge this is 0.5; half a pixel outwards it reaches 0, half a pixel
        // inwards 1.
        var inside = Vector256.Create(0.5f) - (distance - Vector256.Create(_radius)) * _pixelsPerUnit;
        return Vector256.ClampNative(inside, zero, Vector256<float>.One);
    }
}
