using System.Numerics;

namespace Vorna.Engine;

public enum TouchPhase { Began, Moved, Still, Ended }

/// <summary>A finger, or the mouse as finger 0. Positions are in screen units.</summary>
public sealed class Touch(int finger, Vector2 position)
{
    public int Finger => finger;
    public TouchPhase Phase { get; internal set; } = TouchPhase.Began;
    public Vector2 Position { get; internal set; } = position;
    /// <summary>How far it moved since the last frame.</summary>
    public Vector2 Delta { get; internal set; }
    /// <summary>The touch began on a UI element.</summary>
    public bool BeganOnInterface { get; internal set; }
}
