namespace Vorna.Engine;

/// <summary>
/// A handle on a running change. It stays harmless after the tween has ended. Routines wait for it with <c>Wait.For(tween)</c>.
/// When what it changes is destroyed, it ends without its completion action.
/// </summary>
public readonly struct Tween : IWaitable
{
    private readonly TweenRun? _run;
    private readonly int _use;

    internal Tween(TweenRun run) => (_run, _use) = (run, run.Use);

    private TweenRun? Run => _run != null && _run.Use == _use ? _run : null;

    public bool IsDone => Run == null;
    public bool IsPlaying => Run is { IsPaused: false };

    public Tween Ease(Ease ease)
    {
        if (Run is { } run) (run.Ease, run.Curve) = (ease, null);
        return this;
    }

    public Tween Ease(Curve? curve)
    {
        if (Run is { } run) run.Curve = curve;
        return this;
    }

    /// <summary>Waits before it begins; what it starts from is read after that.</summary>
    public Tween Delay(float seconds)
    {
        if (Run is { } run) run.Delay = seconds;
        return this;
    }

    /// <summary>Plays so often, each time from the start; -1 for ever.</summary>
    public Tween Loop(int times = -1)
    {
        if (Run is { } run) (run.Loops, run.TurnsBack) = (times, false);
        return this;
    }

    /// <summary>There, back, there and so on: each way counts as one; -1 for ever.</summary>
    public Tween BackAndForth(int times = -1)
    {
        if (Run is { } run) (run.Loops, run.TurnsBack) = (times, true);
        return this;
    }

    /// <summary>Called once it has reached its end; not when it was stopped or its target is gone.</summary>
    public Tween Then(Action? action)
    {
        if (Run is { } run) run.Done += action;
        return this;
    }

    /// <summary>Ends it together with this object or component as well.</summary>
    public Tween OwnedBy(IDestroyable owner)
    {
        if (Run is { } run) run.Owner = owner;
        return this;
    }

    /// <summary>Plays the other after all that the sequence holds so far.</summary>
    public Tween Append(Tween other)
    {
        if (Take(other) is { } part) Steps.Append(part);
        return Measured();
    }

    /// <summary>Plays the other together with the one added last.</summary>
    public Tween Join(Tween other)
    {
        if (Take(other) is { } part) Steps.Join(part);
        return Measured();
    }

    public Tween Append(float seconds)
    {
        if (Run != null) Steps.Append(seconds);
        return Measured();
    }

    public Tween Append(Action call)
    {
        if (Run != null) Steps.Append(call);
        return this;
    }

    /// <summary>Leaves everything as it stands now; nothing is completed.</summary>
    public void Stop() => Run?.Stop();

    /// <summary>Puts everything at its end now and completes.</summary>
    public void Complete() => Run?.Complete();

    public void Pause() => Run?.SetPaused(true);
    public void Resume() => Run?.SetPaused(false);

    private TweenSteps Steps =>
        Run!.Steps ?? throw new InvalidOperationException("Only what Tweens.Sequence() gives can hold other tweens.");

    private TweenRun? Take(Tween other)
    {
        if (Run == null || other.Run is not { } part) return null;
        _ = Steps;
        Tweens.Take(part);
        return part;
    }

    private Tween Measured()
    {
        if (Run is { } run) run.Length = Steps.Length;
        return this;
    }
}
