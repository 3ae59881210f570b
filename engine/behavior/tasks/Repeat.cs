namespace Vorna.Engine;

/// <summary>Its task again and again, once a tick at most, until that fails.</summary>
public sealed class Repeat : BehaviorTask
{
    private int _done;

    /// <summary>How often; 0 for ever.</summary>
    public int Count;

    protected internal override (int Least, int Most) ChildCount => (1, 1);

    protected override void OnStart() => _done = 0;

    protected override BehaviorStatus OnUpdate()
    {
        var status = Children[0].Tick();
        return status == BehaviorStatus.Success && ++_done != Count ? BehaviorStatus.Running : status;
    }
}
