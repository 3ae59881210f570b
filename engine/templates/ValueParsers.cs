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
        [typeof(Vector2)] = text => Numbers(text, 2) is var n ? new Vector2(n[0], n[1]) : default,
        [typeof(Vector3)] = text => Numbers(text, 2, 3) is var n ? new Vector3(n[0], n[1], n.Length > 2 ? n[2] : 0) : default,
        [typeof(Border)] = text => Numbers(text, 1, 4) is { Length: 4 } n ? new Border(n[0], n[1], n[2], n[3]) : All(Numbers(text, 1)[0]),
        [typeof(Rect)] = text => Numbers(text, 4) is var n ? new Rect(n[0], n[1], n[2], n[3]) : default,
    };

    /// <summary>The parser for a type, or null if it has no literal form.</summary>
    public static Func<string, object>? Of(Type type) => Known.GetOrAdd(type, Make);

    /// <summary>Parses a list of numbers whose length must be one of <paramref name="counts"/>.</summary>
    public static float[] Numbers(string text, params ReadOnlySpan<int> counts)
    {
        var parts = text.Split([' ', ',', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries);
        if (!counts.Contains(parts.Length)) throw new FormatException($"write {string.Join(" or ", counts.ToArray())} numbers");
        return Array.ConvertAll(parts, Number);
    }

    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw new FormatException($"'{text}' is no number");

    private static Border All(float side) => new(side, side, side, side);

    private static Func<string, object>? Make(Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner) return Of(inner);
        if (type.IsEnum) return text => Named(type, text);
        if (type.IsPrimitive) return text => ParseInteger(type, text);
        var parse = type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)]);
        if (parse == null || parse.ReturnType != type) return null;
        return text => parse.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [text], null)!;
    }

    private static object Named(Type type, string text) =>
        Enum.TryParse(type, text, out object? value) && !char.IsDigit(text.TrimStart()[0]) ? value
            : throw new FormatException($"'{text}' is none of {string.Join(", ", Enum.GetNames(type))}");

    private static object ParseInteger(Type type, string text)
    {
        try { return Convert.ChangeType(text, type, CultureInfo.InvariantCulture); }
        catch (Exception error) when (error is FormatException or OverflowException
                or InvalidCastException)
        {
            throw new FormatException(
                    $"'{text}' is no {(type == typeof(float) || type == typeof(double) ? "number" : "whole number that fits")}");
        }
    }
}
