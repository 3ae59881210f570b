namespace Vorna.Engine;

/// <summary>Succeeds if an integer lies within the limits.</summary>
public sealed class Compare : BehaviorTask
{
    public SharedVariable<int> Number = new();
    public int AtLeast = int.MinValue, AtMost = int.MaxValue;

    protected override BehaviorStatus OnUpdate() => SuccessIf(Number.Value >= AtLeast && Number.Value <= AtMost);
}
