namespace Vorna.Engine;

/// <summary>While its task runs, no condition above it is asked whether it wants to interrupt.</summary>
public sealed class Undisturbed : BehaviorTask
{
    protected internal override (int Least, int Most) ChildCount => (1, 1);
    protected internal override bool CanBeInterrupted => false;

    protected override BehaviorStatus OnUpdate() => Children[0].Tick();
}
