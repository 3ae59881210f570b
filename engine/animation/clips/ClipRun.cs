namespace Vorna.Engine;

/// <summary>
/// The playback shared by <see cref="Animator"/> and <see cref="ClipPlayer"/>: applies poses, and raises each event exactly once and in
/// order.
/// </summary>
internal sealed class ClipRun(GameObject gameObject)
{
    private const double Epsilon = 1e-5;   // frame times don't add up exactly

    private readonly Dictionary<Clip, ClipSlot?[]> _bound = [];
    private readonly List<ClipSlot> _slots = [];
    private double _called;   // events up to here have been called
    private bool _calls;

    /// <summary>Incremented whenever playback starts or stops.</summary>
    public int Plays { get; private set; }
    public Clip? Clip { get; private set; }
    public double Time { get; private set; }

    /// <summary>The clip has played to its end once; a looping clip keeps playing.</summary>
    public bool HasReachedEnd => Clip == null || Time >= Clip.Length - Epsilon && _called >= 0 && !_calls;
    public bool HasEnded => Clip is not { Loops: true } && HasReachedEnd;

    /// <summary>Starts at 0 and applies the first pose immediately, since the frame may be drawn before the next update.</summary>
    public ClipPlay Play(Clip clip, bool restoreOthers)
    {
        var before = restoreOthers && Clip != null ? _bound[Clip] : null;
        var slots = Bind(clip);
        Plays++;
        Clip = clip;
        Time = 0;
        _called = -1;
        int play = Plays;
        if (before != null)
            foreach (var slot in before)
                if (slot != null && Array.IndexOf(slots, slot) < 0) slot.Restore();
        if (play == Plays) Pose(clip, 0);
        return new ClipPlay(this, play);
    }

    public void Stop() => Plays++;

    /// <summary>Advances the clip and returns the time left over after its end.</summary>
    public double Advance(double seconds)
    {
        if (Clip is not { } clip || HasEnded) return seconds;
        double length = clip.Length, left = 0;
        Time += seconds;
        if (!clip.Loops && Time >= length - Epsilon)
        {
            left = Math.Max(0, Time - length);
            Time = length;
        }
        int play = Plays;
        Pose(clip, ClipTime(clip, Time));
        if (play != Plays) return left;
        _calls = true;   // not finished until the last event has been raised
        CallEvents(clip, play);
        _calls = false;
        return left;
    }

    public void Sample(Clip clip, float time)
    {
        Bind(clip);
        Pose(clip, time);
    }

    /// <summary>Undoes what clips have changed.</summary>
    public void Restore()
    {
        foreach (var slot in _slots) slot.Restore();
    }

    private static float ClipTime(Clip clip, double time) => clip.Loops && clip.Length > 0 ? (float)(time % clip.Length) : (float)time;

    private void CallEvents(Clip clip, int play)
    {
        double from = _called, to = Time + Epsilon;
        _called = to;
        double length = clip.Length;
        bool loops = clip.Loops && length > 0;
        long first = loops ? Math.Max(0, (long)(from / length) - 1) : 0, last = loops ? (long)(to / length) : 0;
        for (long round = first; round <= last; round++)
            for (int i = 0; i < clip.Events.Count; i++)
            {
                var e = clip.Events[i];
                double at = round * length + Math.Min(e.Time, length);
                if (at <= from || at > to) continue;
                Operations.Call(gameObject, e.Operation, e.Arguments);
                if (play != Plays) return;   // the handler stopped the clip or started another
            }
    }

    private void Pose(Clip clip, float time)
    {
        var slots = _bound[clip];
        for (int i = 0; i < slots.Length; i++)
            if (slots[i] is { IsTargetDestroyed: false } slot) slot.Write(clip.Tracks[i], time);
    }

    private ClipSlot?[] Bind(Clip clip)
    {
        if (_bound.TryGetValue(clip, out var slots) && !Array.Exists(slots, slot => slot is null or { IsTargetDestroyed: true }))
            return slots;
        _slots.RemoveAll(slot => slot.IsTargetDestroyed);
        slots = [.. clip.Tracks.Select(track => ClipSlot.For(track, gameObject, _slots))];
        for (int i = 0; i < slots.Length; i++)
            if (slots[i] == null) Log.Missing($"'{clip.Tracks[i]}' below {gameObject.Path}, which the clip '{clip}' changes");
        return _bound[clip] = slots;
    }
}
