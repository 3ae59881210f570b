namespace Vorna.Engine;

/// <summary>A method that a clip calls on the player's object at a given time, with the argument that suits it.</summary>
public readonly record struct ClipEvent(float Time, string Operation, params object?[] Arguments);

/// <summary>A keyframe animation of an object and its descendants, with the events that it raises.</summary>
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

    /// <summary>Adds an event for every player of this clip; use a <see cref="Copy"/> to affect only one.</summary>
    public void Add(ClipEvent added)
    {
        int index = _events.FindIndex(e => e.Time > added.Time);
        _events.Insert(index < 0 ? _events.Count : index, added);
    }

    public Clip Copy() => new(name, length, loops, tracks, _events);

    public override string ToString() => name;
}
