/*
 * Serves both as a comparer of T objects and as a base class whose subclasses must supply their
 * own GetHashCode, on which equality then rests.
 */
namespace VORNA.Network.Push;

/// <summary>Takes objects with the same hash code for equal.</summary>
public abstract class GenericEquailtyComparer<T> : IEqualityComparer<T>
{
    public bool Equals(T? x, T? y) => ReferenceEquals(x, y) || (x != null && y != null && x.GetHashCode() == y.GetHashCode());
    /// <summary>
    /// Null hashes to 0, but Equals matches it only with another null.
    /// </summary>
    public int GetHashCode(T obj) => obj?.GetHashCode() ?? 0;

    public override bool Equals(object? obj) => ReferenceEquals(this, obj) || (obj != null && GetHashCode() == ((T)obj).GetHashCode());
    public abstract override int GetHashCode();
}
