namespace Vorna.Engine;

/// <summary>
/// Plays animations on a skeleton, on numbered tracks: a higher track wins over a lower one where both have keys.
/// Bones and slots that nothing moves keep what was set by hand; what an animation has let go of returns to rest.
/// </summary>
public sealed class SkeletonPlayer(Skeleton skeleton)
{
    private readonly List<TrackEntry?> _tracks = [];
    private readonly List<SkeletonBlend?> _blends = [];
    private readonly SkeletonPose _pose = new(skeleton);
    private readonly List<Notice> _notices = [];
    private bool _telling;

    public Skeleton Skeleton { get; } = skeleton;
    public float TimeScale { get; set; } = 1;
    /// <summary>Something has changed since the pose was last written.</summary>
    public bool Stale { get; private set; } = true;
    public bool IsPlaying => _tracks.Exists(t => t != null);

    public event Action<TrackEntry>? Started;
    /// <summary>Another animation took over before its end; told before <see cref="Ended"/>.</summary>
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

    /// <summary>
    /// Plays an animation now, instead of what the track plays and what waits there. Null when there is none of that name.
    /// </summary>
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
        Tell();
        return entry;
    }

    /// <summary>
    /// Plays an animation after the last one of the track, so many seconds after that one's start; with 0 when its present
    /// cycle ends, also of a loop.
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

    /// <summary>Tells an event as if the track's animation had called it.</summary>
    public void Fire(int track, string eventName)
    {
        if (Current(track) is not { } entry) return;
        _notices.Add(new(NoticeKind.Fired, entry, new SkeletonEvent(0, eventName)));
        Tell();
    }

    public void Clear(int track)
    {
        if (Current(track) is not { } old) return;
        old.Removed = true;
        _tracks[track] = null;
        Stale = true;
        _notices.Add(new(NoticeKind.Ended, old));
        Tell();
    }

    public void Clear()
    {
        for (int i = 0; i < _tracks.Count; i++) Clear(i);
    }

    /// <summary>Lets time pass, writes the pose, then tells what happened on the way. By 0 it brings the pose up to date.</summary>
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
        Tell();
    }

    /// <summary>Writes the pose of this moment onto the skeleton.</summary>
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
            // What was never seen leaves nothing to blend from.
            if (!old.Shown && old.BlendTime == 0) entry.BlendTime = 0;
            else (_blends[entry.Track] ??= new(Skeleton)).Take(_pose);
        }
        else entry.BlendTime = 0;
        _tracks[entry.Track] = entry;
        Stale = true;
        _notices.Add(new(NoticeKind.Started, entry));
    }

    /// <summary>Notes the events and cycle ends since the last time, in order.</summary>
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

    private void Tell()
    {
        // A handler that plays something else adds to the end of the list and is served by the call that is under way.
        if (_telling) return;
        _telling = true;
        for (int i = 0; i < _notices.Count; i++)
        {
            var notice = _notices[i];
            if (notice.Entry.Removed && notice.Kind is NoticeKind.Completed or NoticeKind.Fired) continue;
            try { Tell(notice); }
            catch (Exception error) { Log.Exception(error); }
        }
        _notices.Clear();
        _telling = false;
    }

    private void Tell(Notice notice)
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
        entry.Tell(notice);
    }

    private SkeletonAnimation? Animation(string? name)
    {
        var animation = Skeleton.Data.FindAnimation(name);
        if (animation == null && !string.IsNullOrEmpty(name)) Log.Missing($"animation '{name}' of {Skeleton.Data.Name}");
        return animation;
    }
}
