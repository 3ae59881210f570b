using System.Globalization;

namespace Vorna.Engine;

/// <summary>A point that a curve goes through.</summary>
/// <param name="Ease">The easing from the previous key to this one.</param>
/// <param name="In">The incoming slope, in value per time; only <see cref="Ease.Smooth"/> uses slopes.</param>
/// <param name="Out">The outgoing slope.</param>
public readonly record struct CurveKey(float Time, float Value, Ease Ease = Ease.Linear, float In = 0, float Out = 0);

/// <summary>A value over time. It is constant before the first key and after the last one.</summary>
public sealed class Curve
{
    private readonly CurveKey[] _keys;

    public Curve(params CurveKey[] keys)
    {
        if (keys.Length == 0) throw new ArgumentException("A curve needs a key.");
        _keys = [.. keys.OrderBy(key => key.Time)];
    }

    /// <summary>From (0, 0) straight to (1, 1).</summary>
    public static Curve Identity { get; } = Of(Ease.Linear);

    public static Curve Of(Ease ease) => new(new CurveKey(0, 0), new CurveKey(1, 1, ease));

    public float Start => _keys[0].Time;
    public float End => _keys[^1].Time;

    public float At(float time)
    {
        if (!(time > _keys[0].Time)) return _keys[0].Value;
        if (time >= _keys[^1].Time) return _keys[^1].Value;
        int next = 1;
        while (_keys[next].Time <= time) next++;
        ref readonly var a = ref _keys[next - 1];
        ref readonly var b = ref _keys[next];
        float span = b.Time - a.Time, t = (time - a.Time) / span, t2 = t * t, t3 = t2 * t;
        if (b.Ease != Ease.Smooth) return a.Value + (b.Value - a.Value) * b.Ease.At(t);
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.Out
            + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.In;
    }

    /// <summary>
    /// Parses comma-separated keys of the form "time value [ease]": "0 0, 0.2 1.1 OutQuad, 0.3 1 Smooth". Smooth may be followed by the
    /// incoming and outgoing slopes. The name of an ease alone gives that curve from 0 to 1.
    /// </summary>
    public static Curve Parse(string text)
    {
        text = text.Trim();
        if (Enum.TryParse<Ease>(text, out var whole) && !char.IsAsciiDigit(text[0]))
            return Of(whole);
        return new Curve([.. text.Split(',').Select(ParseKey)]);
    }

    private static CurveKey ParseKey(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        var ease = Ease.Linear;
        if (words.Length is < 2 or > 5 || (words.Length > 2 && !Enum.TryParse(words[2], out ease)))
            throw new FormatException($"'{text.Trim()}' is not a curve key (time, value, ease).");
        float In = words.Length > 3 ? Number(words[3]) : 0;
        return new CurveKey(Number(words[0]), Number(words[1]), ease, In, words.Length > 4 ? Number(words[4]) : In);
    }

    private static float Number(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw new FormatException($"'{word}' is not a number.");
}
