/*
 * Does the arithmetic of software drawing on eight 32-bit pixels at once. Unpack spreads the bytes
 * of each pixel over two vectors of 16-bit lanes, the operators, Mix and Over work on those, and
 * Pack joins them again. Between steps each channel has to stay within 0 to 255, because the
 * products and Pack rely on it.
 */
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using static System.Runtime.CompilerServices.MethodImplOptions;

namespace Vorna.Engine;

/// <summary>Eight pixels for SIMD processing, with premultiplied alpha. Each channel has sixteen bits, so that products fit.</summary>
internal readonly struct EightPixels(Vector256<ushort> redBlue, Vector256<ushort> greenAlpha)
{
    private readonly Vector256<ushort> _redBlue = redBlue, _greenAlpha = greenAlpha;

    /// <summary>
    /// A pixel 0x80402010 gives 0x10 and 0x40 in the first vector, 0x20 and 0x80 in the second,
    /// with alpha in the upper half of its 32 bits.
    /// </summary>
    [MethodImpl(AggressiveInlining)]
    public static EightPixels Unpack(Vector256<uint> pixels) =>
        new(pixels.AsUInt16() & Vector256.Create<ushort>(255), pixels.AsUInt16() >> 8);

    [MethodImpl(AggressiveInlining)]
    public Vector256<uint> Pack() => (_redBlue | _greenAlpha << 8).AsUInt32();

    /// <summary>
    /// Both tests are about all eight pixels together: a single one that differs makes them false.
    /// </summary>
    public bool IsEmpty => (_redBlue | _greenAlpha) == Vector256<ushort>.Zero;
    public bool IsOpaque => _greenAlpha.AsUInt32() >> 16 == Vector256.Create(255u);

    /// <summary>Sets all four channels of each pixel to its value.</summary>
    [MethodImpl(AggressiveInlining)]
    public static EightPixels Grey(Vector256<int> values) => new(Twice(values), Twice(values));

    /// <summary>The same shapes in white.</summary>
    [MethodImpl(AggressiveInlining)]
    public EightPixels Silhouette() => Grey(_greenAlpha.AsInt32() >>> 16);

    [MethodImpl(AggressiveInlining)]
    public EightPixels SwapRedAndBlue() => new((_redBlue.AsUInt32() << 16 | _redBlue.AsUInt32() >> 16).AsUInt16(), _greenAlpha);

    /// <param name="fraction">How much of <paramref name="to"/>, in 256ths.</param>
    [MethodImpl(AggressiveInlining)]
    public static EightPixels Mix(EightPixels from, EightPixels to, Vector256<int> fraction)
    {
        var weight = Twice(fraction);
        return new(Mix(from._redBlue, to._redBlue, weight), Mix(from._greenAlpha, to._greenAlpha, weight));
    }

    /// <summary>Channel by channel; 255 stands for 1.</summary>
    [MethodImpl(AggressiveInlining)]
    public static EightPixels operator *(EightPixels a, EightPixels b) =>
        new(Multiply(a._redBlue, b._redBlue), Multiply(a._greenAlpha, b._greenAlpha));

    /// <summary>Channel by channel, up to 255.</summary>
    [MethodImpl(AggressiveInlining)]
    public static EightPixels operator +(EightPixels a, EightPixels b)
    {
        var most = Vector256.Create<ushort>(255);
        return new(Vector256.Min(a._redBlue + b._redBlue, most), Vector256.Min(a._greenAlpha + b._greenAlpha, most));
    }

    /// <summary>
    /// Premultiplied alpha needs no product for the upper layer: with alpha 128, the background
    /// keeps 127/255 and is added.
    /// </summary>
    [MethodImpl(AggressiveInlining)]
    public EightPixels Over(EightPixels background) => this + background * Grey(Vector256.Create(255) - (_greenAlpha.AsInt32() >>> 16));

    [MethodImpl(AggressiveInlining)]
    private static Vector256<ushort> Twice(Vector256<int> values) => (values | values << 16).AsUInt16();

    /// <summary>
    /// The difference may wrap below zero, but the full sum fits 16 bits again: from 200 to 100
    /// with weight 64 is 51200 - 6400 + 128, shifted to 175. Weights run from 0 to 256.
    /// </summary>
    [MethodImpl(AggressiveInlining)]
    private static Vector256<ushort> Mix(Vector256<ushort> from, Vector256<ushort> to, Vector256<ushort> weight) =>
        ((from << 8) + (to - from) * weight + Vector256.Create<ushort>(128)) >> 8;

    // Divides by 255, rounded, without a division.
    [MethodImpl(AggressiveInlining)]
    private static Vector256<ushort> Multiply(Vector256<ushort> a, Vector256<ushort> b)
    {
        // The largest value, 65025 + 128, still fits 16 bits, and 255 * 255 comes out as 255.
        var product = a * b + Vector256.Create<ushort>(128);
        return (product + (product >> 8)) >> 8;
    }
}
