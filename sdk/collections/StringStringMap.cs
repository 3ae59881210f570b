/*
 * Gives a string map inside a library the look of a C# dictionary. Only Keys uses the native
 * iterator, and it destroys it before returning. Values and the enumerator work from that copy of
 * the keys and look up each value by its key.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Vorna.Sdk;

public partial class StringStringMap : IEnumerable<KeyValuePair<string, string>>
{
    public int Count => (int)size();

    /// <summary>A copy, in the library's order.</summary>
    public IReadOnlyList<string> Keys
    {
        get
        {
            var keys = new string[Count];
            if (keys.Length == 0) return keys;
            nint iterator = create_iterator_begin();
            // Each call to get_next_key also advances the iterator, so it is called once per
            // counted key.
            for (int i = 0; i < keys.Length; i++)
                keys[i] = get_next_key(iterator)!;
            destroy_iterator(iterator);
            return keys;
        }
    }

    public IReadOnlyList<string> Values => [.. Keys.Select(key => this[key])];

    public string this[string key]
    {
        get => getitem(key)!;
        set => setitem(key, value);
    }

    public bool TryGetValue(string key, [NotNullWhen(true)] out string? value)
    {
        value = ContainsKey(key) ? this[key] : null;
        // A key whose value is null is reported as missing.
        return value != null;
    }

    public StringStringMapEnumerator GetEnumerator() => new(this, Keys);

    IEnumerator<KeyValuePair<string, string>> IEnumerable<KeyValuePair<string, string>>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// The keys are fixed at the start but values are read at each step, so a replaced value is
    /// seen.
    /// </summary>
    public sealed class StringStringMapEnumerator(StringStringMap map, IReadOnlyList<string> keys)
        : NativeEnumerator<KeyValuePair<string, string>>(() => map.Count, index => new(keys[index], map[keys[index]]));
}
