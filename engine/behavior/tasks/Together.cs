/*
 * Ticks its children in list order on the first update, then only those still running, until none
 * runs or one fails.
 */
namespace Vorna.Engine;

/// <summary>Runs its children in parallel until all have succeeded or one fails.</summary>
public sealed class Together : BehaviorTask
{
    private bool _isFirstTick;

    protected internal override (int Least, int Most) ChildCount => (1, int.MaxValue);

    protected override void OnStart() => _isFirstTick = true;

    protected override BehaviorStatus OnUpdate()
    {
        // After the first tick, a child that has succeeded is skipped, so its work isn't repeated.
        foreach (var child in Children)
            if ((_isFirstTick || child.IsRunning) && child.Tick() == BehaviorStatus.Failure)
                return BehaviorStatus.Failure;
        _isFirstTick = false;
        return Children.Exists(child => child.IsRunning) ? BehaviorStatus.Running : BehaviorStatus.Success;
    }
}
