namespace Vorna.Engine;

/// <summary>
/// Plays animations on numbered tracks; a higher track overrides a lower one where both have keys. Bones and slots without keys keep
/// the values set from code, and those that are no longer animated return to the setup pose.
/// </summary>
public sealed class SkeletonPlayer(Skeleton skeleton)
{
    private readonly List<TrackEntry?> _tracks = [];
    private readonly List<SkeletonBlend?> _blends = [];
    private readonly SkeletonPose _pose = new(skeleton);
    private readonly List<Notice> _notices = [];
    private bool _isDispatching;

    public Skeleton Skeleton { get; } = skeleton;
    public float TimeScale { get; set; } = 1;
    /// <summary>Something has changed since the pose was last written.</summary>
    public bool Stale { get; private set; } = true;
    public bool IsPlaying => _tracks.Exists(t => t != null);

    public event Action<TrackEntry>? Started;
    /// <summary>Another animation replaced it before its end; raised before <see cref="Ended"/>.</summary>
    public event Action<TrackEntry>? Interrupted;
    public event Action<TrackEntry>? Ended;
    /// <summary>At the end of each cycle, but not when another animation takes over before.</summary>
    public event Action<TrackEntry>? Completed;
    public event Action<TrackEntry, SkeletonEvent>? Fired;

    public void ClearHandlers()
    {
        (Started, Interrupted, Ended, Completed) = (null, null, null, null);
        Fired = null;
    }

    public TrackEntry? Current(int track) => track >= 0 && track < _tracks.Count ? _tracks[track] : null;

    /// <summary>Replaces the track's current and queued animations. Returns null if there is no animation of that name.</summary>
    public TrackEntry? Set(int track, string? name, bool loop)
    {
        if (track < 0 || Animation(name) is not { } animation) return null;
        var entry = new TrackEntry(this, track, animation, loop, Skeleton.Data.BlendTime);
        while (_tracks.Count <= track) { _tracks.Add(null); _blends.Add(null); }
        if (_tracks[track] is { } old)
        {
            old.Removed = true;
            _notices.Add(new(NoticeKind.Interrupted, old));
        }
        Begin(entry);
        Dispatch();
        return entry;
    }

    /// <summary>
    /// Queues an animation to start the given delay after the start of the track's last one. With a delay of 0 it starts when that
    /// one's current cycle ends, even if it loops.
    /// </summary>
    public TrackEntry? Add(int track, string? name, bool loop, float delay = 0)
    {
        if (Current(track) is not { } last) return Set(track, name, loop);
        if (Animation(name) is not { } animation) return null;
        while (last.Next != null) last = last.Next;
        return last.Next = new TrackEntry(this, track, animation, loop, Skeleton.Data.BlendTime)
        {
            StartsAt = delay > 0
            ? delay
            : last.CycleEnd
        };
    }

    /// <summary>Raises an event as if it came from the track's animation.</summary>
    public void Fire(int track, string eventName)
    {
        if (Current(track) is not { } entry) return;
        _notices.Add(new(NoticeKind.Fired, entry, new SkeletonEvent(0, eventName)));
        Dispatch();
    }

    public void Clear(int track)
    {
        if (Current(track) is not { } old) return;
        old.Removed = true;
        _tracks[track] = null;
        Stale = true;
        _notices.Add(new(NoticeKind.Ended, old));
        Dispatch();
    }

    public void Clear()
    {
        for (int i = 0; i < _tracks.Count; i++) Clear(i);
    }

    /// <summary>Advances time, applies the pose, then raises the events. Passing 0 just updates the pose.</summary>
    public void Advance(float seconds)
    {
        seconds *= TimeScale;
        for (int i = 0; i < _tracks.Count; i++)
        {
            float left = seconds;
            while (_tracks[i] is { } entry)
            {
                float step = left * entry.TimeScale;
                if (entry.Next is { } next && entry.Time + step >= next.StartsAt)
                {
                    float used = MathF.Max(next.StartsAt - entry.Time, 0);
                    entry.StepTo(MathF.Max(next.StartsAt, entry.Time));
                    Collect(entry);
                    if (entry.TimeScale > 0) left = MathF.Max(left - used / entry.TimeScale, 0);
                    Begin(next);
                    continue;
                }
                entry.StepTo(entry.Time + step);
                entry.Age += left;
                Collect(entry);
                break;
            }
        }
        Apply();
        Dispatch();
    }

    /// <summary>Applies the current pose to the skeleton.</summary>
    public void Apply()
    {
        Stale = false;
        _pose.Release();
        for (int i = 0; i < _tracks.Count; i++)
        {
            if (_tracks[i] is not { } entry) continue;
            _pose.Write(entry.Animation, entry.AnimationTime);
            entry.Shown = true;
            if (entry.Age < entry.BlendTime) _blends[i]?.Mix(_pose, entry.Age / entry.BlendTime);
        }
        Skeleton.Pose();
    }

    internal void MarkStale() => Stale = true;

    private void Begin(TrackEntry entry)
    {
        if (_tracks[entry.Track] is { } old)
        {
            _notices.Add(new(NoticeKind.Ended, old));
            // An animation that was never shown has no pose to blend from.
            if (!old.Shown && old.BlendTime == 0) entry.BlendTime = 0;
            else (_blends[entry.Track] ??= new(Skeleton)).Take(_pose);
        }
        else entry.BlendTime = 0;
        _tracks[entry.Track] = entry;
        Stale = true;
        _notices.Add(new(NoticeKind.Started, entry));
    }

    /// <summary>Queues the events and cycle ends since the last call, in order.</summary>
    private void Collect(TrackEntry entry)
    {
        float length = entry.Animation.Length, from = entry.Notified, to = entry.Time;
        if (to <= from) return;
        entry.Notified = to;
        bool loops = entry.Loop && length > 0;
        int first = loops ? (int)(MathF.Max(from, 0) / length) : 0, last = loops ? (int)(to / length) : 0;
        for (int cycle = first; cycle <= last; cycle++)
        {
            float start = cycle * length;
            foreach (var e in entry.Animation.Events)
                if (start + e.Time > from && start + e.Time <= to) _notices.Add(new(NoticeKind.Fired, entry, e));
            if (start + length > from && start + length <= to) _notices.Add(new(NoticeKind.Completed, entry));
        }
    }

    private void Dispatch()
    {
        // If a handler starts another animation, its notices are appended and raised by the call in progress.
        if (_isDispatching) return;
        _isDispatching = true;
        for (int i = 0; i < _notices.Count; i++)
        {
            var notice = _notices[i];
            if (notice.Entry.Removed && notice.Kind is NoticeKind.Completed or NoticeKind.Fired)
                continue;
            try { Dispatch(notice); }
            catch (Exception error) { Log.Exception(error); }
        }
        _notices.Clear();
        _isDispatching = false;
    }

    private void Dispatch(Notice notice)
    {
        var entry = notice.Entry;
        switch (notice.Kind)
        {
            case NoticeKind.Started: Started?.Invoke(entry); break;
            case NoticeKind.Interrupted: Interrupted?.Invoke(entry); break;
            case NoticeKind.Ended: Ended?.Invoke(entry); break;
            case NoticeKind.Completed: Completed?.Invoke(entry); break;
            case NoticeKind.Fired: Fired?.Invoke(entry, notice.Event); break;
        }
        entry.Raise(notice);
    }

    private SkeletonAnimation? Animation(string? name)
    {
        var animation = Skeleton.Data.FindAnimation(name);
        if (animation == null && !string.IsNullOrEmpty(name)) Log.Missing($"animation '{name}' of {Skeleton.Data.Name}");
        return animation;
    }
}
