namespace Vorna.Engine;

/// <summary>When a slot shows which attachment; null shows nothing.</summary>
public sealed class AttachmentTimeline(int slot, float[] times, string?[] names)
{
    public int Slot { get; } = slot;
    public IReadOnlyList<float> Times => times;
    public IReadOnlyList<string?> Names => names;

    /// <summary>Returns false before the first key; the slot then keeps its setup attachment.</summary>
    public bool TrySample(float time, out string? name)
    {
        int key = times.Length - 1;
        while (key >= 0 && times[key] > time) key--;
        name = key < 0 ? null : names[key];
        return key >= 0;
    }
}
