namespace Vorna.Engine;

/// <summary>What a pass of <see cref="Gui"/> is about. Press, drag and release each get a frame, and so a pass, of their own.</summary>
public enum GuiEvent
{
    /// <summary>The pointer did nothing.</summary>
    Repaint,
    MouseDown,
    MouseDrag,
    MouseUp,
    ScrollWheel,
    /// <summary>The pointer did something, but a modal window in front has taken it.</summary>
    Ignore,
}
