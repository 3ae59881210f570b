using Vorna.Engine;

namespace Vorna;

/// <summary>
/// The view of one visible list entry. Views are reused for other entries, so lasting state belongs in the entry's
/// <see cref="DListBoxItemDescription"/>.
/// </summary>
public abstract class DListBoxItem : Component
{
    public DListBoxBase? Holder { get; private set; }

    /// <summary>The index of the entry that it shows.</summary>
    public int Index { get; private set; } = -1;

    public void SetHolder(DListBoxBase holder, int index) => (Holder, Index) = (holder, index);

    /// <summary>Called when it has become visible and has its data.</summary>
    public virtual void OnActivate() { }

    /// <summary>Called before it returns to the pool.</summary>
    public virtual void OnDeactivate() { }

    // Agreed names that nothing uses at present.
    protected static DUserData UserData => User;
    protected static DStringDescriptorManager StringDescriptorManager => StringDescriptor;
}
