namespace Vorna.Engine;

/// <summary>A value over a particle's life: straight lines between keys in order of time.</summary>
public sealed class LifeCurve(params (float Time, float Value)[] keys)
{
    public float At(float time)
    {
        int next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value;
        if (next == keys.Length) return keys[^1].Value;
        var (from, to) = (keys[next - 1], keys[next]);
        return from.Value + (to.Value - from.Value) * (time - from.Time) / (to.Time - from.Time);
    }
}
