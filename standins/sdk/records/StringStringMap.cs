namespace Vorna.StandIn;

partial class StringStringMap
{
    private SortedDictionary<string, string> _pairs = new(StringComparer.Ordinal);

    public IReadOnlyDictionary<string, string> Pairs => _pairs;

    public uint Size() => (uint)_pairs.Count;
    public bool Empty() => _pairs.Count == 0;
    public void Clear() => _pairs.Clear();
    public bool ContainsKey(string key) => _pairs.ContainsKey(key);
    public void Add(string key, string val) => _pairs.Add(key, val);
    public bool Remove(string key) => _pairs.Remove(key);
    public void SetAt(string key, string x) => _pairs[key] = x;

    public string At(string key) =>
        _pairs.GetValueOrDefault(key) ?? throw new ArgumentOutOfRangeException(nameof(key), "The map has no such key.");

    /// <summary>The stored spelling of an HTTP header's name, matched ignoring case; the given name if there is no such header.</summary>
    public string HeaderName(string name) =>
        _pairs.Keys.FirstOrDefault(key => key.Equals(name, StringComparison.OrdinalIgnoreCase)) ?? name;

    public string Header(string name) => _pairs.GetValueOrDefault(HeaderName(name), "");

    public void AppendHeader(string name, string value) => SetAt(HeaderName(name), Header(name) == "" ? value : $"{Header(name)}, {value}");

    public nint CreateIteratorBegin() => Objects.Give(new KeyWalk(new Queue<string>(_pairs.Keys)));

    public string? GetNextKey(nint iterator) =>
        Objects.Find<KeyWalk>(iterator, nameof(iterator)).Keys.TryDequeue(out string? key) ? key : null;

    public void DestroyIterator(nint iterator) => Objects.Delete<KeyWalk>(iterator);

    public override bool HasSameData(Record other) => other is StringStringMap map && _pairs.SequenceEqual(map._pairs);

    protected override void Take(Record source, Type asType) => _pairs = new(((StringStringMap)source)._pairs, StringComparer.Ordinal);
}

sealed class KeyWalk(Queue<string> keys) : NativeObject
{
    public Queue<string> Keys => keys;
}
