using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Vorna.Engine;

/// <summary>A typeface with its shaper. All measures are fractions of the font size.</summary>
internal sealed class Typeface
{
    private const int Unit = 1 << 14;   // one em, in HarfBuzz's integer units

    private readonly SKTypeface _letters;
    private readonly SKFont _pen;
    private readonly Font _shaper;
    private readonly Dictionary<int, bool> _known = [];

    public string Name { get; }
    public int Id { get; }

    /// <summary>One of the game's own fonts.</summary>
    public bool IsOwn => Name.StartsWith("Vorna", StringComparison.Ordinal);

    /// <summary>A scale that makes fallback fonts match the game's own in size.</summary>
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

    /// <summary>Shapes the buffer into glyphs; <see cref="ToEm"/> converts their measures.</summary>
    public void Shape(HarfBuzzSharp.Buffer buffer, Feature[] features) => _shaper.Shape(buffer, features);

    public float ToEm(int measure) => measure * Scale / Unit;

    /// <summary>The glyph's outline at a size in pixels, relative to its origin; null if it has none.</summary>
    public SKPath? Shape(ushort glyph, float size)
    {
        var shape = _pen.GetGlyphPath(glyph);
        if (shape == null || shape.IsEmpty) { shape?.Dispose(); return null; }
        shape.Transform(SKMatrix.CreateScale(size * Scale / 1024, size * Scale / 1024));
        return shape;
    }

    /// <summary>Draws a colour glyph, such as an emoji, which has a bitmap instead of an outline.</summary>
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
