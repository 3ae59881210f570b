using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Vorna.Engine;

/// <summary>One typeface with what shapes and draws it. All its measures are shares of the text's size.</summary>
internal sealed class Typeface
{
    private const int Unit = 1 << 14;   // an em, in the whole numbers that HarfBuzz counts in

    private readonly SKTypeface _letters;
    private readonly SKFont _pen;
    private readonly Font _shaper;
    private readonly Dictionary<int, bool> _known = [];

    public string Name { get; }
    public int Id { get; }

    /// <summary>Made for the game.</summary>
    public bool IsOwn => Name.StartsWith("Vorna", StringComparison.Ordinal);

    /// <summary>How much larger its letters are drawn than it says, so that scripts of other hands look like one family.</summary>
    public float Scale { get; }

    /// <summary>How far its strokes are thickened to each side.</summary>
    public float Extra { get; }

    public Typeface(int id, string name, SKTypeface letters, float scale = 1, float extra = 0)
    {
        (Id, Name, Scale, Extra, _letters) = (id, name, scale, extra, letters);
        _pen = new SKFont(_letters, 1024) { Hinting = SKFontHinting.None, LinearMetrics = true, Subpixel = true };
        using var blob = _letters.OpenStream(out int index).ToHarfBuzzBlob();
        using var face = new Face(blob, index) { UnitsPerEm = _letters.UnitsPerEm };
        _shaper = new Font(face);
        _shaper.SetFunctionsOpenType();
        _shaper.SetScale(Unit, Unit);
    }

    public bool Has(int character)
    {
        if (!_known.TryGetValue(character, out bool has)) _known[character] = has = _pen.ContainsGlyph(character);
        return has;
    }

    /// <summary>Turns the filled buffer into glyphs; <see cref="Share"/> reads their measures.</summary>
    public void Shape(HarfBuzzSharp.Buffer buffer, Feature[] features) => _shaper.Shape(buffer, features);

    public float Share(int measure) => measure * Scale / Unit;

    /// <summary>The letter's shape at a size in pixels, standing on the origin; null if it has no strokes.</summary>
    public SKPath? Shape(ushort glyph, float size)
    {
        var shape = _pen.GetGlyphPath(glyph);
        if (shape == null || shape.IsEmpty) { shape?.Dispose(); return null; }
        shape.Transform(SKMatrix.CreateScale(size * Scale / 1024, size * Scale / 1024));
        return shape;
    }

    /// <summary>A coloured glyph, such as an emoji, has a picture instead of strokes.</summary>
    public void DrawPicture(SKCanvas canvas, ushort glyph, float size, SKPaint paint)
    {
        using var font = new SKFont(_letters, size * Scale);
        using var blob = SKTextBlob.Create([(byte)glyph, (byte)(glyph >> 8)], SKTextEncoding.GlyphId, font);
        if (blob != null) canvas.DrawText(blob, 0, 0, paint);
    }

    public SKRect PictureBounds(ushort glyph, float size)
    {
        using var font = new SKFont(_letters, size * Scale);
        font.MeasureText([glyph], out var bounds);
        return bounds;
    }
}
