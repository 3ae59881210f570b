namespace Vorna.Engine;

/// <summary>Runs its children in order until one fails.</summary>
public sealed class Sequence : BehaviorTask
{
    private int _current;
    private bool _conditionHeld;

    /// <summary>Under a selector: the first child is a condition that is checked on every tick and interrupts later branches.</summary>
    public bool Interrupts;

    protected internal override (int Least, int Most) ChildCount => (1, int.MaxValue);

    /// <summary>Checking a condition can consume an event, so one that succeeded isn't checked again when the sequence starts.</summary>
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
            if (Children[_current].Tick() is var status and not BehaviorStatus.Success)
                return status;
        return BehaviorStatus.Success;
    }
}
