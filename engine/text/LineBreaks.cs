namespace Vorna.Engine;

/// <summary>
/// Where a line may end: at spaces, between Chinese or Japanese characters but not within foreign words in katakana, and in Thai at
/// zero-width spaces.
/// </summary>
internal static class LineBreaks
{
    private const string NotFirst = "!%),.:;?]}¢°’”‰′″℃、。々〉》」』】〕〗〞・ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ！％），．：；？］｝～…‥";
    private const string NotLast = "$([{£¥‘“〈《「『【〔〖〝＄（［｛￡￥";

    public static bool IsSpace(char c) => c is <= ' ' or '\u200B' or '\u3000';

    public static bool Between(char before, char after)
    {
        if (IsSpace(before)) return !IsSpace(after);
        if (!StandsAlone(before) && !StandsAlone(after) || IsKatakana(before) && IsKatakana(after)) return false;
        return !IsSpace(after) && !NotFirst.Contains(after) && !NotLast.Contains(before);
    }

    private static bool IsKatakana(char c) => c is >= '\u30A1' and <= '\u30FA' or 'ー';

    private static bool StandsAlone(char c) =>
        c is >= '\u2E80' and <= '\u312F' or >= '\u3190' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF01' and <= '\uFF60';
}
