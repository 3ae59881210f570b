/*
 * Gives ThingReader and ThingSkeleton one split line of a rig, with lookups by keyword or position
 * that turn a missing or malformed number into an error at that line.
 */
using System.Globalization;
using System.Numerics;

namespace Vorna.Content;

/// <summary>A line of a things.rig, with its location for error messages.</summary>
sealed record RigLine(ContentSource Source, string File, int Number, string[] Words)
{
    public ContentException Error(string message) => Source.Error(File, Number, message);

    public bool Has(string word) => Words.Contains(word);
    /// <summary>
    /// Empty when the word is absent or last.
    /// </summary>
    public string[] AllAfter(string word) => [.. Words.SkipWhile(one => one != word).Skip(1)];
    public string? After(string word) => AllAfter(word).FirstOrDefault();
    /// <summary>
    /// The usual value stands in only when the word is absent; a final 'squash' with no number
    /// after it throws.
    /// </summary>
    public float NumberAfter(string word, float usual) => Has(word) ? Parse(After(word)) : usual;
    public Vector2 PointAt(int index) => new(Parse(Words.ElementAtOrDefault(index)), Parse(Words.ElementAtOrDefault(index + 1)));

    /// <summary>Parses a number, with an optional "s" for seconds.</summary>
    public float Parse(string? word) =>
        float.TryParse(word?.TrimEnd('s'), NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw Error($"expected a number, not '{word}'");
}
