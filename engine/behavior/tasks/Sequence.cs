namespace Vorna.Engine;

/// <summary>Its tasks one after another, until one fails.</summary>
public sealed class Sequence : BehaviorTask
{
    private int _current;
    private bool _conditionHeld;

    /// <summary>Below a selector: its first task is a condition that is asked at each tick, and cuts later branches short.</summary>
    public bool Interrupts;

    protected internal override (int Least, int Most) ChildCount => (1, int.MaxValue);

    /// <summary>A condition may use up what it has seen, so one that holds isn't asked again when the sequence starts.</summary>
    internal bool WantsToInterrupt()
    {
        if (!Interrupts) return false;
        _conditionHeld = Children[0].Tick() == BehaviorStatus.Success;
        Children[0].End();
        return _conditionHeld;
    }

    protected override void OnStart() => (_current, _conditionHeld) = (_conditionHeld ? 1 : 0, false);

    protected override BehaviorStatus OnUpdate()
    {
        for (; _current < Children.Count; _current++)
            if (Children[_current].Tick() is var status and not BehaviorStatus.Success) return status;
        return BehaviorStatus.Success;
    }
}
