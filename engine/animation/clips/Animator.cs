namespace Vorna.Engine;

/// <summary>
/// Plays one state of a controller at a time, starting with the first when it becomes active. Values that a state changed and the next
/// one doesn't animate are restored.
/// </summary>
public sealed class Animator : Component
{
    private ClipRun? _run;
    private AnimatorState? _state;
    private long _playedFor;

    [Wired]
    public AnimatorController? Controller
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (GameObject != null && IsActive) Rebind();
        }
    }

    /// <summary>0 pauses it.</summary>
    [Wired] public float Speed { get; set; } = 1;

    /// <summary>The name of the current state; empty when there is none.</summary>
    public string State => _state?.Name ?? "";

    /// <summary>The progress of the current state: 1 at the end of its clip, and above 1 in loops.</summary>
    public float NormalizedTime =>
        _state == null ? 0
        : _state.Clip.Length > 0 ? (float)(_run!.Time / _state.Clip.Length)
        : _run!.HasReachedEnd ? 1 : 0;

    public bool IsIn(string state) => _state != null && _state.Name == state;

    /// <summary>
    /// Plays a state from the start, even if it is already running. <c>yield return Wait.For(animator.Play("TimeUp"))</c> waits for its
    /// end.
    /// </summary>
    public ClipPlay Play(string state)
    {
        if (!IsActive) return default;
        if (Controller?.Find(state) is { } found) return Begin(found);
        Log.Missing($"state '{state}' of {this}");
        return default;
    }

    /// <summary>Restores all animated values and restarts from the first state.</summary>
    public void Rebind()
    {
        _run?.Restore();
        if (Controller is { States.Count: > 0 }) Begin(Controller.States[0]);
        else OnDisabled();
    }

    private ClipPlay Begin(AnimatorState state)
    {
        _state = state;
        _playedFor = Picture.Number;
        _run ??= new ClipRun(GameObject);
        return _run.Play(state.Clip, restoreOthers: true);
    }

    protected internal override void OnEnabled()
    {
        if (_state == null && Controller is { States.Count: > 0 }) Begin(Controller.States[0]);
    }

    protected internal override void OnDisabled()
    {
        _run?.Stop();
        _state = null;
    }

    protected internal override void OnAnimate()
    {
        double left = _playedFor == Picture.Number ? 0 : Clock.Delta * Speed;
        while (_state is { } state)
        {
            int play = _run!.Plays;
            double after = _run.Advance(left * state.Speed);
            if (play != _run.Plays || !_run.HasEnded || state.Next == "" || left <= 0 || Controller!.Find(state.Next) is not { } next)
                return;
            left = state.Clip.Length > 0 ? after / state.Speed : 0;
            Begin(next);
        }
    }
}
