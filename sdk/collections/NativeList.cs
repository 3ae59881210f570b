/*
 * Builds the usual members of a C# list on a few raw operations, such as size and getitem, that a
 * derived class supplies. The shorter CopyTo overloads end in the one with four parameters, which
 * checks all its arguments before it writes to the array. The indexer hands its index straight to
 * getitem and setitem.
 */
using System.Collections;

namespace Vorna.Sdk;

/// <summary>A list inside a library. The indexer and the enumerator give views of its records, CopyTo gives copies.</summary>
public abstract class NativeList<T> : NativeObject, IEnumerable<T>
{
    private const string Negative = "Value is less than zero";

    private protected NativeList(nint cPtr, bool cMemoryOwn) : base(cPtr, cMemoryOwn) { }

    public int Count => (int)size();
    public bool IsFixedSize => false;
    public bool IsReadOnly => false;
    public bool IsSynchronized => false;

    public int Capacity
    {
        get => (int)capacity();
        // The comparison is made in 64 bits, so a negative value is refused before the cast could
        // turn -1 into 4,294,967,295.
        set => reserve(value >= size() ? (uint)value : throw new ArgumentOutOfRangeException(nameof(Capacity)));
    }

    public T this[int index]
    {
        get => getitem(index)!;
        set => setitem(index, value);
    }

    public void CopyTo(T[] array) => CopyTo(0, array, 0, Count);

    public void CopyTo(T[] array, int arrayIndex) => CopyTo(0, array, arrayIndex, Count);

    public void CopyTo(int index, T[] array, int arrayIndex, int count)
    {
        ArgumentNullException.ThrowIfNull(array);
        if (index < 0) throw new ArgumentOutOfRangeException(nameof(index), Negative);
        if (arrayIndex < 0) throw new ArgumentOutOfRangeException(nameof(arrayIndex), Negative);
        if (count < 0) throw new ArgumentOutOfRangeException(nameof(count), Negative);
        // The sums are long because an int sum could wrap to a negative number and pass. In a list
        // of 5, index 3 with count 3 gives 6 and is refused.
        if ((long)index + count > Count || (long)arrayIndex + count > array.Length)
            throw new ArgumentException("Number of elements to copy is too large.");
        for (int i = 0; i < count; i++)
            array[arrayIndex + i] = getitemcopy(index + i)!;
    }

    public abstract IEnumerator<T> GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private protected static void AddEach(IEnumerable c, Action<T> add)
    {
        ArgumentNullException.ThrowIfNull(c);
        // The loop casts each item to T. An item of another type throws, and those before it have
        // already been added.
        foreach (T item in c)
            add(item);
    }

    private protected abstract uint size();
    private protected abstract uint capacity();
    private protected abstract void reserve(uint n);
    private protected abstract T? getitem(int index);
    private protected abstract T? getitemcopy(int index);
    private protected abstract void setitem(int index, T? x);
}
