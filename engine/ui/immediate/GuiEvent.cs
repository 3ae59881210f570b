namespace Vorna.Engine;

/// <summary>
/// The pointer event of a <see cref="Gui"/> pass. Press, drag and release each get their own frame, and so their own pass.
/// </summary>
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
