using System.Numerics;

namespace Vorna.Engine;

/// <summary>The state behind a <see cref="Tween"/> handle. Instances are pooled.</summary>
internal sealed class TweenRun
{
    private const double Epsilon = 1e-6;   // frame times don't add up exactly

    public int Generation { get; private set; } = 1;

    public IDestroyable? Target, Owner;
    public Vector4 From, To;
    public object? Extra, More;
    public Action<TweenRun>? Begin;
    public Action<TweenRun, float>? Apply;
    public TweenSteps? Steps;

    public float Length, Delay;
    public int Loops = 1;
    public bool IsPingPong;
    public Ease Ease;
    public Curve? Curve;
    public Action? Done;

    private double _start, _held;
    private bool _begun, _ended, _stepping, _stopped;
    private int _cycle;

    public bool IsPaused { get; private set; }
    public bool HasStarted => _begun;
    public bool HasEnded => _ended;

    /// <summary>Has nothing left to do in the sequence it belongs to.</summary>
    public bool IsIdle => _ended || _stopped || IsTargetDestroyed;

    /// <summary>The duration of the delay and all cycles; infinite for an endless tween.</summary>
    public double TotalTime => Loops < 0 ? double.PositiveInfinity : Delay + (double)Length * Loops;

    /// <summary>Its owner or all of its targets have been destroyed.</summary>
    public bool IsTargetDestroyed => Owner is { IsDestroyed: true } || (Steps?.AreTargetsDestroyed ?? Target is { IsDestroyed: true });

    public void Start() => _start = Clock.Time;

    public void SetPaused(bool paused)
    {
        if (paused == IsPaused) return;
        IsPaused = paused;
        if (paused) _held = Clock.Time - _start;
        else _start = Clock.Time - _held;
    }

    /// <summary>Advances one frame; returns false when it has ended and can be reused.</summary>
    public bool Step()
    {
        if (_stopped) return false;
        if (IsPaused && !IsTargetDestroyed) return true;
        return RunTo(Clock.Time - _start);
    }

    /// <summary>Ends it here, without completion.</summary>
    public void Stop()
    {
        if (_stopped) return;
        _stopped = true;
        Generation++;
        Steps?.Halt();
    }

    /// <summary>Jumps to the end and completes.</summary>
    public void Complete()
    {
        if (_stopped) return;
        if (_stepping) { _start = double.NegativeInfinity; return; }   // called from its own callback: it ends in the next frame
        if (Loops < 0) Loops = _cycle + 1;
        RunTo(double.PositiveInfinity);
    }

    private bool RunTo(double time)
    {
        if (IsTargetDestroyed) { Stop(); return false; }
        _stepping = true;
        try { Seek(time); }
        catch (Exception error)
        {
            Log.Exception(error);
            Stop();
        }
        _stepping = false;
        if (_stopped) return false;
        if (!_ended) return true;
        var done = Done;
        Stop();
        Call(done);
        return false;
    }

    /// <summary>Applies the state at a time since the start. Can also seek backwards.</summary>
    public void Seek(double time)
    {
        time -= Delay;
        if (time < -Epsilon && !_begun) return;
        if (!_begun)
        {
            _begun = true;
            Begin?.Invoke(this);
        }
        _ended = Loops >= 0 && time >= (double)Length * Loops - Epsilon;
        double cycles = _ended ? Loops : Length <= 0 ? 0 : Math.Max(0, time / Length);
        int cycle = _ended ? Math.Max(0, Loops - 1) : (int)cycles;
        float t = (float)(cycles - cycle);
        if (Steps != null)
            for (; _cycle < cycle && !_stopped; _cycle++)
            {
                Steps.PlayTo(Eased(IsPingPong && _cycle % 2 == 1 ? 0 : 1) * Length);
                if (!IsPingPong || _cycle % 2 == 1) Steps.Rewind();
            }
        _cycle = cycle;
        t = Eased(IsPingPong && cycle % 2 == 1 ? 1 - t : t);
        if (Steps != null) Steps.PlayTo(t * Length);
        else Apply?.Invoke(this, t);
    }

    /// <summary>Resets it for a new cycle of its sequence.</summary>
    public void Rewind()
    {
        if (!_begun) return;
        Seek(0);
        Steps?.Rewind();
        _ended = false;
    }

    private float Eased(float t) => Curve?.At(t) ?? Ease.At(t);

    public static void Call(Action? action)
    {
        if (action == null) return;
        try { action(); }
        catch (Exception error) { Log.Exception(error); }
    }

    public void Clear()
    {
        Target = Owner = null;
        Extra = More = null;
        Begin = null;
        Apply = null;
        Steps = null;
        Length = Delay = 0;
        Loops = 1;
        IsPingPong = IsPaused = false;
        Ease = Ease.Linear;
        Curve = null;
        Done = null;
        _begun = _ended = _stepping = _stopped = false;
        _cycle = 0;
    }
}
