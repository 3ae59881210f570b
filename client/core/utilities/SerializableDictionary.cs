/*
 * Stores keys and values in two parallel lists, where the same index in both makes one entry, so
 * the lists must stay equally long. Lookups by key go through a separate index that is brought up
 * to date on access, while positional access and enumeration read the lists directly.
 */
using System.Collections;
using Vorna.Engine;

namespace Vorna;

/// <summary>A dictionary that keeps insertion order, stored as two lists that scenes and templates can set.</summary>
public class SerializableDictionary<TKey, TValue> : IEnumerable<KeyValuePair<TKey, TValue>> where TKey : notnull
{
    [Wired] private List<TKey> KeysList = [];
    [Wired] private List<TValue> ValuesList = [];
    private readonly Dictionary<TKey, int> _places = [];
    private List<TKey>? _placedKeys;

    /// <summary>The index by key, rebuilt if the lists were replaced by deserialisation.</summary>
    private Dictionary<TKey, int> Places
    {
        get
        {
            // A different list object means the keys were replaced; a different count means the
            // index was cleared or never built. If the list repeats a key, its last position wins.
            if (_placedKeys != KeysList || _places.Count != KeysList.Count)
            {
                _placedKeys = KeysList;
                _places.Clear();
                for (int i = 0; i < KeysList.Count; i++) _places[KeysList[i]] = i;
            }
            return _places;
        }
    }

    public int Count => ValuesList.Count;

    public TValue this[TKey key]
    {
        get => ValuesList[Places[key]];
        set
        {
            if (Places.TryGetValue(key, out int at))
            {
                ValuesList[at] = value;
                return;
            }
            // Count must be read before the value is added, because it is then the new entry's
            // position: with two entries stored, the new key gets 2. The lookup above has already
            // brought the index up to date.
            _places.Add(key, Count);
            KeysList.Add(key);
            ValuesList.Add(value);
        }
    }

    public bool ContainsKey(TKey key) => Places.ContainsKey(key);

    public bool Remove(TKey key)
    {
        if (!Places.TryGetValue(key, out int at)) return false;
        RemoveAt(at);
        return true;
    }

    public void RemoveAt(int index)
    {
        KeysList.RemoveAt(index);
        ValuesList.RemoveAt(index);
        // Later entries have moved down by one, so their stored positions are stale. Emptying the
        // index makes the counts differ, and the next lookup rebuilds it.
        _places.Clear();
    }

    public KeyValuePair<TKey, TValue> GetAt(int index) => new(KeysList[index], ValuesList[index]);

    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator()
    {
        for (int i = 0; i < Count; i++) yield return GetAt(i);
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    // Agreed names that nothing uses at present.
    public TValue Get(TKey key, TValue defaultValue) => Places.TryGetValue(key, out int at) ? ValuesList[at] : defaultValue;

    public bool TryGetValue(TKey key, out TValue? value)
    {
        bool found = Places.TryGetValue(key, out int at);
        value = found ? ValuesList[at] : default;
        return found;
    }

    public TValue GetValueAt(int index) => ValuesList[index];

    public void Clear()
    {
        KeysList.Clear();
        ValuesList.Clear();
        _places.Clear();
    }
}
