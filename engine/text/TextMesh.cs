using System.Numerics;
using System.Runtime.InteropServices;

namespace Vorna.Engine;

/// <summary>The quads of a text: all shadows, then all outlines, then all glyphs.</summary>
internal sealed class TextMesh
{
    /// <summary>The area in the text's units, the texels on the sheet, and an optional colour that replaces the text's.</summary>
    private readonly record struct Quad(Texture Sheet, Rect Area, Rect Texels, Color? Color);

    private readonly List<Quad> _quads = [];

    private float _scale, _pixel;

    /// <param name="pixelsPerUnit">The resolution at which the glyphs are rendered.</param>
    /// <param name="pixel">The vertical subpixel offset of the text's origin, for snapping baselines to whole pixels.</param>
    public void Build(TextLayout layout, TextStyle style, float pixelsPerUnit, float pixel = 0)
    {
        _quads.Clear();
        (_scale, _pixel) = (pixelsPerUnit, pixel);
        if (style.ShadowColor.A > 0) Add(layout, style.ShadowColor, style.OutlineWidth, style.ShadowBlur, style.ShadowOffset);
        if (style.OutlineWidth > 0) Add(layout, style.OutlineColor, style.OutlineWidth, 0, default);
        Add(layout, null, 0, 0, default);
    }

    public void Draw(DrawList list, int layer, int order, in Matrix3x2 toWorld, Color color)
    {
        foreach (ref readonly var quad in CollectionsMarshal.AsSpan(_quads))
        {
            var tint = quad.Color is { } own ? own.WithAlpha(own.A * color.A) : color;
            list.Quad(layer, order, quad.Sheet, toWorld, quad.Area, quad.Texels, tint);
        }
    }

    private void Add(TextLayout layout, Color? own, float outline, float blur, Vector2 offset)
    {
        foreach (ref readonly var letter in layout.Letters)
        {
            float size = letter.Size * layout.Shrink;
            if (letter.Sprite is { } sprite)
            {
                float height = size * TextLayout.SpriteHeight, low = letter.Place.Y + (size * TextLayout.CapHeight - height) / 2;
                if (own == null)
                    _quads.Add(new Quad(sprite.Texture, new Rect(letter.Place.X, low, letter.Advance * layout.Shrink, height),
                        sprite.Area, Color.White));
                continue;
            }
            if (letter.Space) continue;
            int pixels = Glyphs.Step(size * _scale);
            // Small glyphs of other scripts have so many strokes that a full outline would make them unreadable.
            float width = letter.Typeface.IsOwn || size > 32 ? outline : Math.Min(outline, 0.07f);
            var picture = Glyphs.Find(letter.Typeface, letter.Glyph, pixels, width, blur);
            if (picture.Sheet == null) continue;
            float unit = size / pixels;
            var place = letter.Place with { Y = (MathF.Round(letter.Place.Y * _scale + _pixel) - _pixel) / _scale };
            var corner = place + offset * size + new Vector2(picture.Left, -picture.Top - picture.Height) * unit;
            _quads.Add(new Quad(picture.Sheet.Texture, new Rect(corner.X, corner.Y, picture.Width * unit, picture.Height * unit),
                new Rect(picture.X, picture.Y, picture.Width, picture.Height), picture.Coloured ? Color.White : own ?? letter.Color));
        }
    }
}
