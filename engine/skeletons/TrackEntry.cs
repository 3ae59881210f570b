namespace Vorna.Engine;

/// <summary>One animation on one track of a <see cref="SkeletonPlayer"/>, from its start until another takes its place.</summary>
public sealed class TrackEntry
{
    private readonly SkeletonPlayer _player;
    private float _time, _blendTime;

    internal TrackEntry(SkeletonPlayer player, int track, SkeletonAnimation animation, bool loop, float blendTime) =>
        (_player, Track, Animation, Loop, _blendTime) = (player, track, animation, loop, blendTime);

    public int Track { get; }
    public SkeletonAnimation Animation { get; }
    public bool Loop { get; set; }
    public float TimeScale { get; set; } = 1;

    /// <summary>Seconds since the start; grows past the length in loops. Setting it skips the events in between.</summary>
    public float Time
    {
        get => _time;
        set
        {
            _time = MathF.Max(value, 0);
            Notified = _time > 0 ? _time : -1;
            _player.MarkStale();
        }
    }

    /// <summary>
    /// Seconds over which it blends in from the previous animation; 0 for a hard cut. Can be set right after starting it.
    /// </summary>
    public float BlendTime
    {
        get => _blendTime;
        set
        {
            _blendTime = value;
            _player.MarkStale();
        }
    }

    /// <summary>The moment within the animation that is shown.</summary>
    public float AnimationTime =>
        _time <= Animation.Length ? _time : Loop && Animation.Length > 0 ? _time % Animation.Length : Animation.Length;

    public event Action<TrackEntry>? Ended;
    /// <summary>At the end of each cycle, but not when another animation takes over before.</summary>
    public event Action<TrackEntry>? Completed;
    public event Action<TrackEntry, SkeletonEvent>? Fired;

    internal TrackEntry? Next;
    /// <summary>The predecessor's time at which this one begins.</summary>
    internal float StartsAt;
    /// <summary>The time up to which events have been raised; starts at -1 so that an event at 0 is included.</summary>
    internal float Notified = -1;
    internal float Age;
    /// <summary>Replaced or cleared by a caller, so its pending events are dropped.</summary>
    internal bool Removed;
    internal bool Shown;

    internal void StepTo(float moment) => _time = moment;

    internal float CycleEnd =>
        Loop && Animation.Length > 0 ? (MathF.Floor(_time / Animation.Length) + 1) * Animation.Length : Animation.Length;

    internal void Raise(Notice notice)
    {
        switch (notice.Kind)
        {
            case NoticeKind.Ended: Ended?.Invoke(this); break;
            case NoticeKind.Completed: Completed?.Invoke(this); break;
            case NoticeKind.Fired: Fired?.Invoke(this, notice.Event); break;
        }
    }
}

enum NoticeKind : byte { Started, Interrupted, Ended, Completed, Fired }

readonly record struct Notice(NoticeKind Kind, TrackEntry Entry, SkeletonEvent Event = default);
