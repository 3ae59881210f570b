/*
 * Runs iterators that yield waits as routines. Step resumes the innermost iterator until it yields
 * a wait that must be waited for, and IsDue tells when that wait is over. Nested iterators sit on
 * a stack, so an outer one goes on only once the inner one has finished. End disposes them all,
 * resumes the routines waiting for this one and reports to Routines.
 */
namespace Vorna.Engine;

/// <summary>A handle on a routine, safe to use after the routine has ended.</summary>
public readonly struct Routine
{
    private readonly RoutineRun? _run;
    private readonly int _generation;

    internal Routine(RoutineRun run) => (_run, _generation) = (run, run.Generation);

    /// <summary>
    /// A handle matches only the generation it was made for: one made at generation 1 counts as
    /// done once End has raised the run to 2. A default handle is done too.
    /// </summary>
    internal RoutineRun? Run => _run != null && _run.Generation == _generation ? _run : null;
    public bool IsDone => Run == null;
    public void Stop() => Run?.Stop();
}

internal sealed class RoutineRun
{
    private readonly Stack<IEnumerator<Wait>> _steps = new();
    private readonly List<Routine> _waiters = [];
    private Wait _wait;
    private double _due;
    private long _since;
    private bool _stepping, _stopped;

    public int Generation { get; private set; } = 1;
    public Component? Owner { get; private set; }

    public void Start(Component? owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        _stopped = false;
        _steps.Push(steps);
    }

    public bool WaitsForEndOfFrame => _wait.Kind == Wait.Kinds.EndOfFrame && !_stepping;

    /// <summary>
    /// The frame check comes first, so even a wait of zero seconds lasts until the next frame, and
    /// an Until condition isn't evaluated in the frame that yielded it.
    /// </summary>
    public bool IsDue => !_stepping && _wait.Kind switch
    {
        Wait.Kinds.Frame => Clock.Frame > _since,
        Wait.Kinds.Seconds => Clock.Frame > _since && Clock.Time >= _due,
        Wait.Kinds.RealSeconds => Clock.Frame > _since && Clock.RealTime >= _due,
        Wait.Kinds.EndOfFrame => false,
        Wait.Kinds.Until => Clock.Frame > _since && Test(),
        Wait.Kinds.For => Test(),
        Wait.Kinds.Routine => _wait.Other.IsDone,
        _ => true
    };

    /// <summary>Evaluates the wait's condition. An exception counts as true, so that the routine doesn't hang.</summary>
    private bool Test()
    {
        try { return _wait.Target is Func<bool> condition ? condition() : ((IWaitable)_wait.Target!).IsDone; }
        catch (Exception error) { Log.Exception(error); return true; }
    }

    /// <summary>Runs until the next wait that isn't already satisfied.</summary>
    public void Step()
    {
        _stepping = true;
        while (!_stopped && _steps.Count > 0)
        {
            bool more;
            try { more = _steps.Peek().MoveNext(); }
            catch (Exception error)
            {
                Log.Exception(error);
                // An exception in an inner iterator ends the whole routine; the outer ones can't
                // catch it, but are still disposed.
                break;
            }
            if (!more) { Leave(_steps.Pop()); continue; }
            // The iterator stopped its own routine during MoveNext, so the wait it yielded is
            // dropped.
            if (_stopped) break;
            _wait = _steps.Peek().Current;
            if (_wait.Kind == Wait.Kinds.Inner)
            {
                _steps.Push((IEnumerator<Wait>)_wait.Target!);
                continue;
            }
            if (_wait.Kind == Wait.Kinds.For && Test()) continue;
            if (_wait.Kind == Wait.Kinds.Routine)
            {
                if (_wait.Other.Run is not { } other) continue;
                // Kept as a handle, which goes stale if this routine ends before the other.
                other._waiters.Add(new Routine(this));
            }
            _since = Clock.Frame;
            // The small allowance keeps rounding in the summed clock from delaying the routine by
            // a frame.
            _due = (_wait.Kind == Wait.Kinds.RealSeconds ? Clock.RealTime : Clock.Time) + _wait.Time - 1e-6;
            _stepping = false;
            return;
        }
        _stepping = false;
        End();
    }

    /// <summary>If the routine is in the middle of a step, that step finishes first.</summary>
    public void Stop()
    {
        _stopped = true;
        if (!_stepping) End();
    }

    private void End()
    {
        // Raised before anything is disposed, so that a finally block calling Stop through an old
        // handle does nothing, and waiters already see this routine as done.
        Generation++;
        _stopped = true;
        while (_steps.Count > 0) Leave(_steps.Pop());
        foreach (var waiter in _waiters) Routines.Resume(waiter);
        _waiters.Clear();
        _wait = default;
        Routines.Ended(this);
        Owner = null;
    }

    private static void Leave(IEnumerator<Wait> steps)
    {
        try { steps.Dispose(); }
        catch (Exception error) { Log.Exception(error); }
    }
}
