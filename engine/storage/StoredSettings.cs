/*
 * Holds settings as text in a sorted dictionary, read from settings.json at the first access and
 * then served from memory. The typed getters parse that text and the Set overloads format it, both
 * with the invariant culture, so a file written under one locale reads the same under another. Set
 * and Remove mark the state as changed, and Save writes the whole dictionary only when it is
 * marked. ClearCache drops the values and the mark, so the next access reads from the current data
 * folder.
 */
using System.Globalization;
using System.Text.Json;

namespace Vorna.Engine;

/// <summary>Persistent strings, integers and floats by key. They are written by <see cref="Save"/> and on exit.</summary>
public static class StoredSettings
{
    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };
    private static SortedDictionary<string, string>? _values;
    private static bool _changed;

    private static string FileName => Path.Combine(Storage.DataFolder, "settings.json");
    private static SortedDictionary<string, string> Values => _values ??= Read();

    public static bool Has(string key) => Values.ContainsKey(key);
    public static string GetText(string key, string otherwise = "") => Values.GetValueOrDefault(key, otherwise);

    /// <summary>
    /// Text that isn't a whole number or overflows an int gives the fallback: "1.5" and
    /// "3000000000" both do.
    /// </summary>
    public static int GetInt(string key, int otherwise = 0) =>
        Values.TryGetValue(key, out var text) && int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value)
            ? value
            : otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        Values.TryGetValue(key, out var text) && float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
            ? value
            : otherwise;

    public static void Set(string key, string value)
    {
        if (Values.TryGetValue(key, out var old) && old == value) return;
        Values[key] = value;
        _changed = true;
    }

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public static void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    /// <summary>
    /// The |= keeps an earlier unsaved change marked when the key isn't there.
    /// </summary>
    public static void Remove(string key) => _changed |= Values.Remove(key);

    public static void Save()
    {
        if (!_changed) return;
        try
        {
            Storage.Write(FileName, JsonSerializer.Serialize(Values, Readable));
            // Reached only when the write has succeeded, so after a failure the next Save tries
            // again.
            _changed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("The settings can't be saved: " + error.Message);
        }
    }

    internal static void ClearCache() => (_values, _changed) = (null, false);

    private static SortedDictionary<string, string> Read()
    {
        var values = new SortedDictionary<string, string>(StringComparer.Ordinal);
        if (!File.Exists(FileName)) return values;
        try
        {
            // Not JsonSerializer: its first use would delay the first frame by a tenth of a second.
            using var document = JsonDocument.Parse(File.ReadAllBytes(FileName));
            // A root that isn't an object, or a value such as 3 or true, throws
            // InvalidOperationException; a JSON null is skipped.
            foreach (var setting in document.RootElement.EnumerateObject())
                if (setting.Value.GetString() is { } value) values[setting.Name] = value;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            // Entries read before the error go too, so a damaged file yields no settings rather
            // than some.
            values.Clear();
            Storage.SetAside(FileName, error.Message);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("The settings can't be read: " + error.Message);
        }
        return values;
    }
}
