/*
 * Runs timers on game time by scanning a list. CreateTimer arms a Timer through Change, which puts
 * it in its owner's list; Run then picks the earliest due timer, fires it and scans again until
 * none is left for this frame. Timers list and unlist themselves, so a callback may create, change
 * or dispose timers between two scans.
 */
namespace Vorna.Engine;

/// <summary>Game-time timers for streams. They fire in order of due time, each at most once per frame.</summary>
public sealed class GameTime : TimeProvider
{
    private readonly List<Timer> _timers = [];
    private long _made;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override long GetTimestamp() => (long)(Clock.Time * TimeSpan.TicksPerSecond);
    public override DateTimeOffset GetUtcNow() => Clock.UtcNow;
    public override TimeZoneInfo LocalTimeZone => Clock.Zone;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, callback, state, _made++);
        timer.Change(dueTime, period);
        return timer;
    }

    internal void Run()
    {
        long frame = Clock.Frame;
        while (true)
        {
            Timer? next = null;
            foreach (var timer in _timers)
                if (timer.Due <= Clock.Time + 1e-6 && timer.FiredIn != frame && (next == null || timer.CompareTo(next) < 0)) next = timer;
            if (next == null) return;
            // Marked before the call, so that a callback rearming its timer with no delay can't
            // keep this loop going.
            next.FiredIn = frame;
            next.Fire();
        }
    }

    internal void Clear() => _timers.Clear();

    private sealed class Timer(GameTime owner, TimerCallback callback, object? state, long number) : ITimer
    {
        private double _period;
        public double Due { get; private set; }
        public long FiredIn { get; set; } = -1;

        public int CompareTo(Timer other) => Due != other.Due ? Due.CompareTo(other.Due) : number.CompareTo(other.Number);
        private long Number => number;

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            // Removing first keeps a timer from being listed twice; an infinite due time leaves it
            // unlisted.
            owner._timers.Remove(this);
            if (dueTime == Timeout.InfiniteTimeSpan) return true;
            _period = period > TimeSpan.Zero ? period.TotalSeconds : 0;
            Due = Clock.Time + dueTime.TotalSeconds;
            owner._timers.Add(this);
            return true;
        }

        public void Fire()
        {
            // Counts from the old due time, so lateness doesn't add up: due at 1.0 with period 0.5
            // and fired at 1.01, it is next due at 1.5.
            if (_period > 0) Due += _period;
            else owner._timers.Remove(this);
            try { callback(state); }
            catch (Exception error) { Log.Exception(error); }
        }

        public void Dispose() => owner._timers.Remove(this);
        public ValueTask DisposeAsync() { Dispose(); return default; }
    }
}
