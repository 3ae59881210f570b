namespace Vorna.Engine;

/// <summary>A condition that holds while a whole number lies within its limits.</summary>
public sealed class Compare : BehaviorTask
{
    public SharedVariable<int> Number = new();
    public int AtLeast = int.MinValue, AtMost = int.MaxValue;

    protected override BehaviorStatus OnUpdate() => SuccessIf(Number.Value >= AtLeast && Number.Value <= AtMost);
}
