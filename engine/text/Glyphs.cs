using SkiaSharp;

namespace Vorna.Engine;

/// <summary>
/// The glyph cache that all texts share. Each glyph is rendered once per pixel size, in white, with its outline and shadow as separate
/// images. Texts tint them.
/// </summary>
internal static class Glyphs
{
    /// <summary>A glyph's area on its sheet and its offset from the glyph's origin, in pixels with y down.</summary>
    public readonly record struct Picture(GlyphSheet? Sheet, int X, int Y, int Width, int Height, int Left, int Top, bool Coloured);

    private readonly record struct Key(int Typeface, ushort Glyph, int Pixels, int Outline, int Blur);

    private const int MaxSheets = 12, LargestLetter = 320;
    private static readonly Dictionary<Key, Picture> Known = [];
    private static readonly List<GlyphSheet> Sheets = [];

    /// <summary>Incremented when the cache is cleared, so that texts rebuild their meshes.</summary>
    public static int Version { get; private set; }

    /// <summary>The whole number of pixels at which a letter of this size is drawn.</summary>
    public static int Step(float pixels) =>
        Math.Clamp(pixels <= 96 ? (int)MathF.Ceiling(pixels - 0.05f) : (int)MathF.Ceiling(pixels / 8) * 8, 8, LargestLetter);

    /// <summary>Outline and blur are fractions of the size; a blurred outline is a shadow.</summary>
    public static Picture Find(Typeface typeface, ushort glyph, int pixels, float outline = 0, float blur = 0)
    {
        var key = new Key(typeface.Id, glyph, pixels, (int)MathF.Round(outline * pixels * 8), (int)MathF.Round(blur * pixels * 8));
        return Known.TryGetValue(key, out var picture)
            ? picture
            : Known[key] = Draw(typeface, glyph, pixels, key.Outline / 8f, key.Blur / 8f);
    }

    /// <summary>Called between frames; clears the cache once it has too many sheets.</summary>
    public static void Trim()
    {
        if (Sheets.Count > MaxSheets) Clear();
    }

    public static void Clear()
    {
        Known.Clear();
        foreach (var sheet in Sheets) sheet.Dispose();
        Sheets.Clear();
        Version++;
    }

    private static Picture Draw(Typeface typeface, ushort glyph, int pixels, float outline, float blur)
    {
        using var shape = typeface.Shape(glyph, pixels);
        var bounds = shape?.TightBounds ?? typeface.PictureBounds(glyph, pixels);
        if (bounds.IsEmpty || shape == null && outline > 0) return default;
        float reach = typeface.Extra * pixels + outline + blur * 2.5f + 1;
        var box = SKRectI.Ceiling(SKRect.Inflate(bounds, reach, reach), true);
        if (box.Width > GlyphSheet.Side || box.Height > GlyphSheet.Side) return default;   // a few ligatures are extremely wide
        var sheet = Place(box.Width, box.Height, out int x, out int y);

        using var soft = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, MaskFilter = soft };
        sheet.Draw(x - box.Left, y - box.Top, canvas =>
        {
            if (shape == null) { typeface.DrawPicture(canvas, glyph, pixels, paint); return; }
            float width = 2 * (typeface.Extra * pixels + outline);
            // Flattens curves into short segments, because a thick stroke on a tight curve leaves a hole in the outline. Other scripts
            // have too many curves for this.
            using var straight = outline > 0 && typeface.IsOwn ? SKPathEffect.CreateDiscrete(pixels / 30f, 0) : null;
            if (width > 0)
            {
                paint.Style = SKPaintStyle.StrokeAndFill;
                paint.StrokeWidth = width;
                paint.StrokeJoin = SKStrokeJoin.Round;
                paint.PathEffect = straight;
            }
            canvas.DrawPath(shape, paint);
        });
        return new Picture(sheet, x, y, box.Width, box.Height, box.Left, box.Top, shape == null);
    }

    private static GlyphSheet Place(int width, int height, out int x, out int y)
    {
        foreach (var sheet in Sheets)
            if (sheet.Place(width, height, out x, out y)) return sheet;
        var added = new GlyphSheet();
        Sheets.Add(added);
        added.Place(width, height, out x, out y);
        return added;
    }
}
