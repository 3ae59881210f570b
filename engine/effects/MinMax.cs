/*
 * Holds the two ends of a range, built from a single number or from text by Parse, which throws a
 * FormatException for anything but one or two numbers.
 */
using System.Globalization;

namespace Vorna.Engine;

/// <summary>A range for random values, written "2" or "2 3".</summary>
public readonly record struct MinMax(float Min, float Max)
{
    public static implicit operator MinMax(float value) => new(value, value);

    public static MinMax Parse(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // With one word, words[^1] is words[0] again, so both ends are equal.
        if (words.Length is 1 or 2 && Read(words[0], out float min) && Read(words[^1], out float max))
            return new(min, max);
        throw new FormatException("write one or two numbers");
    }

    private static bool Read(string word, out float number) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}
