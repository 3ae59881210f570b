/*
 * Rasterises one triangle, eight pixels at a time, into a band of rows. TrySet does the work that
 * is the same for all rows: it sorts the corners, clips the bounds, derives slopes for texels and
 * colours and picks a way of sampling. The caller then sets Edges. Draw finds the span of each
 * row, and DrawRow samples, tints, clips and blends it. Draw changes no field, so several threads
 * can paint different bands of the same triangle.
 */
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using SkiaSharp;
using static System.Runtime.CompilerServices.MethodImplOptions;

namespace Vorna.Engine;

/// <summary>A textured triangle in the pixels of a surface. It paints the pixels whose centres lie inside it.</summary>
internal unsafe struct Triangle
{
    private const int Eight = 8, MostSamplesAcross = 4;

    private SKPoint _top, _middle, _bottom;
    private Slope _u, _v;
    private Sampling _sampling;
    private int _samplesAcross;
    /// <summary>
    /// Added to a pixel's column and row to get its texel; drawing reads it only with
    /// TexelForPixel.
    /// </summary>
    private SKPointI _shift;
    private bool _isShaded;
    private uint _color;
    private Slope _first, _green, _third, _alpha;

    /// <summary>Most pixels of a screen need one of the first two, which cost a fraction of the others.</summary>
    private enum Sampling { White, TexelForPixel, Bilinear, Supersampled }

    /// <summary>The settings shared by a batch's triangles.</summary>
    public readonly record struct Brush(PixelBuffer Texture, bool IsWhite, bool IsSilhouette, Blend Blend);

    public readonly record struct Corner(SKPoint Point, SKPoint Texel, SKColor Color);

    public Brush Paint { get; private set; }

    /// <summary>The pixels that it may touch.</summary>
    public SKRectI Bounds { get; private set; }

    /// <summary>Which of the painter's soft edges cut it.</summary>
    public Range Edges { get; set; }

    /// <summary>Sets the corners; false if none of the triangle can show inside <paramref name="clip"/>.</summary>
    public bool TrySet(in Corner a, in Corner b, in Corner c, in Brush brush, SKRectI clip, bool blueFirst)
    {
        var (p, q, r) = (a.Point, b.Point, c.Point);
        // A zero, subnormal, infinite or NaN area is refused, because the slopes divide by it.
        if (!float.IsNormal((q.X - p.X) * (r.Y - p.Y) - (r.X - p.X) * (q.Y - p.Y))) return false;
        (_top, _middle, _bottom) = (p, q, r);
        // Three swaps sort by Y for the edges; the slopes below keep the given order, as texels
        // and colours belong to p, q and r.
        if (_middle.Y < _top.Y) (_top, _middle) = (_middle, _top);
        if (_bottom.Y < _middle.Y) (_middle, _bottom) = (_bottom, _middle);
        if (_middle.Y < _top.Y) (_top, _middle) = (_middle, _top);
        float left = Math.Min(p.X, Math.Min(q.X, r.X)), right = Math.Max(p.X, Math.Max(q.X, r.X));
        Bounds = new(FirstPixelFrom(left, clip.Left, clip.Right), FirstPixelFrom(_top.Y, clip.Top, clip.Bottom),
            FirstPixelFrom(right, clip.Left, clip.Right), FirstPixelFrom(_bottom.Y, clip.Top, clip.Bottom));
        if (Bounds.Width <= 0 || Bounds.Height <= 0) return false;

        Paint = brush;
        _u = Slope.Through(p, q, r, a.Texel.X, b.Texel.X, c.Texel.X);
        _v = Slope.Through(p, q, r, a.Texel.Y, b.Texel.Y, c.Texel.Y);
        // Reads Paint, Bounds, _u and _v, so it has to come after them.
        ChooseSampling();

        _color = Premultiplied(a.Color, blueFirst);
        _isShaded = a.Color != b.Color || a.Color != c.Color;
        // The four colour slopes may keep old values here; they are read only if _isShaded.
        if (!_isShaded) return true;
        uint atA = _color, atB = Premultiplied(b.Color, blueFirst), atC = Premultiplied(c.Color, blueFirst);
        Slope Channel(int shift) => Slope.Through(p, q, r, (byte)(atA >> shift), (byte)(atB >> shift), (byte)(atC >> shift));
        (_first, _green, _third, _alpha) = (Channel(0), Channel(8), Channel(16), Channel(24));
        return true;
    }

    private void ChooseSampling()
    {
        // One sample spans two texels. Below half size more samples are needed, or the texture flickers.
        float texelsPerPixel = MathF.Sqrt(Math.Abs(_u.PerX * _v.PerY - _u.PerY * _v.PerX));
        // Three texels per pixel give 1.49, so 2 by 2 samples. The 0.01 keeps exactly half size at
        // one sample.
        _samplesAcross = Math.Clamp((int)MathF.Ceiling(texelsPerPixel / 2 - 0.01f), 1, MostSamplesAcross);
        _shift = new((int)MathF.Round(_u.AtOrigin), (int)MathF.Round(_v.AtOrigin));
        // A load of eight starts at the latest in the last column of Bounds, so eight spare texels
        // keep it within the row.
        bool isTexelForPixel = _u.IsNear(new(_shift.X, 1, 0)) && _v.IsNear(new(_shift.Y, 0, 1))
            && Bounds.Left + _shift.X >= 0 && Bounds.Right + _shift.X <= Paint.Texture.Width - Eight
            && Bounds.Top + _shift.Y >= 0 && Bounds.Bottom + _shift.Y <= Paint.Texture.Height;
        _sampling = Paint.IsWhite ? Sampling.White
            : isTexelForPixel ? Sampling.TexelForPixel
            : _samplesAcross == 1 ? Sampling.Bilinear
            : Sampling.Supersampled;
    }

    private static uint Premultiplied(SKColor color, bool blueFirst)
    {
        uint Of(byte channel) => (uint)(channel * color.Alpha + 127) / 255;
        var (first, third) = blueFirst ? (color.Blue, color.Red) : (color.Red, color.Blue);
        return Of(first) | Of(color.Green) << 8 | Of(third) << 16 | (uint)color.Alpha << 24;
    }

    /// <summary>
    /// The first pixel whose centre is at or after the edge: 2.5 gives 2 and 2.6 gives 3. As an end
    /// it is exclusive, so neighbours that share an edge split the pixels between them.
    /// </summary>
    private static int FirstPixelFrom(float edge, int least, int most) =>
        Math.Clamp(float.ConvertToIntegerNative<int>(MathF.Ceiling(edge - 0.5f)), least, most);

    // Two triangles that share an edge get the very same numbers for it, so no pixel is left out or painted twice.
    private static float EdgeAt(SKPoint upper, SKPoint lower, float y) =>
        upper.X + (y - upper.Y) * (lower.X - upper.X) / (lower.Y - upper.Y);

    /// <summary>Paints the rows from <paramref name="from"/> up to but excluding <paramref name="to"/>.</summary>
    [MethodImpl(AggressiveOptimization)]
    public readonly void Draw(in PixelBuffer target, int from, int to, ReadOnlySpan<SoftEdge> edges)
    {
        for (int row = Math.Max(from, Bounds.Top), end = Math.Min(to, Bounds.Bottom); row < end; row++)
        {
            float y = row + 0.5f;
            // The long edge bounds one side, the two short ones the other. With a flat top or
            // bottom the edge of zero height isn't chosen, as y lies from the top up to but
            // excluding the bottom.
            float one = EdgeAt(_top, _bottom, y), other = y < _middle.Y ? EdgeAt(_top, _middle, y) : EdgeAt(_middle, _bottom, y);
            int left = FirstPixelFrom(float.MinNative(one, other), Bounds.Left, Bounds.Right);
            int right = FirstPixelFrom(float.MaxNative(one, other), Bounds.Left, Bounds.Right);
            DrawRow(target, row, left, right, edges);
        }
    }

    [MethodImpl(AggressiveOptimization)]
    private readonly void DrawRow(in PixelBuffer target, int row, int left, int right, ReadOnlySpan<SoftEdge> edges)
    {
        var (texture, _, isSilhouette, blend) = Paint;
        bool swaps = texture.HasBlueFirst != target.HasBlueFirst;
        float y = row + 0.5f;
        // The last step may reach past right; those lanes are computed too and masked out before
        // storing.
        for (int column = left; column < right; column += Eight)
        {
            var x = Vector256<float>.Indices + Vector256.Create(column + 0.5f);
            var color = _sampling switch
            {
                Sampling.White => EightPixels.Unpack(Vector256<uint>.AllBitsSet),
                Sampling.TexelForPixel => EightPixels.Unpack(Vector256.Load(texture.Row(row + _shift.Y) + column + _shift.X)),
                Sampling.Bilinear => texture.Sample(_u.At(x, y), _v.At(x, y)),
                _ => Supersample(x, y),
            };
            // Zero in all channels changes nothing in either blend.
            if (color.IsEmpty) continue;
            if (isSilhouette) color = color.Silhouette();
            // Comes before the tint, because _color and the shading slopes are already in the
            // target's channel order.
            if (swaps) color = color.SwapRedAndBlue();
            if (_isShaded) color *= Shade(x, y);
            else if (_color != uint.MaxValue) color *= EightPixels.Unpack(Vector256.Create(_color));
            if (!edges.IsEmpty) color *= Coverage(edges, x, y);

            uint* pixels = target.Row(row) + column;
            // Checked after tint and coverage, which can lower alpha. Eight opaque pixels hide the
            // ground, so it needn't be read.
            if (right - column >= Eight && blend == Blend.Normal && color.IsOpaque)
            {
                color.Pack().Store(pixels);
                continue;
            }
            // With three pixels left, lanes 0 to 2 are set; the others write back the ground they
            // were loaded with.
            var inRow = Vector256.LessThan(Vector256<int>.Indices, Vector256.Create(right - column)).AsUInt32();
            int room = target.Width - column;
            var ground = room >= Eight ? Vector256.Load(pixels) : LoadFew(pixels, room);
            var blended = blend == Blend.Additive ? color + EightPixels.Unpack(ground) : color.Over(EightPixels.Unpack(ground));
            var result = Vector256.ConditionalSelect(inRow, blended.Pack(), ground);
            if (room >= Eight) result.Store(pixels);
            else StoreFew(result, pixels, room);
        }
    }

    // For the right edge: the memory beyond it is the next row, which another thread may be painting.
    private static Vector256<uint> LoadFew(uint* pixels, int count)
    {
        Vector256<uint> few = default;
        for (int i = 0; i < count; i++) ((uint*)&few)[i] = pixels[i];
        return few;
    }

    private static void StoreFew(Vector256<uint> few, uint* pixels, int count)
    {
        for (int i = 0; i < count; i++) pixels[i] = few[i];
    }

    /// <summary>Supersamples: the mean of several samples per pixel.</summary>
    [MethodImpl(AggressiveOptimization)]
    private readonly EightPixels Supersample(Vector256<float> x, float y)
    {
        EightPixels mean = default;
        for (int i = 0; i < _samplesAcross * _samplesAcross; i++)
        {
            // With two samples across, the offsets are -0.25 and 0.25 of a pixel.
            var sampleX = x + Vector256.Create((i % _samplesAcross + 0.5f) / _samplesAcross - 0.5f);
            float sampleY = y + (i / _samplesAcross + 0.5f) / _samplesAcross - 0.5f;
            var sample = Paint.Texture.Sample(_u.At(sampleX, sampleY), _v.At(sampleX, sampleY));
            // A running mean: weights of 256, 128, 85 and 64 let each of four samples count for
            // about a quarter. The first replaces the empty start value.
            mean = EightPixels.Mix(mean, sample, Vector256.Create(256 / (i + 1)));
        }
        return mean;
    }

    /// <summary>
    /// Lanes past the triangle's edge can extrapolate beyond a byte; ToBytes clamps them, or they
    /// would spill into the next channel.
    /// </summary>
    private readonly EightPixels Shade(Vector256<float> x, float y) => EightPixels.Unpack(
        (ToBytes(_first.At(x, y)) | ToBytes(_green.At(x, y)) << 8 | ToBytes(_third.At(x, y)) << 16 | ToBytes(_alpha.At(x, y)) << 24)
            .AsUInt32());

    private static EightPixels Coverage(ReadOnlySpan<SoftEdge> edges, Vector256<float> x, float y)
    {
        // Shares multiply: two edges that each cover half leave 63.75, rounded to 64. All four
        // channels are scaled, as alpha is premultiplied.
        var share = Vector256.Create(255f);
        foreach (ref readonly var edge in edges) share *= edge.Coverage(x, y);
        return EightPixels.Grey(ToBytes(share));
    }

    private static Vector256<int> ToBytes(Vector256<float> values) =>
        Vector256.Clamp(Vector256.ConvertToInt32Native(values + Vector256.Create(0.5f)), Vector256<int>.Zero, Vector256.Create(255));
}
