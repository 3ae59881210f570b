using SkiaSharp;

namespace Vorna.Engine;

/// <summary>
/// Finds the typeface for each letter: the game's own for Latin text and numbers, the system's for other scripts,
/// thickened and scaled so that a line of five languages looks like one family.
/// </summary>
public static class Typefaces
{
    /// <summary>
    /// The system's font families for another script, on Linux, Windows and macOS, with the adjustments that make them match ours.
    /// </summary>
    private sealed record Fallback(string? Language, string[] Families, float Scale, float Extra, float HeavyExtra);

    private static readonly Fallback Korean =
        new("ko", ["Noto Sans CJK KR", "Malgun Gothic", "Apple SD Gothic Neo"], 0.96f, 0.006f, 0.01f);   // more would clog dense characters

    private static readonly Fallback Japanese =
        Korean with { Language = "ja", Families = ["Noto Sans CJK JP", "Yu Gothic", "Hiragino Sans"] };

    private static readonly Fallback Chinese =
        Korean with { Language = "zh-TW", Families = ["Noto Sans CJK TC", "Microsoft JhengHei", "PingFang TC"] };

    private static readonly Fallback Thai = new("th", ["Noto Sans Thai", "Leelawadee UI", "Thonburi"], 1, 0.01f, 0.012f);
    private static readonly Fallback Other = new(null, ["Noto Sans", "Segoe UI", "Helvetica Neue"], 1, 0.01f, 0.02f);

    private static readonly Dictionary<(string, bool), Typeface?> Known = [];
    private static readonly Dictionary<(int, bool, Fallback), Typeface> Chosen = [];
    private static readonly HashSet<string> ReportedMissing = [];
    private static string _language = "en";
    private static int _count;

    /// <summary>
    /// "ko", "ja", "zh", "th" or "en". Chooses the regional form of Chinese characters when the text itself doesn't show it.
    /// </summary>
    public static string Language
    {
        get => _language;
        set
        {
            if (_language == value) return;
            _language = value;
            Version++;
        }
    }

    /// <summary>Incremented when texts must be shaped again.</summary>
    internal static int Version { get; private set; }

    /// <summary>The typeface that a style names, or the heavier one that goes with it.</summary>
    internal static Typeface Find(string name, bool heavier = false)
    {
        if (Known.TryGetValue((name, heavier), out var face) && face != null) return face;
        if (heavier && name == "Vorna-Bold") face = Find("Vorna-Heavy");
        else if (heavier) face = Load(name, 0.02f);
        else face = Load(name, 0);
        if (face == null)
        {
            ReportMissing($"The typeface {name} isn't here; the system's stands in for it.");
            face = new Typeface(_count++, name, SKFontManager.Default.MatchFamily(null, SKFontStyle.Bold) ?? SKTypeface.Default);
        }
        return Known[(name, heavier)] = face;
    }

    /// <summary>The wanted typeface if it has this character, otherwise a fallback.</summary>
    internal static Typeface For(int character, Typeface wanted, string text)
    {
        if (wanted.Has(character)) return wanted;
        var fallback = FallbackFor(character) ?? HanFallbackFor(text);
        bool heavy = wanted.Name.EndsWith("Heavy", StringComparison.Ordinal);
        if (Chosen.TryGetValue((character, heavy, fallback), out var face)) return face;
        face = LoadFallback(fallback, heavy);
        if (face == null || !face.Has(character)) face = Search(character, fallback, heavy);
        if (face == null)
            ReportMissing(LoadFallback(fallback, heavy) == null
                ? $"{fallback.Families[0]} isn't installed, and nothing here has its letters."
                : $"No typeface here has the letter U+{character:X4}.");
        return Chosen[(character, heavy, fallback)] = face ?? wanted;
    }

    private static Fallback? FallbackFor(int c) => c switch
    {
        >= 0x0E00 and <= 0x0E7F => Thai,
        >= 0x1100 and <= 0x11FF or >= 0x3130 and <= 0x318F or >= 0xAC00 and <= 0xD7FF => Korean,
        >= 0x3040 and <= 0x30FF => Japanese,
        >= 0x2E80 and <= 0x9FFF or >= 0xF900 and <= 0xFAFF or >= 0xFE30 and <= 0xFE4F or >= 0xFF00
            and <= 0xFFEF or >= 0x20000 and <= 0x3FFFF =>
            null,
        _ => Other,
    };

    // Japanese and Korean draw Chinese characters differently, so any kana or hangul in the text decides the font.
    private static Fallback HanFallbackFor(string text)
    {
        foreach (char c in text)
            if (FallbackFor(c) is { } fallback && (fallback == Japanese || fallback == Korean))
                return fallback;
        return _language switch { "ja" => Japanese, "ko" => Korean, _ => Chinese };
    }

    private static Typeface? LoadFallback(Fallback fallback, bool heavy)
    {
        string first = fallback.Families[0];
        if (Known.TryGetValue((first, heavy), out var face)) return face;
        var fonts = fallback.Families.Select(family => SKFontManager.Default.MatchFamily(family, SKFontStyle.Bold));
        return Known[(first, heavy)] = fonts.FirstOrDefault(font => font != null) is { } letters ? Adjust(letters, fallback, heavy) : null;
    }

    private static Typeface? Search(int character, Fallback fallback, bool heavy)
    {
        string[]? languages = fallback.Language is { } language ? [language] : null;
        var letters = SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, languages, character);
        if (letters == null) return null;
        string name = letters.FamilyName;
        if (fallback != Other) ReportMissing($"{fallback.Families[0]} isn't installed; {name} stands in for it.");
        if (Known.TryGetValue((name, heavy), out var face) && face != null) return face;
        return Known[(name, heavy)] = Adjust(letters, fallback, heavy);
    }

    private static Typeface Adjust(SKTypeface letters, Fallback fallback, bool heavy) =>
        new(_count++, letters.FamilyName, letters, fallback.Scale, heavy ? fallback.HeavyExtra : fallback.Extra);

    private static Typeface? Load(string name, float extra)
    {
        var letters = Resources.Find<SKTypeface>("Fonts/" + name) ?? SKFontManager.Default.MatchFamily(name, SKFontStyle.Bold);
        return letters == null ? null : new Typeface(_count++, name, letters, 1, extra);
    }

    private static void ReportMissing(string line)
    {
        if (ReportedMissing.Add(line)) Log.Warning(line);
    }
}
