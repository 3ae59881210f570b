namespace Vorna.Engine;

/// <summary>
/// Where a line may end: at spaces, between Chinese characters, between the phrases of Japanese, and in Thai at zero-width spaces.
/// </summary>
internal static class LineBreaks
{
    private const string NotFirst = "!%),.:;?]}¢°’”‰′″℃、。々〉》」』】〕〗〞・ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ！％），．：；？］｝～…‥";
    private const string PhraseEnds = "、。！？：・…」』）を", Particles = "のはがにでともへ", Prefixes = "おご";
    private const string ClauseEnds = ".,:;!?…、。，：；！？";
    private const string NotLast = "$([{£¥‘“〈《「『【〔〖〝＄（［｛￡￥";

    public static bool IsSpace(char c) => c is <= ' ' or '\u200B' or '\u3000';

    public static bool IsJapanese(ReadOnlySpan<char> text)
    {
        // Not ContainsAnyInRange: it allocates until the runtime has optimised it.
        foreach (char c in text)
            if (c is >= '\u3041' and <= '\u30FA') return true;
        return false;
    }

    public static bool Between(char before, char after, bool isJapanese)
    {
        if (IsSpace(before)) return !IsSpace(after);
        if (!StandsAlone(before) && !StandsAlone(after)) return false;
        if (isJapanese && !EndsPhrase(before, after)) return false;
        return !IsSpace(after) && !NotFirst.Contains(after) && !NotLast.Contains(before);
    }

    /// <summary>A clause begins after punctuation; in Thai, which has none, after a space between two words.</summary>
    public static bool BeginsClause(string text, int index)
    {
        var before = text.AsSpan(0, index).TrimEnd(' ');
        if (before.IsEmpty) return false;
        return ClauseEnds.Contains(before[^1]) || before.Length < index && IsThai(before[^1]) && IsThai(text[index]);
    }

    // A phrase ends with punctuation, or with the hiragana of its endings and particles. An honorific prefix starts the next phrase.
    private static bool EndsPhrase(char before, char after)
    {
        if (PhraseEnds.Contains(before) || NotLast.Contains(after)) return true;
        if (Prefixes.Contains(after)) return Particles.Contains(before);
        return IsHiragana(before) && !Prefixes.Contains(before) && !IsHiragana(after);
    }

    private static bool IsThai(char c) => c is >= '\u0E01' and <= '\u0E5B';

    private static bool IsHiragana(char c) => c is >= '\u3041' and <= '\u3096';

    private static bool StandsAlone(char c) =>
        c is >= '\u2E80' and <= '\u312F' or >= '\u3190' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF01' and <= '\uFF60';
}
