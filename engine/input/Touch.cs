using System.Numerics;

namespace Vorna.Engine;

public enum TouchPhase { Began, Moved, Still, Ended }

/// <summary>A finger (or the mouse, finger 0) on the picture, in units of the screen.</summary>
public sealed class Touch(int finger, Vector2 position)
{
    public int Finger => finger;
    public TouchPhase Phase { get; internal set; } = TouchPhase.Began;
    public Vector2 Position { get; internal set; } = position;
    /// <summary>How far it moved since the last frame.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 Start { get; } = position;
    /// <summary>It went down on something of the interface.</summary>
    public bool BeganOnInterface { get; internal set; }
}
