using SkiaSharp;

namespace Vorna.Engine;

/// <summary>
/// Two triangles that form an axis-aligned rectangle in one colour. Only such quads can be cut into parts or cover others.
/// </summary>
internal readonly record struct UprightQuad(SKPoint From, SKPoint To, SKPoint FromTexel, SKPoint ToTexel, SKColor Color)
{
    public SKRect Area => new SKRect(From.X, From.Y, To.X, To.Y).Standardized;

    /// <summary>Whether the six corners at the start of <paramref name="corners"/> form such a quad.</summary>
    public static bool TryRead(ReadOnlySpan<int> corners, SKPoint[] points, SKPoint[] texels, SKColor[] colors, out UprightQuad quad)
    {
        quad = default;
        if (corners.Length < 6 || corners[3] != corners[0] || corners[4] != corners[2])
            return false;
        int from = corners[0], to = corners[2], beside = corners[1], below = corners[5];
        if (points[beside].X == points[from].X) (beside, below) = (below, beside);
        bool IsUpright(SKPoint[] of) => of[beside] == new SKPoint(of[to].X, of[from].Y) && of[below] == new SKPoint(of[from].X, of[to].Y);
        var color = colors[from];
        if (!IsUpright(points) || !IsUpright(texels) || colors[to] != color || colors[beside] != color || colors[below] != color)
            return false;
        quad = new(points[from], points[to], texels[from], texels[to], color);
        return true;
    }

    public SKPoint TexelAt(float x, float y) => new(
        float.Lerp(FromTexel.X, ToTexel.X, (x - From.X) / (To.X - From.X)),
        float.Lerp(FromTexel.Y, ToTexel.Y, (y - From.Y) / (To.Y - From.Y)));

    /// <summary>The part of the texture that shows in a part of the area.</summary>
    public SKRect TexelsOf(SKRect part)
    {
        var (first, second) = (TexelAt(part.Left, part.Top), TexelAt(part.Right, part.Bottom));
        return new SKRect(first.X, first.Y, second.X, second.Y).Standardized;
    }
}
