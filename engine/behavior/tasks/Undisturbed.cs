namespace Vorna.Engine;

/// <summary>Prevents interruptions while its child is running.</summary>
public sealed class Undisturbed : BehaviorTask
{
    protected internal override (int Least, int Most) ChildCount => (1, 1);
    protected internal override bool CanBeInterrupted => false;

    protected override BehaviorStatus OnUpdate() => Children[0].Tick();
}
