namespace Vorna.Engine;

public enum BehaviorStatus { Failure, Success, Running }

/// <summary>
/// A node of a behaviour tree. Its public and wired fields are what the tree's text can set. It is used again at each run, so
/// <see cref="OnStart"/> makes its other fields fresh.
/// </summary>
public abstract class BehaviorTask
{
    public BehaviorTree Tree { get; internal set; } = null!;
    public bool IsRunning { get; private set; }
    protected internal List<BehaviorTask> Children { get; } = [];

    /// <summary>How many tasks may stand below it.</summary>
    protected internal virtual (int Least, int Most) ChildCount => (0, 0);
    /// <summary>False while something runs in it that must not be cut short.</summary>
    protected internal virtual bool CanBeInterrupted => Children.TrueForAll(child => !child.IsRunning || child.CanBeInterrupted);

    protected virtual void OnStart() { }
    /// <summary>Right after the start, then at each tick for as long as it answers that it is running.</summary>
    protected abstract BehaviorStatus OnUpdate();
    /// <summary>Late in each frame in which it is running.</summary>
    protected internal virtual void OnLateUpdate() { }
    /// <summary>After each start, also when it is cut short.</summary>
    protected virtual void OnEnd() { }
    /// <summary>The whole tree has come to its end, or was stopped.</summary>
    protected internal virtual void OnTreeComplete() { }

    protected static BehaviorStatus SuccessIf(bool condition) => condition ? BehaviorStatus.Success : BehaviorStatus.Failure;

    internal BehaviorStatus Tick()
    {
        if (!IsRunning)
        {
            IsRunning = true;
            OnStart();
        }
        var status = OnUpdate();
        if (status != BehaviorStatus.Running) End();
        return status;
    }

    /// <summary>Ends it and all that still runs below it, the lowest first.</summary>
    internal void End()
    {
        if (!IsRunning) return;
        IsRunning = false;
        foreach (var child in Children) child.End();
        OnEnd();
    }
}
