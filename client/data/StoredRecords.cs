using System.Text.Json;
using Vorna.Engine;

namespace Vorna;

/// <summary>Stores records as JSON in the stored settings.</summary>
public static class StoredRecords
{
    /// <summary>
    /// Returns the record under the key, or null. An unreadable record is logged and copied to a backup key, so that the game can still
    /// start.
    /// </summary>
    public static T? Read<T>(string key, Func<T, bool>? isValid = null) where T : class
    {
        if (!StoredSettings.Has(key)) return null;
        string text = StoredSettings.GetText(key);
        try
        {
            var record = JSON.FromJson<T>(text);
            return isValid?.Invoke(record) != false ? record : throw new JsonException("It contains invalid values.");
        }
        catch (JsonException error)
        {
            Log.Error($"The stored {key} can't be read and is reset: {error.Message}");
            StoredSettings.Set(key + ".bad", text);
            return null;
        }
    }

    public static void Save(string key, object record)
    {
        StoredSettings.Set(key, JSON.ToJson(record));
        StoredSettings.Save();
    }
}
