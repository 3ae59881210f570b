namespace Vorna.Engine;

/// <summary>Succeeds with a given probability.</summary>
public sealed class Sometimes : BehaviorTask
{
    /// <summary>From 0 to 1.</summary>
    public float Share = 0.5f;

    protected override BehaviorStatus OnUpdate() => SuccessIf(Chance.Single() < Share);
}
