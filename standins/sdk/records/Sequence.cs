using System.Collections;

namespace Vorna.StandIn;

/// <summary>A list. It keeps copies of the records that it is given; a view of one is valid while the list holds it.</summary>
abstract class Sequence<TSelf, T> : Record, IEnumerable<T> where TSelf : Sequence<TSelf, T>, new()
{
    private const int MaxRepeats = 1 << 20;

    private readonly List<T> _items = [];
    private uint _reserved;

    public static TSelf Of(IEnumerable<T> items)
    {
        var list = new TSelf();
        list._items.AddRange(items.Select(Own));
        return list;
    }

    public static TSelf WithCapacity(int capacity)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(capacity);
        return new TSelf { _reserved = (uint)capacity };
    }

    public static TSelf Repeat(T value, int count)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(count, MaxRepeats);
        return Of(Enumerable.Repeat(value, count));
    }

    public uint Size() => (uint)_items.Count;
    public uint Capacity() => Math.Max(_reserved, Size());
    public void Reserve(uint n) => _reserved = Math.Max(_reserved, n);

    public T At(int index) => _items[index];
    public T CopyAt(int index) => Own(_items[index]);
    public TSelf GetRange(int index, int count) => Of(_items.GetRange(index, count));

    public bool Contains(T value) => _items.Contains(value);
    public int IndexOf(T value) => _items.IndexOf(value);
    public int LastIndexOf(T value) => _items.LastIndexOf(value);

    public void SetAt(int index, T x) => _items[index] = _items[index] is Record old ? (T)(object)Overwrite(old, x as Record)! : x;

    public void SetRange(int index, TSelf values)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(index, _items.Count - values._items.Count);
        for (int i = 0; i < values._items.Count; i++)
            SetAt(index + i, values._items[i]);
    }

    public void Add(T x) => _items.Add(Own(x));
    public void AddRange(TSelf values) => InsertRange(_items.Count, values);
    public void Insert(int index, T x) => _items.Insert(index, Own(x));
    public void InsertRange(int index, TSelf values) => _items.InsertRange(index, values.Select(Own).ToList());

    public bool Remove(T value) => _items.Remove(value);
    public void Clear() => RemoveRange(0, _items.Count);

    public void RemoveAt(int index)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(index, _items.Count);
        RemoveRange(index, 1);
    }

    public void RemoveRange(int index, int count)
    {
        foreach (var removed in _items.GetRange(index, count).OfType<NativeObject>())
            Objects.Release(removed);
        _items.RemoveRange(index, count);
    }

    public void Reverse() => _items.Reverse();
    public void Reverse(int index, int count) => _items.Reverse(index, count);

    public override bool HasSameData(Record other) =>
        other is TSelf list && list.Size() == Size() && _items.Zip(list).All(pair => AreSame(pair.First, pair.Second));

    public override IEnumerable<NativeObject> Parts() => _items.OfType<NativeObject>();

    public IEnumerator<T> GetEnumerator() => _items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected override void Take(Record source, Type asType)
    {
        if (source == this) return;
        Clear();
        AddRange((TSelf)source);
    }

    private static T Own(T item) => item is Record record ? (T)(object)Copy(record) : item;
}
