/*
 * Walks a collection by index through two functions that the derived class supplies, one for the
 * count and one for an item. The count is taken at construction, and each MoveNext compares it
 * with the present one before it fetches an item. Current only returns what MoveNext stored.
 */
using System.Collections;

namespace Vorna.Sdk;

/// <summary>Enumerates a list or map inside a library. It detects modification only by a change of the count.</summary>
public abstract class NativeEnumerator<T>(Func<int> count, Func<int, T> itemAt) : IEnumerator<T>
{
    private const string Modified = "Collection modified.";

    private readonly int _currentSize = count();
    private int _currentIndex = -1;
    private bool _hasCurrent;
    private T? _currentObject;

    public T Current
    {
        get
        {
            if (_currentIndex == -1)
                throw new InvalidOperationException("Enumeration not started.");
            if (_currentIndex >= _currentSize)
                throw new InvalidOperationException("Enumeration finished.");
            return _hasCurrent ? _currentObject! : throw new InvalidOperationException(Modified);
        }
    }

    object? IEnumerator.Current => Current;

    public bool MoveNext()
    {
        bool isUnchanged = count() == _currentSize;
        // With two items the index runs -1, 0, 1, 2 and stays at 2, which Current reports as
        // finished.
        if (isUnchanged && _currentIndex < _currentSize)
            _currentIndex++;
        _hasCurrent = isUnchanged && _currentIndex < _currentSize;
        _currentObject = _hasCurrent ? itemAt(_currentIndex) : default;
        return _hasCurrent;
    }

    public void Reset()
    {
        // Dispose only rewinds to before the first item, so the enumerator can be used again.
        Dispose();
        if (count() != _currentSize) throw new InvalidOperationException(Modified);
    }

    public void Dispose() => (_currentIndex, _hasCurrent, _currentObject) = (-1, false, default);
}
