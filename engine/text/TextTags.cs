/*
 * Turns marked-up text into plain text plus spans whose positions index that plain text. One pass
 * offers each bracketed piece to a writer, which either changes its current look or refuses the
 * piece, and then the bracket is copied as a letter. Pending letters become a span just before the
 * look changes, so spans come out in order without overlapping. The writer's final call must come
 * last, since it closes the last span.
 */
using System.Globalization;
using System.Text;

namespace Vorna.Engine;

/// <summary>
/// Reads the tags of styled texts: <c>&lt;color=#rrggbb&gt;</c>, <c>&lt;size=40&gt;</c> or <c>&lt;size=120%&gt;</c>,
/// <c>&lt;b&gt;</c>, each with its closing tag, and <c>&lt;sprite name="…"&gt;</c>. Anything else stays as it was written.
/// </summary>
internal static class TextTags
{
    /// <summary>The placeholder character for an inline sprite.</summary>
    public const char SpriteMark = '\uFFFC';

    private static readonly Dictionary<string, Color> Named = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White,
        ["black"] = Color.Black,
        ["red"] = new(1, 0, 0),
        ["green"] = new(0, 0.5f, 0),
        ["blue"] = new(0, 0, 1),
        ["yellow"] = new(1, 0.92f, 0.02f),
        ["orange"] = new(1, 0.65f, 0),
    };

    /// <summary>Returns the text without its tags, and fills <paramref name="spans"/> with their formatting.</summary>
    public static string Read(string text, float size, List<TextSpan> spans)
    {
        // Cleared before the early return, so a reused list keeps no old spans; text without a
        // bracket yields none.
        spans.Clear();
        if (!text.Contains('<')) return text;
        var writer = new Writer(size, spans);
        for (int at = 0; at < text.Length;)
        {
            int end = text[at] == '<' ? text.IndexOf('>', at) : -1;
            // On refusal only the "<" is copied and scanning resumes right after it, so in "1 <
            // <b>x" the real tag is still found.
            if (end > 0 && writer.Take(text.AsSpan(at + 1, end - at - 1).Trim())) at = end + 1;
            else writer.Write(text[at++]);
        }
        return writer.End();
    }

    /// <summary>Collects the plain text, and a span for each change of its look.</summary>
    private sealed class Writer(float size, List<TextSpan> spans)
    {
        private readonly StringBuilder _plain = new();
        private readonly Stack<Color> _colors = [];
        private readonly Stack<float> _sizes = [];
        /// <summary>
        /// A depth rather than a flag, so nested bold ends only with its outermost closing tag;
        /// _start is where the pending span begins in the plain text.
        /// </summary>
        private int _bold, _start;

        public void Write(char letter) => _plain.Append(letter);

        public string End()
        {
            EndSpan();
            return _plain.ToString();
        }

        /// <summary>Returns false for anything that isn't a tag.</summary>
        public bool Take(ReadOnlySpan<char> tag)
        {
            switch (tag)
            {
                case "b": EndSpan(); _bold++; break;
                case "/b": EndSpan(); _bold = Math.Max(0, _bold - 1); break;
                case "/color": EndSpan(); _colors.TryPop(out _); break;
                case "/size": EndSpan(); _sizes.TryPop(out _); break;
                // The value is read in the guard, before EndSpan, so a malformed tag falls through
                // to false with nothing changed.
                case var _ when tag.StartsWith("color=") && ReadColor(tag[6..], out var color): EndSpan(); _colors.Push(color); break;
                case var _ when tag.StartsWith("size=") && ReadSize(tag[5..], size, out float own): EndSpan(); _sizes.Push(own); break;
                case var _ when tag.StartsWith("sprite") && ReadName(tag) is { } name: WriteSprite(name); break;
                default: return false;
            }
            return true;
        }

        private void WriteSprite(string name)
        {
            EndSpan();
            _plain.Append(SpriteMark);
            spans.Add(Span() with { Sprite = name });
            // Moving past the mark keeps the next span from covering it again.
            _start = _plain.Length;
        }

        private void EndSpan()
        {
            // Adjacent tags leave no letters between them and so add no empty span.
            if (_plain.Length > _start) spans.Add(Span());
            _start = _plain.Length;
        }

        private TextSpan Span() => new(_start, _plain.Length, _colors.TryPeek(out var color) ? color : null,
            _sizes.TryPeek(out float own) ? own : 0, _bold > 0, null);
    }

    private static bool ReadColor(ReadOnlySpan<char> text, out Color color)
    {
        text = text.Trim('"');
        if (Named.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out color))
            return true;
        return text.StartsWith("#") && Color.TryParse(text.ToString(), out color);
    }

    private static bool ReadSize(ReadOnlySpan<char> text, float size, out float result)
    {
        text = text.Trim('"');
        bool share = text.EndsWith("%");
        if (!float.TryParse(share ? text[..^1] : text, NumberStyles.Float, CultureInfo.InvariantCulture, out result))
            return false;
        // Percentages refer to the text's base size, not an enclosing size tag: 120% of 40 gives
        // 48.
        if (share) result *= size / 100;
        // Zero must be refused because it means "keep the text's size" in a span; NaN fails the
        // comparison too.
        return result > 0 && float.IsFinite(result);
    }

    private static string? ReadName(ReadOnlySpan<char> tag)
    {
        int at = tag.IndexOf("name=");
        // The name runs to the end of the tag, so it may contain spaces.
        return at < 0 ? null : tag[(at + 5)..].Trim().Trim('"').ToString();
    }
}
