using Vorna.Engine;

namespace Vorna;

/// <summary>A task of the toy in a home. On an object without a toy it fails.</summary>
public abstract class DioramaTask : BehaviorTask
{
    private bool _valid;

    protected DDioramaCharacterController Owner { get; private set; } = null!;

    /// <summary>Does or starts the task's work. False if something that it needs is missing.</summary>
    protected abstract bool Begin();

    /// <summary>Checked at each tick after <see cref="Begin"/>.</summary>
    protected virtual bool IsDone() => true;

    protected override void OnStart()
    {
        Owner = Tree.Get<DDioramaCharacterController>()!;
        _valid = Owner != null && Begin();
    }

    protected sealed override BehaviorStatus OnUpdate() =>
        !_valid ? BehaviorStatus.Failure : IsDone() ? BehaviorStatus.Success : BehaviorStatus.Running;
}

/// <summary>A task that runs until <see cref="Complete"/> is called.</summary>
public abstract class WaitingDioramaTask : DioramaTask
{
    private Routine _routine;
    private bool _completed;

    protected void Complete() => _completed = true;
    protected override bool IsDone() => _completed;

    /// <summary>Runs a routine that completes the task, and stops it if the task is aborted.</summary>
    protected bool Run(IEnumerator<Wait> steps)
    {
        _routine = Tree.StartRoutine(ThenComplete());
        return true;

        IEnumerator<Wait> ThenComplete()
        {
            yield return Wait.For(steps);
            Complete();
        }
    }

    protected sealed override void OnStart()
    {
        _completed = false;
        base.OnStart();
    }

    protected override void OnEnd() => _routine.Stop();
}
