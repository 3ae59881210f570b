namespace Vorna.Engine;

/// <summary>An operation that a clip calls on the player's object when its time has come, with a text or a number.</summary>
public readonly record struct ClipEvent(float Time, string Operation, string Text = "");

/// <summary>A stored movement: what changes over time on an object and below it, and which operations are called meanwhile.</summary>
public sealed class Clip(string name, float length, bool loops, IReadOnlyList<ClipTrack> tracks, IEnumerable<ClipEvent> events)
{
    private readonly List<ClipEvent> _events = [.. events.OrderBy(e => e.Time)];

    public string Name => name;

    /// <summary>In seconds.</summary>
    public float Length => length;
    public bool Loops => loops;
    public IReadOnlyList<ClipTrack> Tracks => tracks;

    /// <summary>In order of time.</summary>
    public IReadOnlyList<ClipEvent> Events => _events;

    /// <summary>Adds an event for all who play this clip; take a <see cref="Copy"/> first when only one is meant.</summary>
    public void Add(ClipEvent added)
    {
        int index = _events.FindIndex(e => e.Time > added.Time);
        _events.Insert(index < 0 ? _events.Count : index, added);
    }

    public Clip Copy() => new(name, length, loops, tracks, _events);

    public override string ToString() => name;
}
