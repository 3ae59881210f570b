namespace Vorna.StandIn;

/// <summary>
/// The object table that all six libraries share. Callers never dereference an address, so addresses are plain numbers. They are never
/// reused, so a stale one is always detected.
/// </summary>
public static class Objects
{
    /// <summary>Held by every entry and by the stand-in's own thread. Not held while a receiver runs.</summary>
    internal static readonly Lock Gate = new();

    // A base part has an address of its own, so that a caller that mixes up the two is detected.
    private const int Step = 16, BasePart = 8;

    private static readonly Dictionary<nint, NativeObject> Table = [];
    private static readonly Dictionary<string, int> Deletions = [];
    private static nint _last = 0x10000;

    /// <summary>How often an address was used that is unknown, released, or of another class.</summary>
    public static int StaleUses { get; private set; }

    /// <summary>The class name of each object that callers own and haven't deleted yet.</summary>
    public static string[] Alive()
    {
        lock (Gate)
            return [.. Table.Values.Where(known => known.IsOwnedByCaller).Select(known => known.GetType().Name)];
    }

    public static int Deleted(string className)
    {
        lock (Gate)
            return Deletions.GetValueOrDefault(className);
    }

    internal static T Find<T>(nint address, string name) where T : NativeObject
    {
        if (address == 0) throw new ArgumentNullException(name);
        if (Table.TryGetValue(address & ~BasePart, out var known) && known is T found)
        {
            // The current graph provider is handed out under one address, for both of its classes.
            bool isBasePart = found.GetType() != typeof(T);
            if (isBasePart == ((address & BasePart) != 0) || (isBasePart && found is GraphProvider))
                return found;
        }
        throw Stale($"No {typeof(T).Name} lives at this address.", name);
    }

    /// <summary>Returns the address without passing ownership; 0 for null.</summary>
    internal static nint AddressOf(NativeObject? lent)
    {
        if (lent is { Address: 0 })
            Table[lent.Address = _last += Step] = lent;
        return lent?.Address ?? 0;
    }

    internal static nint Give(NativeObject given)
    {
        given.IsOwnedByCaller = given is Record or KeyWalk;   // other objects have no delete entry
        return AddressOf(given);
    }

    internal static nint BasePartOf(nint derived) => derived == 0 ? 0 : derived + BasePart;

    internal static void Delete<T>(nint address) where T : NativeObject
    {
        var deleted = Find<T>(address, nameof(address));
        if (!deleted.IsOwnedByCaller || deleted.Address != address)
            throw Stale($"This {typeof(T).Name} is not the caller's to delete.", nameof(address));
        Deletions[typeof(T).Name] = Deletions.GetValueOrDefault(typeof(T).Name) + 1;
        Release(deleted);
    }

    /// <summary>Invalidates its address and those of its parts.</summary>
    internal static void Release(NativeObject released)
    {
        Table.Remove(released.Address);
        released.Address = 0;
        foreach (var part in released.Parts())
            Release(part);
    }

    internal static void ReleaseServices()
    {
        foreach (var service in Table.Values.OfType<SdkObject>().ToList())
            Release(service);
    }

    private static ArgumentException Stale(string message, string name)
    {
        StaleUses++;
        return new ArgumentException(message, name);
    }
}
