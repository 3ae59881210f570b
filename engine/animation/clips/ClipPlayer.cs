namespace Vorna.Engine;

/// <summary>Plays single clips by name on its object. When one has ended, its last pose stays.</summary>
public sealed class ClipPlayer : Component
{
    private readonly Dictionary<string, Clip> _added = [];
    private ClipRun? _run;
    private long _playedFor;
    private bool _plays;

    [Wired] public List<Clip> Clips { get; set; } = [];

    /// <summary>Plays the first clip whenever it becomes active.</summary>
    [Wired] public bool PlaysAtOnce { get; set; }

    /// <summary>0 pauses it.</summary>
    [Wired] public float Speed { get; set; } = 1;

    public bool IsPlaying => _plays && !_run!.HasEnded;

    public bool IsPlayingClip(string name) => IsPlaying && _run!.Clip == this[name];

    /// <summary>The clip of that name, or null.</summary>
    public Clip? this[string name] => _added.GetValueOrDefault(name) ?? Clips.Find(clip => clip.Name == name);

    /// <summary>In seconds; 0 for an unknown clip.</summary>
    public float Length(string name) => this[name]?.Length ?? 0;

    /// <summary>Adds a clip, optionally under another name.</summary>
    public void Add(Clip clip, string? name = null) => _added[name ?? clip.Name] = clip;

    /// <summary>Plays a clip from the start, even if it is already running. Routines can wait for the result.</summary>
    public ClipPlay Play(string name)
    {
        if (!IsActive) return default;
        if (this[name] is not { } clip)
        {
            Log.Missing($"clip '{name}' of {this}");
            return default;
        }
        _plays = true;
        _playedFor = Picture.Number;
        return Run.Play(clip, restoreOthers: false);
    }

    /// <summary>Applies a clip's pose at the given time, without playing it or raising events.</summary>
    public void Sample(string name, float time)
    {
        if (this[name] is { } clip) Run.Sample(clip, time);
    }

    /// <summary>Stops, and shows the clip's first pose.</summary>
    public void Rewind(string name)
    {
        Stop();
        Sample(name, 0);
    }

    /// <summary>Keeps the current pose.</summary>
    public void Stop()
    {
        _run?.Stop();
        _plays = false;
    }

    private ClipRun Run => _run ??= new ClipRun(GameObject);

    protected internal override void OnEnabled()
    {
        if (PlaysAtOnce && !_plays && Clips.Count > 0) Play(Clips[0].Name);
    }

    protected internal override void OnDisabled() => Stop();

    protected internal override void OnAnimate()
    {
        if (_plays) _run!.Advance(_playedFor == Picture.Number ? 0 : Clock.Delta * Speed);
    }
}
