namespace Vorna.StandIn;

/// <summary>Something whose address can cross the boundary.</summary>
abstract class NativeObject
{
    /// <summary>0 until it is first handed out, and again after it is released.</summary>
    public nint Address;

    /// <summary>The caller owns it and must delete it.</summary>
    public bool IsOwnedByCaller;

    /// <summary>The nested objects, which are released with it.</summary>
    public virtual IEnumerable<NativeObject> Parts() => [];
}
