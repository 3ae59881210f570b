/*
 * Turns literal text into boxed values, with one parser per type. Of looks the type up in Known,
 * which starts with hand-written entries; for other types Make picks a parser by kind or by
 * reflection, and the answer is cached, even when it is null. The parsers written here report
 * malformed text as a FormatException that says what is wrong.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Vorna.Engine;

/// <summary>
/// Parses literal values in templates. The numbers of one value are separated by spaces or commas. Any type with a public static
/// Parse(string) is supported too.
/// </summary>
internal static class ValueParsers
{
    private static readonly ConcurrentDictionary<Type, Func<string, object>?> Known = new()
    {
        [typeof(string)] = text => text,
        [typeof(bool)] = text => text switch { "true" => true, "false" => false, _ => throw new FormatException("write true or false") },
        [typeof(Vector2)] = text => new Vector2(Numbers(text, 2)),
        [typeof(Vector3)] = text => ToVector3(Numbers(text, 2, 3)),
        [typeof(Border)] = text => ToBorder(Numbers(text, 1, 4)),
        [typeof(Rect)] = text => ToRect(Numbers(text, 4)),
    };

    /// <summary>The parser for a type, or null if it has no literal form.</summary>
    public static Func<string, object>? Of(Type type) => Known.GetOrAdd(type, Make);

    /// <summary>Parses a list of numbers whose length must be one of <paramref name="counts"/>.</summary>
    public static float[] Numbers(string text, params ReadOnlySpan<int> counts)
    {
        var parts = text.Split([' ', ',', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries);
        if (!counts.Contains(parts.Length))
            throw new FormatException($"write {string.Join(" or ", counts.ToArray())} numbers");
        return Array.ConvertAll(parts, Number);
    }

    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw new FormatException($"'{text}' is not a number");

    private static Vector3 ToVector3(float[] n) => new(n[0], n[1], n.Length > 2 ? n[2] : 0);
    /// <summary>
    /// One number sets all four sides, so "8" gives the same border as "8 8 8 8".
    /// </summary>
    private static Border ToBorder(float[] n) => n.Length == 4 ? new(n[0], n[1], n[2], n[3]) : new(n[0], n[0], n[0], n[0]);
    private static Rect ToRect(float[] n) => new(n[0], n[1], n[2], n[3]);

    private static Func<string, object>? Make(Type type)
    {
        // A boxed int also unboxes to int?, so a nullable type shares the parser of its inner
        // type.
        if (Nullable.GetUnderlyingType(type) is { } inner) return Of(inner);
        if (type.IsEnum) return text => Named(type, text);
        if (type.IsPrimitive) return text => ParseInteger(type, text);
        var parse = type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)]);
        if (parse == null || parse.ReturnType != type) return null;
        // Without DoNotWrapExceptions, a FormatException from Parse would reach the caller inside
        // a TargetInvocationException.
        return text => parse.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [text], null)!;
    }

    /// <summary>
    /// Enum.TryParse also accepts numbers, so text that begins with a digit is refused. It runs
    /// first because it fails on empty text, which has no character [0] to look at.
    /// </summary>
    private static object Named(Type type, string text) =>
        Enum.TryParse(type, text, out object? value) && !char.IsDigit(text.TrimStart()[0]) ? value
            : throw new FormatException($"'{text}' is not one of {string.Join(", ", Enum.GetNames(type))}");

    private static object ParseInteger(Type type, string text)
    {
        // "300" for a byte overflows, which becomes a FormatException like other bad text.
        try { return Convert.ChangeType(text, type, CultureInfo.InvariantCulture); }
        catch (Exception error) when (error is FormatException or OverflowException
                or InvalidCastException)
        {
            throw new FormatException(
                    $"'{text}' is not a {(type == typeof(float) || type == typeof(double) ? "number" : "whole number that fits")}");
        }
    }
}
