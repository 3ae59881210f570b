using System.Numerics;
using System.Runtime.InteropServices;
using HarfBuzzSharp;

namespace Vorna.Engine;

/// <summary>
/// Lays out text. <see cref="Write"/> shapes it once; <see cref="Place"/> breaks it into lines and aligns them in a box whenever the
/// box changes. It is independent of the screen, and doesn't allocate when reused.
/// </summary>
public sealed class TextLayout
{
    /// <summary>
    /// A glyph, combining mark or inline sprite. Measures are in the text's units; X and Y are offsets from the pen position.
    /// </summary>
    internal struct Letter
    {
        public Typeface Typeface;
        public ushort Glyph;
        public int Text;               // its index in the text
        public float Size, Advance, X, Y;
        public Color? Color;
        public Sprite? Sprite;
        public bool Space, BreakBefore, BeginsClause;
        public Vector2 Place;          // its origin on the baseline, set by Place
    }

    private readonly record struct Row(int Start, int End, float Width, float Size);

    private static readonly HarfBuzzSharp.Buffer Shaper = new();
    private static readonly Feature[] DefaultFeatures = [], ProportionalDigits = [new Feature(Tag.Parse("pnum"))];
    internal const float CapHeight = 0.72f, SpriteHeight = 1.25f;   // fractions of the font size; lines and sprites are centred on capitals
    private const float SmallestFit = 16;
    private const char Ellipsis = '…';

    private readonly List<Letter> _letters = [], _leftOut = [];
    private readonly List<Row> _lines = [];
    private readonly List<TextSpan> _spans = [];
    private string _text = "", _whole = "";   // as placed, and before Shorten
    private TextStyle _style = new();
    private Vector2 _end;   // the position after the last letter

    internal ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(_letters);
    public int LineCount => _lines.Count;

    /// <summary>The factor by which <see cref="Place"/> scaled the letters to make them fit.</summary>
    public float Shrink { get; private set; } = 1;

    /// <summary>The size of the text as it was placed last.</summary>
    public Vector2 Size { get; private set; }

    /// <param name="sprites">Finds the sprites that the text's tags name.</param>
    public void Write(string text, TextStyle style, bool tags = false, Func<string, Sprite?>? sprites = null)
    {
        _letters.Clear();
        _leftOut.Clear();
        _lines.Clear();
        _spans.Clear();
        _style = style;
        if (text.Contains('\r')) text = text.Replace("\r", "");
        _text = tags ? TextTags.Read(text, style.Size, _spans) : text;
        if (_spans.Count == 0) Shape(new TextSpan(0, _text.Length, null, 0, false, null), null);
        else foreach (var span in _spans) Shape(span, sprites);
        var letters = CollectionsMarshal.AsSpan(_letters);
        bool isJapanese = LineBreaks.IsJapanese(_text);
        for (int i = 1; i < letters.Length; i++)
        {
            int at = letters[i].Text;
            letters[i].BreakBefore = at != letters[i - 1].Text && LineBreaks.Between(_text[at - 1], _text[at], isJapanese);
            letters[i].BeginsClause = letters[i].BreakBefore && LineBreaks.BeginsClause(_text, at);
        }
    }

    /// <summary>The size that the text needs when no line is longer than <paramref name="width"/>.</summary>
    public Vector2 Measure(float width = float.PositiveInfinity)
    {
        Restore();
        return Break(width, 1);
    }

    /// <summary>
    /// Puts the text into a box; y goes up. Without <paramref name="wraps"/> only newlines end a line. With
    /// <paramref name="fits"/> the letters shrink to fit the box, but stay readable: a text that is still too long ends in "…".
    /// </summary>
    public void Place(Rect box, TextAlignment alignment, bool wraps = false, bool fits = false)
    {
        Restore();
        float width = wraps && box.Width > 0 ? box.Width : float.PositiveInfinity, scale = 1;
        var size = Break(width, scale);
        if (fits && box.Width > 0 && box.Height > 0)
        {
            float least = Math.Min(SmallestFit / _style.Size, 1);
            if (!wraps) scale = Math.Clamp(Math.Min(box.Width / size.X, box.Height / size.Y), least, 1);
            else
            {
                float word = LongestPiece(byClauses: false);   // a smaller text is better than a broken word
                if (word * least > box.Width) word = 0;        // unless it breaks anyway
                while (scale > least && (size.Y > box.Height || Math.Max(size.X, word * scale) > box.Width))
                    size = Break(width, scale = Math.Max(scale - 0.04f, least));
            }
            size = Break(width, scale);
            if (!HasRoom(box, size) && _letters.Count > 1) size = Shorten(box, width, scale);
        }
        int column = (int)alignment % 3, row = (int)alignment / 3;
        if (wraps && column == 1 && _lines.Count > 1) size = Balance(width, scale);
        (Size, Shrink) = (size, scale);

        float tall = _letters.Count > 0 ? size.Y : _style.Size * _style.LineHeight;   // an empty text still needs a line for the caret
        float y = row == 0 ? box.Top : row == 1 ? box.Center.Y + tall / 2 : box.Y + tall;
        var letters = CollectionsMarshal.AsSpan(_letters);
        foreach (var line in _lines)
        {
            float x = column == 0 ? box.X : column == 1 ? box.Center.X - line.Width / 2 : box.Right - line.Width;
            float height = line.Size * _style.LineHeight * scale;
            float baseline = y - (height + line.Size * CapHeight * scale) / 2;
            for (int i = line.Start; i < line.End; i++)
            {
                ref var letter = ref letters[i];
                letter.Place = new Vector2(x + letter.X * scale, baseline + letter.Y * scale);
                x += letter.Advance * scale;
            }
            _end = new Vector2(x, baseline);
            if (line.End < letters.Length) letters[line.End].Place = _end;   // a newline is positioned at the end of its line
            y -= height;
        }
    }

    private bool HasRoom(Rect box, Vector2 size) => size.X < box.Width + 1 && (size.Y < box.Height + 1 || _lines.Count == 1);

    // Leaves out letters at the end until the others fit with an ellipsis behind them.
    private Vector2 Shorten(Rect box, float width, float scale)
    {
        _whole = _text;
        _text += Ellipsis;
        Shape(Typefaces.For(Ellipsis, Typefaces.Find(_style.Font), _text), _whole.Length, _text.Length, _style.Size, _letters[^1].Color);
        var size = Break(width, scale);
        for (int last = _letters.Count - 2; last > 0 && (!HasRoom(box, size) || _letters[last].Space); last--)
        {
            _leftOut.Insert(0, _letters[last]);
            _letters.RemoveAt(last);
            if (_letters[last - 1].Text != _leftOut[0].Text) size = Break(width, scale);   // marks go with their letter
        }
        _text = _whole[.._leftOut[0].Text] + Ellipsis;
        CollectionsMarshal.AsSpan(_letters)[^1].Text = _leftOut[0].Text;
        return size;
    }

    // Undoes Shorten, since the next box may have more room.
    private void Restore()
    {
        if (_leftOut.Count == 0) return;
        _text = _whole;
        _letters.RemoveAt(_letters.Count - 1);
        _letters.AddRange(_leftOut);
        _leftOut.Clear();
    }

    /// <summary>The text of a line, without trailing spaces.</summary>
    public string Line(int index)
    {
        var line = _lines[index];
        int end = line.End < _letters.Count ? _letters[line.End].Text : _text.Length;
        return line.Start == line.End ? "" : _text[_letters[line.Start].Text..end].TrimEnd();
    }

    /// <summary>The caret position before the character at this index, or after the last one.</summary>
    public Vector2 PlaceOf(int character)
    {
        foreach (ref readonly var letter in Letters)
            if (letter.Text >= character) return letter.Place;
        return _end;
    }

    // Shapes a span, split into runs of one typeface.
    private void Shape(TextSpan span, Func<string, Sprite?>? sprites)
    {
        float size = span.Size > 0 ? span.Size : _style.Size;
        var wanted = Typefaces.Find(_style.Font, span.Bold);
        if (span.Sprite != null)
        {
            if (sprites?.Invoke(span.Sprite) is { } sprite)
                _letters.Add(new Letter
                {
                    Typeface = wanted,
                    Text = span.Start,
                    Size = size,
                    Advance = SpriteHeight * size * sprite.Area.Width / sprite.Area.Height,
                    Sprite = sprite,
                });
            return;
        }
        int start = span.Start;
        Typeface? current = null;
        for (int at = span.Start; at < span.End;)
        {
            char c = _text[at];
            int length = char.IsHighSurrogate(c) && at + 1 < span.End && char.IsLowSurrogate(_text[at + 1]) ? 2 : 1;
            var next = c == '\n' ? null
                : c < ' ' ? current ?? wanted
                : Joins(c) && current != null ? current
                : Typefaces.For(length == 2 ? char.ConvertToUtf32(c, _text[at + 1]) : c, wanted, _text);
            if (next != current || c == '\n')
            {
                if (current != null) Shape(current, start, at, size, span.Color);
                if (c == '\n') _letters.Add(new Letter { Typeface = wanted, Text = at, Size = size, Space = true });
                (current, start) = (next, c == '\n' ? at + 1 : at);
            }
            at += length;
        }
        if (current != null) Shape(current, start, span.End, size, span.Color);
    }

    // Marks, joiners and zero-width spaces stay with the letter before them.
    private static bool Joins(char c) => c is >= '\u200B' and <= '\u200F' or >= '\uFE00' and <= '\uFE0F'
        || char.GetUnicodeCategory(c) is System.Globalization.UnicodeCategory.NonSpacingMark;

    private void Shape(Typeface typeface, int start, int end, float size, Color? color)
    {
        if (end <= start) return;
        Shaper.ClearContents();
        Shaper.AddUtf16(_text.AsSpan(), start, end - start);
        Shaper.GuessSegmentProperties();
        Shaper.Direction = Direction.LeftToRight;
        typeface.Shape(Shaper, _style.CloseDigits ? ProportionalDigits : DefaultFeatures);
        var glyphs = Shaper.GetGlyphInfoSpan();
        var places = Shaper.GetGlyphPositionSpan();
        for (int i = 0; i < glyphs.Length; i++)
        {
            int text = (int)glyphs[i].Cluster;
            float advance = typeface.ToEm(places[i].XAdvance);
            if (advance > 0) advance += typeface.Extra;   // thickened strokes need more space
            _letters.Add(new Letter
            {
                Typeface = typeface,
                Glyph = (ushort)glyphs[i].Codepoint,
                Text = text,
                Size = size,
                Color = color,
                Advance = advance * size,
                X = typeface.ToEm(places[i].XOffset) * size,
                Y = typeface.ToEm(places[i].YOffset) * size,
                Space = LineBreaks.IsSpace(_text[text]),
            });
        }
    }

    // Balances the line lengths without adding a line, so that the last line isn't a single word.
    // Lines end between clauses if that needs no extra line either.
    private Vector2 Balance(float width, float scale)
    {
        int count = _lines.Count;
        if (!float.IsFinite(width)) return Break(width, scale);
        Break(width, scale, byClauses: true);
        bool byClauses = _lines.Count == count && LongestPiece(byClauses: true) * scale <= width;
        for (float low = LongestPiece(byClauses) * scale; width - low > 4;)
        {
            float middle = (low + width) / 2;
            Break(middle, scale, byClauses);
            if (_lines.Count > count) low = middle;
            else width = middle;
        }
        return Break(width, scale, byClauses);
    }

    // The width of the longest word or clause.
    private float LongestPiece(bool byClauses)
    {
        float piece = 0, longest = 0;
        foreach (ref readonly var letter in Letters)
        {
            bool begins = (byClauses ? letter.BeginsClause : letter.BreakBefore) || _text[letter.Text] == '\n';
            piece = begins ? letter.Advance : piece + letter.Advance;
            if (!letter.Space) longest = Math.Max(longest, piece);
        }
        return longest;
    }

    // Fills the list of lines and returns their total size.
    private Vector2 Break(float limit, float scale, bool byClauses = false)
    {
        _lines.Clear();
        var letters = Letters;
        float widest = 0, height = 0;
        for (int start = 0; start <= letters.Length;)
        {
            var (end, width) = EndOfLine(start, limit / scale + 0.01f, byClauses);
            float size = 0;
            for (int i = start; i < end; i++) size = Math.Max(size, letters[i].Size);
            if (size == 0) size = end < letters.Length ? letters[end].Size : _style.Size;
            _lines.Add(new Row(start, end, width * scale, size));
            widest = Math.Max(widest, width * scale);
            height += size * _style.LineHeight * scale;
            start = IsNewline(end) ? end + 1 : end;
        }
        return letters.Length == 0 ? Vector2.Zero : new Vector2(widest, height);
    }

    // The text's end counts as well.
    private bool IsNewline(int letter) => letter == _letters.Count || _text[_letters[letter].Text] == '\n';

    // Where the line that begins with this letter ends, and its width without trailing spaces.
    private (int End, float Width) EndOfLine(int start, float room, bool byClauses)
    {
        var letters = Letters;
        int end = start, lastBreak = start;
        float x = 0, width = 0, widthAtBreak = 0;
        for (; !IsNewline(end); end++)
        {
            ref readonly var letter = ref letters[end];
            if (byClauses ? letter.BeginsClause : letter.BreakBefore) (lastBreak, widthAtBreak) = (end, width);
            x += letter.Advance;
            if (letter.Space) continue;
            if (x > room && end > start && letter.Text != letters[start].Text)
            {
                if (lastBreak > start) return (lastBreak, widthAtBreak);
                // A word that is too long breaks anywhere, but not between a letter and its marks.
                while (end > start + 1 && letters[end].Text == letters[end - 1].Text) width -= letters[--end].Advance;
                break;
            }
            width = x;
        }
        return (end, width);
    }
}
