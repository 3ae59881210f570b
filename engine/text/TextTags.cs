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
        spans.Clear();
        if (!text.Contains('<')) return text;
        var plain = new StringBuilder(text.Length);
        var colors = new Stack<Color>();
        var sizes = new Stack<float>();
        int bold = 0, start = 0, at = 0;
        while (at < text.Length)
        {
            int end = text[at] == '<' ? text.IndexOf('>', at) : -1;
            if (end < 0) { plain.Append(text[at++]); continue; }
            var tag = text.AsSpan(at + 1, end - at - 1).Trim();
            string? sprite = null;
            int wasBold = bold;
            Color? color = null;
            float newSize = 0;
            int closing = 0;
            if (tag is "b") bold++;
            else if (tag is "/b") bold = Math.Max(0, bold - 1);
            else if (tag is "/color") closing = 1;
            else if (tag is "/size") closing = 2;
            else if (tag.StartsWith("color=") && ReadColor(tag[6..], out var parsed)) color = parsed;
            else if (tag.StartsWith("size=") && ReadSize(tag[5..], size, out newSize)) { }
            else if (tag.StartsWith("sprite") && ReadName(tag) is { } name) sprite = name;
            else { plain.Append(text[at++]); continue; }

            // End the current span with the formatting from before this tag.
            Close(wasBold);
            if (color is { } pushed) colors.Push(pushed);
            if (newSize > 0) sizes.Push(newSize);
            if (closing == 1) colors.TryPop(out _);
            if (closing == 2) sizes.TryPop(out _);
            if (sprite != null)
            {
                plain.Append(SpriteMark);
                spans.Add(Span(plain.Length, bold) with { Sprite = sprite });
                start = plain.Length;
            }
            at = end + 1;
        }
        Close(bold);
        return plain.ToString();

        TextSpan Span(int end, int weight) =>
            new(start, end, colors.TryPeek(out var c) ? c : null, sizes.TryPeek(out float s) ? s : 0, weight > 0, null);

        void Close(int weight)
        {
            if (plain.Length > start) spans.Add(Span(plain.Length, weight));
            start = plain.Length;
        }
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
        if (share) result *= size / 100;
        return result > 0 && float.IsFinite(result);
    }

    private static string? ReadName(ReadOnlySpan<char> tag)
    {
        int at = tag.IndexOf("name=");
        return at < 0 ? null : tag[(at + 5)..].Trim().Trim('"').ToString();
    }
}
