/*
 * Packs glyph images into one bitmap behind a texture. A caller reserves an area with Place, then
 * renders into it with Draw, which only marks the sheet as changed; Refresh later hands the pixels
 * to the texture once, however many glyphs were added. Areas are not released singly but held
 * until the sheet is disposed.
 */
using SkiaSharp;

namespace Vorna.Engine;

/// <summary>A texture that holds many glyphs, packed in rows of similar height.</summary>
internal sealed class GlyphSheet : IDisposable
{
    public const int Side = 1024;

    private struct Row { public int Y, Height, Used; }

    private readonly SKBitmap _pixels = new(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul));
    private readonly SKCanvas _canvas;
    private readonly List<Row> _rows = [];
    private int _bottom;
    private bool _grown;

    public Texture Texture { get; }

    public GlyphSheet()
    {
        _pixels.Erase(SKColors.Transparent);
        _canvas = new SKCanvas(_pixels);
        Texture = new Texture(View(), "Letters") { Refreshing = Refresh };
    }

    public bool Place(int width, int height, out int x, out int y)
    {
        int best = -1;
        // Takes the lowest row that fits without being much too tall: a glyph 20 high accepts rows
        // of 20 to 27.
        for (int i = 0; i < _rows.Count; i++)
            if (_rows[i].Height >= height && _rows[i].Height <= height * 1.25f + 2 && Side - _rows[i].Used >= width
                && (best < 0 || _rows[i].Height < _rows[best].Height))
                best = i;
        if (best < 0)
        {
            // Rounds up to a multiple of 4, so a height of 21 opens a row of 24, which a glyph of
            // 23 can share.
            int tall = Math.Min((height + 3) / 4 * 4, Side - _bottom);
            (x, y) = (0, 0);
            if (tall < height || width > Side) return false;
            _rows.Add(new Row { Y = _bottom, Height = tall });
            _bottom += tall;
            best = _rows.Count - 1;
        }
        var row = _rows[best];
        (x, y) = (row.Used, row.Y);
        row.Used += width;
        // Row is a struct, so without storing the copy back the next glyph would land on this one.
        _rows[best] = row;
        return true;
    }

    public void Draw(int x, int y, Action<SKCanvas> draw)
    {
        _canvas.Save();
        _canvas.Translate(x, y);
        draw(_canvas);
        _canvas.Restore();
        _grown = true;
    }

    // Shares the pixels instead of copying them.
    private SKImage View() => SKImage.FromPixels(_pixels.Info, _pixels.GetPixels());

    // Called right before the sheet is drawn, so that all new glyphs of a frame are uploaded together.
    private void Refresh(Texture texture)
    {
        if (!_grown) return;
        _grown = false;
        texture.Replace(View());
    }

    public void Dispose()
    {
        Texture.Dispose();
        _canvas.Dispose();
        _pixels.Dispose();
    }
}
