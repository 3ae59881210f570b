using System.Numerics;

namespace Vorna.Engine;

/// <summary>The content of a slot. Its points are relative to the slot's bone.</summary>
public abstract class Attachment(string name)
{
    public string Name { get; } = name;
    /// <summary>The outline or the vertices, in the bone's own space.</summary>
    public abstract ReadOnlySpan<Vector2> Points { get; }
}
