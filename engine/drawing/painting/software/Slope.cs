using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Vorna.Engine;

/// <summary>A value that changes linearly across the pixels of a surface.</summary>
internal readonly record struct Slope(float AtOrigin, float PerX, float PerY)
{
    /// <summary>The slope that has these values at the corners of a triangle.</summary>
    public static Slope Through(SKPoint a, SKPoint b, SKPoint c, float atA, float atB, float atC)
    {
        double abX = b.X - a.X, abY = b.Y - a.Y, acX = c.X - a.X, acY = c.Y - a.Y, area = abX * acY - acX * abY;
        double perX = ((atB - atA) * acY - (atC - atA) * abY) / area, perY = ((atC - atA) * abX - (atB - atA) * acX) / area;
        return new((float)(atA - a.X * perX - a.Y * perY), (float)perX, (float)perY);
    }

    /// <summary>Whether the two are visually the same anywhere on a screen.</summary>
    public bool IsNear(Slope other) =>
        Math.Abs(AtOrigin - other.AtOrigin) < 0.01f && Math.Abs(PerX - other.PerX) + Math.Abs(PerY - other.PerY) < 0.00001f;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector256<float> At(Vector256<float> x, float y) => x * PerX + Vector256.Create(AtOrigin + y * PerY);
}
