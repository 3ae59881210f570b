using System.Text.Json;
using Vorna.Engine;

namespace Vorna;

/// <summary>Records that the device keeps among its stored settings, as text.</summary>
public static class StoredRecords
{
    /// <summary>
    /// The record under the key, or null. One that can't be read is told in the log and kept beside, so that it stops no later start.
    /// </summary>
    public static T? Read<T>(string key, Func<T, bool>? isSound = null) where T : class
    {
        if (!StoredSettings.Has(key)) return null;
        string text = StoredSettings.GetText(key);
        try
        {
            var record = JSON.FromJson<T>(text);
            return isSound?.Invoke(record) != false ? record : throw new JsonException("It holds values that can't be.");
        }
        catch (JsonException error)
        {
            Log.Error($"The stored {key} can't be read and begins anew: {error.Message}");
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
