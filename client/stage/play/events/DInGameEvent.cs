using Vorna.Protocol;

namespace Vorna;

/// <summary>An event that is active during a stage.</summary>
public abstract class DInGameEvent
{
    protected DInGameController? _inGameController;

    /// <summary>What the player has gained in this stage.</summary>
    public int GainEventItem { get; protected set; }
    public virtual string BundleName => "";
    public virtual int ItemId => 0;
    /// <summary>The number of items awarded at a time.</summary>
    public virtual int ItemCount => 0;

    public void Init(DInGameController controller) => _inGameController = controller;

    /// <summary>Counts one fulfilled condition, and returns whether that earns items.</summary>
    public abstract bool Push(VORNA_ENUM_Mission mission);

    /// <summary>Shows the gain at the block that earned it.</summary>
    public abstract void Invoke(DBlockActor block);

    public virtual void Dispose() => _inGameController = null;
}
