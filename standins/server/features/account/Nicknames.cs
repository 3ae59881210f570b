using System.Globalization;
using System.Text;

namespace Vorna.Server;

/// <summary>Nickname validation and comparison.</summary>
static class Nicknames
{
    /// <summary>Folds case, in any script, for comparing names.</summary>
    public static string Fold(string nickname) => nickname.ToUpperInvariant().ToLowerInvariant();

    /// <summary>Whether a name has only letters, digits and their combining marks, and no invisible characters.</summary>
    public static bool HasValidCharacters(string nickname) =>
        Rune.IsLetterOrDigit(nickname.EnumerateRunes().FirstOrDefault())
        && nickname.EnumerateRunes().All(sign => (Rune.IsLetterOrDigit(sign) || IsMark(sign)) && !IsBlank(sign));

    private static bool IsMark(Rune sign) =>
        Rune.GetUnicodeCategory(sign) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark;

    // Invisible letters and marks: the Hangul fillers, the grapheme joiner, inherent Khmer vowels, variation selectors.
    private static bool IsBlank(Rune sign) => sign.Value is 0x115F or 0x1160 or 0x3164 or 0xFFA0 or 0x034F or 0x17B4 or 0x17B5
        or (>= 0x180B and <= 0x180F) or (>= 0xFE00 and <= 0xFE0F) or (>= 0xE0100 and <= 0xE01EF);
}
