namespace Vorna.Engine;

/// <summary>What a timeline's values mean. All are relative to the pose at rest.</summary>
public enum TimelineKind : byte
{
    /// <summary>Degrees, counterclockwise, added to a bone's turn.</summary>
    Turn,
    /// <summary>x, y added to a bone's place.</summary>
    Move,
    /// <summary>x, y that multiply a bone's size.</summary>
    Scale,
    /// <summary>Red, green, blue, alpha that multiply a slot's colour.</summary>
    Color,
}

/// <summary>The keys of one property of one bone or slot. Before the first and after the last key the value rests.</summary>
public sealed class Timeline
{
    readonly float[] times, values;
    readonly Easing[] easings;

    /// <param name="target">Index of the bone or slot.</param>
    /// <param name="easings">One for each key; it leads to the next.</param>
    public Timeline(TimelineKind kind, int target, float[] times, float[] values, Easing[] easings)
    {
        (Kind, Target, this.times, this.values, this.easings) = (kind, target, times, values, easings);
        if (times.Length == 0 || values.Length != times.Length * Width(kind) || easings.Length != times.Length)
            throw new ArgumentException("A timeline needs keys, each with a time, its values and an easing.");
    }

    public TimelineKind Kind { get; }
    public int Target { get; }
    public IReadOnlyList<float> Times => times;
    public IReadOnlyList<float> Values => values;
    public IReadOnlyList<Easing> Easings => easings;

    /// <summary>How many values a key has.</summary>
    public static int Width(TimelineKind kind) => kind switch { TimelineKind.Turn => 1, TimelineKind.Color => 4, _ => 2 };

    public void Sample(float time, Span<float> result)
    {
        int width = result.Length, key = 0;
        while (key < times.Length && times[key] <= time) key++;
        if (key == 0) { values.AsSpan(0, width).CopyTo(result); return; }
        if (key == times.Length) { values.AsSpan(values.Length - width).CopyTo(result); return; }
        float from = times[key - 1], part = easings[key - 1].At((time - from) / (times[key] - from));
        for (int i = 0; i < width; i++)
        {
            float a = values[(key - 1) * width + i], b = values[key * width + i];
            result[i] = a + (b - a) * part;
        }
    }
}
