namespace Vorna.Engine;

/// <summary>What a timeline's values mean. All are relative to the setup pose.</summary>
public enum TimelineKind : byte
{
    /// <summary>Degrees, counterclockwise, added to a bone's rotation.</summary>
    Turn,
    /// <summary>x, y added to a bone's position.</summary>
    Move,
    /// <summary>x, y that multiply a bone's scale.</summary>
    Scale,
    /// <summary>Red, green, blue, alpha that multiply a slot's colour.</summary>
    Color,
}

/// <summary>The keys of one property of one bone or slot. Before the first and after the last key the value is constant.</summary>
public sealed class Timeline
{
    private readonly float[] _times, _values;
    private readonly KeyEase[] _easings;

    /// <param name="target">Index of the bone or slot.</param>
    /// <param name="easings">One for each key; it leads to the next.</param>
    public Timeline(TimelineKind kind, int target, float[] times, float[] values, KeyEase[] easings)
    {
        (Kind, Target, _times, _values, _easings) = (kind, target, times, values, easings);
        if (times.Length == 0 || values.Length != times.Length * Width(kind) || easings.Length != times.Length)
            throw new ArgumentException("A timeline needs keys, each with a time, its values and an easing.");
    }

    public TimelineKind Kind { get; }
    public int Target { get; }
    public IReadOnlyList<float> Times => _times;
    public IReadOnlyList<float> Values => _values;
    public IReadOnlyList<KeyEase> Easings => _easings;

    /// <summary>How many values a key has.</summary>
    public static int Width(TimelineKind kind) => kind switch { TimelineKind.Turn => 1, TimelineKind.Color => 4, _ => 2 };

    public void Sample(float time, Span<float> result)
    {
        int width = result.Length, key = 0;
        while (key < _times.Length && _times[key] <= time) key++;
        if (key == 0) { _values.AsSpan(0, width).CopyTo(result); return; }
        if (key == _times.Length) { _values.AsSpan(_values.Length - width).CopyTo(result); return; }
        float from = _times[key - 1], part = _easings[key - 1].At((time - from) / (_times[key] - from));
        for (int i = 0; i < width; i++)
        {
            float a = _values[(key - 1) * width + i], b = _values[key * width + i];
            result[i] = a + (b - a) * part;
        }
    }
}
