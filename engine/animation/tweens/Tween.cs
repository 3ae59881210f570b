namespace Vorna.Engine;

/// <summary>
/// A handle on a tween, safe to use after the tween has ended. Routines wait for it with <c>Wait.For(tween)</c>. If the target is
/// destroyed, the tween ends without calling its completion action.
/// </summary>
public readonly struct Tween : IWaitable
{
    private readonly TweenRun? _run;
    private readonly int _generation;

    internal Tween(TweenRun run) => (_run, _generation) = (run, run.Generation);

    private TweenRun? Run => _run != null && _run.Generation == _generation ? _run : null;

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

    /// <summary>Delays the start; the start value is read after the delay.</summary>
    public Tween Delay(float seconds)
    {
        if (Run is { } run) run.Delay = seconds;
        return this;
    }

    /// <summary>Plays the given number of times, each from the start; -1 loops forever.</summary>
    public Tween Loop(int times = -1)
    {
        if (Run is { } run) (run.Loops, run.IsPingPong) = (times, false);
        return this;
    }

    /// <summary>Plays forwards and backwards in turn. Each direction counts once; -1 loops forever.</summary>
    public Tween BackAndForth(int times = -1)
    {
        if (Run is { } run) (run.Loops, run.IsPingPong) = (times, true);
        return this;
    }

    /// <summary>Called on completion, but not if the tween was stopped or its target destroyed.</summary>
    public Tween Then(Action? action)
    {
        if (Run is { } run) run.Done += action;
        return this;
    }

    /// <summary>Also ends the tween when this object or component is destroyed.</summary>
    public Tween OwnedBy(IDestroyable owner)
    {
        if (Run is { } run) run.Owner = owner;
        return this;
    }

    /// <summary>Adds the tween at the end of the sequence.</summary>
    public Tween Append(Tween other)
    {
        if (Take(other) is { } part) Steps.Append(part);
        return Measured();
    }

    /// <summary>Plays the tween in parallel with the one added last.</summary>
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

    /// <summary>Stops at the current values, without calling the completion action.</summary>
    public void Stop() => Run?.Stop();

    /// <summary>Jumps to the end values and calls the completion action.</summary>
    public void Complete() => Run?.Complete();

    public void Pause() => Run?.SetPaused(true);
    public void Resume() => Run?.SetPaused(false);

    private TweenSteps Steps =>
        Run!.Steps ?? throw new InvalidOperationException("Only a sequence can contain other tweens.");

    private TweenRun? Take(Tween other)
    {
        if (Run == null || other.Run is not { } part) return null;
        _ = Steps;
        Tweens.Remove(part);
        return part;
    }

    private Tween Measured()
    {
        if (Run is { } run) run.Length = Steps.Length;
        return this;
    }
}
