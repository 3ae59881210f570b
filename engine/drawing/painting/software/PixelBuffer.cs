using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using System.Runtime.Intrinsics.X86;
using SkiaSharp;
using static System.Runtime.CompilerServices.MethodImplOptions;

namespace Vorna.Engine;

/// <summary>Points at the pixels of a texture or a surface, which must outlive it.</summary>
internal readonly unsafe struct PixelBuffer
{
    private readonly uint* _pixels;
    private readonly int _stride, _lastRun;

    public PixelBuffer(SKPixmap pixmap)
    {
        var info = pixmap.Info;
        if (info.ColorType is not (SKColorType.Rgba8888 or SKColorType.Bgra8888))
            throw new NotSupportedException($"Pixels of the kind {info.ColorType} can't be drawn in software.");
        _pixels = (uint*)pixmap.GetPixels();
        (_stride, Width, Height) = (pixmap.RowBytes / sizeof(uint), info.Width, info.Height);
        _lastRun = (Height - 2) * _stride + Width - 9;
        HasBlueFirst = info.ColorType == SKColorType.Bgra8888;
    }

    public int Width { get; }
    public int Height { get; }
    public bool HasBlueFirst { get; }

    public uint* Row(int y) => _pixels + (nint)y * _stride;

    /// <summary>Samples eight positions bilinearly, clamping at the edges.</summary>
    [MethodImpl(AggressiveInlining)]
    public EightPixels Sample(Vector256<float> u, Vector256<float> v)
    {
        Vector256<int> x = InSubtexels(u, Width), y = InSubtexels(v, Height);
        Vector256<int> right = x & Vector256.Create(255), down = y & Vector256.Create(255);
        var at = (y >> 8) * _stride + (x >> 8);
        int first = Math.Min(at.ToScalar(), at[7]);
        var inRun = (at - Vector256.Create(first)).AsUInt32();
        if ((inRun & Vector256.Create(~7u)) != Vector256<uint>.Zero || first > _lastRun)
            return SampleApart(at, right, down);

        // An unrotated, unminified texture has its texels in one short run, which is much faster to read than a gather.
        uint* run = _pixels + first;
        if ((right | down) == Vector256<int>.Zero) return Pick(run, inRun);
        var upper = EightPixels.Mix(Pick(run, inRun), Pick(run + 1, inRun), right);
        var lower = EightPixels.Mix(Pick(run + _stride, inRun), Pick(run + _stride + 1, inRun), right);
        return EightPixels.Mix(upper, lower, down);
    }

    [MethodImpl(AggressiveInlining)]
    private static EightPixels Pick(uint* run, Vector256<uint> places) =>
        EightPixels.Unpack(Vector256.ShuffleNative(Vector256.Load(run), places));

    // A neighbour with zero weight isn't read, because it may be out of bounds.
    [MethodImpl(AggressiveInlining)]
    private EightPixels SampleApart(Vector256<int> at, Vector256<int> right, Vector256<int> down)
    {
        var toRight = Vector256.Min(right, Vector256<int>.One);
        var below = at + Vector256.AndNot(Vector256.Create(_stride), Vector256.Equals(down, Vector256<int>.Zero));
        var upper = EightPixels.Mix(Fetch(at), Fetch(at + toRight), right);
        var lower = EightPixels.Mix(Fetch(below), Fetch(below + toRight), right);
        return EightPixels.Mix(upper, lower, down);
    }

    // In 256ths of a texel from the first texel's centre. Clamped as integers, so that even NaN stays in bounds.
    [MethodImpl(AggressiveInlining)]
    private static Vector256<int> InSubtexels(Vector256<float> place, int size)
    {
        var subtexels = Vector256.ConvertToInt32Native(place * 256 - Vector256.Create(127.5f));
        return Vector256.Min(Vector256.Max(subtexels, Vector256<int>.Zero), Vector256.Create((size - 1) << 8));
    }

    [MethodImpl(AggressiveInlining)]
    private EightPixels Fetch(Vector256<int> at) =>
        EightPixels.Unpack(Avx2.IsSupported ? Avx2.GatherVector256(_pixels, at, sizeof(uint)) : FetchEach(at));

    private Vector256<uint> FetchEach(Vector256<int> at) => Vector256.Create(
        _pixels[at[0]], _pixels[at[1]], _pixels[at[2]], _pixels[at[3]], _pixels[at[4]], _pixels[at[5]], _pixels[at[6]], _pixels[at[7]]);
}
