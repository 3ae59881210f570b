namespace Vorna.StandIn;

/// <summary>Something whose address can cross the boundary.</summary>
abstract class NativeObject
{
    /// <summary>0 until it is first handed out, and again after it is released.</summary>
    public nint Address;

    /// <summary>The caller has it for its own and must delete it.</summary>
    public bool IsCallers;

    /// <summary>What lies inside it and ends with it.</summary>
    public virtual IEnumerable<NativeObject> Parts() => [];
}
