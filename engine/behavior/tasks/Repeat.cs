namespace Vorna.Engine;

/// <summary>Repeats its child, at most once per tick, until the child fails.</summary>
public sealed class Repeat : BehaviorTask
{
    private int _done;

    /// <summary>The number of repetitions; 0 repeats forever.</summary>
    public int Count;

    protected internal override (int Least, int Most) ChildCount => (1, 1);

    protected override void OnStart() => _done = 0;

    protected override BehaviorStatus OnUpdate()
    {
        var status = Children[0].Tick();
        return status == BehaviorStatus.Success && ++_done != Count ? BehaviorStatus.Running : status;
    }
}
