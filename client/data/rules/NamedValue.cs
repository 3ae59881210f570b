using System.Globalization;

namespace Vorna;

/// <summary>A value that the server sends as text under a name.</summary>
public abstract class NamedValue(string name, string value) : Descriptor<string>(name)
{
    public string Value { get; } = value;

    /// <summary>The getters return the default for an unknown name, and throw if the value has the wrong type.</summary>
    public abstract class Table<D> : DescriptorManager<string, D> where D : NamedValue
    {
        public int GetInt(string key, int defaultValue) =>
            Find(key) is { } row ? int.Parse(row.Value, CultureInfo.InvariantCulture) : defaultValue;
        public bool GetBool(string key, bool defaultValue) => Find(key) is { } row ? bool.Parse(row.Value) : defaultValue;
        public string GetString(string key, string defaultValue) => Find(key)?.Value ?? defaultValue;

        // Agreed names that nothing uses at present.
        public float GetFloat(string key, float defaultValue) =>
            Find(key) is { } row ? float.Parse(row.Value, CultureInfo.InvariantCulture) : defaultValue;
    }
}
