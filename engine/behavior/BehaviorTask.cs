namespace Vorna.Engine;

public enum BehaviorStatus { Failure, Success, Running }

/// <summary>
/// A node of a behaviour tree. The tree's text can set its public and wired fields. Instances are reused between runs, so
/// <see cref="OnStart"/> must reset any other state.
/// </summary>
public abstract class BehaviorTask
{
    public BehaviorTree Tree { get; internal set; } = null!;
    public bool IsRunning { get; private set; }
    protected internal List<BehaviorTask> Children { get; } = [];

    /// <summary>The allowed number of children.</summary>
    protected internal virtual (int Least, int Most) ChildCount => (0, 0);
    /// <summary>False while a descendant is running that must not be interrupted.</summary>
    protected internal virtual bool CanBeInterrupted => Children.TrueForAll(child => !child.IsRunning || child.CanBeInterrupted);

    protected virtual void OnStart() { }
    /// <summary>Called right after the start, then on each tick while it returns Running.</summary>
    protected abstract BehaviorStatus OnUpdate();
    /// <summary>Late in each frame in which it is running.</summary>
    protected internal virtual void OnLateUpdate() { }
    /// <summary>Called once for each start, also after an interruption.</summary>
    protected virtual void OnEnd() { }
    /// <summary>The whole tree has finished or was stopped.</summary>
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

    /// <summary>Ends this task and its running descendants, deepest first.</summary>
    internal void End()
    {
        if (!IsRunning) return;
        IsRunning = false;
        foreach (var child in Children) child.End();
        OnEnd();
    }
}
