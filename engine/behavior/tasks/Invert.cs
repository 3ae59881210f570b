namespace Vorna.Engine;

/// <summary>Succeeds when its task fails, and the other way round.</summary>
public sealed class Invert : BehaviorTask
{
    protected internal override (int Least, int Most) ChildCount => (1, 1);

    protected override BehaviorStatus OnUpdate()
    {
        var status = Children[0].Tick();
        return status == BehaviorStatus.Running ? status : SuccessIf(status == BehaviorStatus.Failure);
    }
}
