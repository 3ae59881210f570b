using SkiaSharp;

namespace Vorna.Engine;

/// <summary>Rasterizes triangles in the order given.</summary>
internal interface IPainter
{
    /// <param name="surface">Its canvas is scaled and clipped to the picture.</param>
    /// <param name="clips">What the batches' clip numbers refer to.</param>
    void Begin(SKSurface surface, List<ClipArea> clips);

    void Draw(in Batch batch);

    /// <summary>After this, the surface's canvas may be drawn on again.</summary>
    void End();
}

/// <summary>Triangles with the same texture, blending and clip.</summary>
internal readonly ref struct Batch
{
    public required Texture Texture { get; init; }
    public required Blend Blend { get; init; }
    public required int Clip { get; init; }

    /// <summary>Whether any of the texture is minified.</summary>
    public required bool IsMinified { get; init; }

    public required ReadOnlySpan<SKPoint> Points { get; init; }
    public required ReadOnlySpan<SKPoint> Texels { get; init; }
    public required ReadOnlySpan<SKColor> Colors { get; init; }
    public required ReadOnlySpan<ushort> Indices { get; init; }
}
