using System.Globalization;
using System.Text.RegularExpressions;

namespace Vorna;

public static partial class DStringUtil
{
    public enum SIZE_TYPE { NONE = -1, BYTE, KB, MB, GB }

    public const string ElipsisTextString = "...";

    [GeneratedRegex("<|>")] private static partial Regex Markup { get; }

    public static string CommaNumberText(long value) => value < 1 ? "0" : value.ToString("#,###", CultureInfo.InvariantCulture);

    public static string FormattedAmountText(object curr, object total) => $"{curr} / {total}";

    public static double CalcDataSizeValue(double size, SIZE_TYPE sizeType, bool isTruncate)
    {
        if (sizeType is < SIZE_TYPE.BYTE or > SIZE_TYPE.GB) return 0;
        double value = size / (1L << (10 * (int)sizeType));
        return isTruncate ? Math.Truncate(value) : value;
    }

    public static bool IsNoneOrEmpty(string? str) => string.IsNullOrEmpty(str) || str.Equals("NONE", StringComparison.OrdinalIgnoreCase);

    /// <summary>Returns null for a table cell that is empty, "NONE" or "null".</summary>
    public static string? InvalidStringFilter(string? str) =>
        IsNoneOrEmpty(str) || str!.Equals("null", StringComparison.OrdinalIgnoreCase) ? null : str;

    /// <summary>
    /// Parses an exact name or a decimal number. Comma-separated names, which Enum.TryParse would combine, give the default.
    /// </summary>
    public static T TryParseEnum<T>(string? data, T defaultValue) where T : struct, Enum =>
        data != null && !data.Contains(',') && Enum.TryParse(data, ignoreCase: false, out T value) ? value : defaultValue;

    /// <summary>Converts a table's constant to a class name suffix: "MY_TOY_PRIMARY" gives "MyToyPrimary".</summary>
    public static string ToTitleCase(string text) =>
        CultureInfo.InvariantCulture.TextInfo.ToTitleCase(text.Replace('_', ' ').ToLowerInvariant()).Replace(" ", "");

    public static string ReplaceEmpty(this string self, string oldValue) => self.Replace(oldValue, "");

    public static string ToDateTime(long timeStamp) =>
        DateUtil.FromTimestamp(timeStamp).ToString("yyyy.MM.dd", CultureInfo.InvariantCulture);

    /// <summary>Makes a player's name safe for a label by removing markup and shortening it.</summary>
    public static string FilterUserName(string text, int maxCount) => ElipsisText(Markup.Replace(text, ""), maxCount);

    private static string ElipsisText(string text, int maxCount)
    {
        if (text.Length <= maxCount) return text;
        int kept = Math.Max(0, maxCount - ElipsisTextString.Length);
        if (kept > 0 && char.IsHighSurrogate(text[kept - 1])) kept--;
        return text[..kept] + ElipsisTextString;
    }

    public static bool IsExistSpecialCharacter(string text) => Markup.IsMatch(text);

    public static bool IsExistRegex(string text, string pattern) => Regex.IsMatch(text, pattern);

    // Agreed names that nothing uses at present.
    public static string FormattedDataSize(double size)
    {
        var (unit, name) = size switch
        {
            > 1 << 30 => (SIZE_TYPE.GB, "Gb"),
            > 1 << 20 => (SIZE_TYPE.MB, "Mb"),
            > 1 << 10 => (SIZE_TYPE.KB, "Kb"),
            _ => (SIZE_TYPE.BYTE, "byte")
        };
        return CalcDataSizeValue(size, unit, true).ToString(CultureInfo.InvariantCulture) + name;
    }

    /// <summary>Hours, minutes and seconds; whole days are dropped.</summary>
    public static string TimeTextFromSec(int sec)
    {
        var time = TimeSpan.FromSeconds(sec);
        return string.Create(CultureInfo.InvariantCulture, $"{time.Hours:D2}:{time.Minutes:D2}:{time.Seconds:D2}");
    }

    public static string Repeat(this string self, int repeatCount) =>
        repeatCount <= 0 ? "" : string.Concat(Enumerable.Repeat(self, repeatCount));
}
