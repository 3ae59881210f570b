/*
 * Plays the parts of a sequence by seeking each tween to the sequence's time minus its own start
 * time. Append and Join build a list sorted by start time; PlayTo then moves forwards or backwards
 * from the time played last, and Rewind prepares the next cycle. The contained tweens no longer
 * run by themselves, so their completion actions are called from here. Release hands them back and
 * empties the timeline for reuse.
 */
namespace Vorna.Engine;

/// <summary>The timeline of a sequence: its tweens and callbacks with their start times.</summary>
internal sealed class TweenSteps
{
    private struct Step
    {
        public double At;
        public TweenRun? Tween;
        public Action? Call;
        public bool Called;   // a callback runs once per cycle, even if an ease swings back over it
    }

    private readonly List<Step> _steps = [];
    /// <summary>
    /// Join places a tween at _lastStart, Append at _end; _at is the time played last and decides
    /// the direction of PlayTo.
    /// </summary>
    private double _lastStart, _end, _at;
    private bool _halted;

    public float Length => (float)_end;

    /// <summary>All of its targets have been destroyed.</summary>
    public bool AreTargetsDestroyed
    {
        get
        {
            bool any = false;
            foreach (var step in _steps)
            {
                // Callbacks, pauses and tweens without target, owner or steps can't be destroyed
                // and don't count. A sequence made only of those gives false and plays on.
                if (step.Tween is not { } tween || (tween.Target == null && tween.Owner == null && tween.Steps == null))
                    continue;
                if (!tween.IsTargetDestroyed) return false;
                any = true;
            }
            return any;
        }
    }

    public void Append(TweenRun tween) => Insert(_end, tween);
    public void Join(TweenRun tween) => Insert(_lastStart, tween);
    public void Append(Action call) => Insert(new Step { At = _end, Call = call });

    public void Append(float seconds)
    {
        _lastStart = _end;
        _end += seconds;
    }

    private void Insert(double at, TweenRun tween)
    {
        if (tween.Loops < 0)
            throw new InvalidOperationException("An endless tween can't be a part of a sequence; let the sequence loop.");
        _lastStart = at;
        _end = Math.Max(_end, at + tween.TotalTime);
        Insert(new Step { At = at, Tween = tween });
    }

    private void Insert(Step step)
    {
        // Steps with equal times stay in the order they were added. After a tween at 0 and a
        // callback at 1, a tween joined at 0 goes between the two.
        int index = _steps.Count;
        while (index > 0 && _steps[index - 1].At > step.At) index--;
        _steps.Insert(index, step);
    }

    public void PlayTo(double time)
    {
        if (time < _at) PlayBackward(time);
        else PlayForward(time);
        _at = time;
    }

    private void PlayForward(double time)
    {
        const double epsilon = 1e-6;
        for (int i = 0; i < _steps.Count && _steps[i].At <= time + epsilon && !_halted; i++)
        {
            var step = _steps[i];
            if (step.Tween is { } tween)
            {
                // A tween that has ended isn't applied again, so it doesn't overwrite what later
                // steps do to the same property.
                if (tween.IsIdle) continue;
                tween.Seek(time - step.At);
                if (!tween.HasEnded) continue;
            }
            if (step.Called) continue;
            // The step is a copy of a struct, so the mark must be written back to the list. It is
            // set before the call, which also covers a callback that plays this timeline again.
            step.Called = true;
            _steps[i] = step;
            TweenRun.Call(step.Tween != null ? step.Tween.Done : step.Call);
        }
    }

    private void PlayBackward(double time)
    {
        // Goes from last to first, so that where several tweens change the same property, the
        // start value of the earliest is applied last.
        for (int i = _steps.Count - 1; i >= 0; i--)
        {
            var step = _steps[i];
            // Tweens that haven't started have no start value to return to, and those that end by
            // this time keep their end state. For one at 1 lasting 2, going back to 2.5 seeks 1.5,
            // and going back to 0.5 seeks 0.
            if (step.Tween is { HasStarted: true, IsTargetDestroyed: false } tween && time < step.At + tween.TotalTime)
                tween.Seek(Math.Max(0, time - step.At));
        }
    }

    /// <summary>Called when the sequence is stopped, possibly by its own callback; skips the remaining steps of this frame.</summary>
    public void Halt()
    {
        _halted = true;
        // Nested sequences have their own flag and would otherwise finish their steps for this
        // frame.
        foreach (var step in _steps) step.Tween?.Steps?.Halt();
    }

    /// <summary>Resets all steps to the start of the first cycle.</summary>
    public void Rewind()
    {
        for (int i = _steps.Count - 1; i >= 0; i--)
        {
            var step = _steps[i];
            if (step.Tween is { IsTargetDestroyed: false } tween) tween.Rewind();
            step.Called = false;
            _steps[i] = step;
        }
        _at = 0;
    }

    /// <summary>Returns the tweens to the pool.</summary>
    public void Release()
    {
        // Releasing a tween that is itself a sequence releases its steps in turn, so the handles
        // of nested tweens end as well.
        foreach (var step in _steps)
            if (step.Tween != null) Tweens.Release(step.Tween);
        _steps.Clear();
        _lastStart = _end = _at = 0;
        _halted = false;
    }
}
