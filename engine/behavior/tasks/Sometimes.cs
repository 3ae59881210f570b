namespace Vorna.Engine;

/// <summary>A condition that holds by chance.</summary>
public sealed class Sometimes : BehaviorTask
{
    /// <summary>From 0, never, to 1, always.</summary>
    public float Share = 0.5f;

    protected override BehaviorStatus OnUpdate() => SuccessIf(Chance.Single() < Share);
}
