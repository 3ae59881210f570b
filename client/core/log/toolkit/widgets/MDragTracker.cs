using System.Numerics;
using Vorna.Engine;

namespace VUdozid;

/// <summary>Follows a press that begins in an area of the interface, until it is released.</summary>
internal sealed class MDragTracker
{
    private const float DragLength = 10;

    private Vector2 _deltaDrag;
    private bool _isPressed;

    /// <summary>The press has moved too far for a click.</summary>
    public bool isDrag { get; private set; }

    /// <summary>Call it in each pass, inside the area.</summary>
    /// <returns>How far the press has moved in this pass.</returns>
    public Vector2 Follow()
    {
        switch (Gui.Event)
        {
            case GuiEvent.MouseDown:
                (_isPressed, _deltaDrag) = (Gui.HasPointer, default);
                break;
            case GuiEvent.MouseDrag when _isPressed:
                _deltaDrag += Gui.MouseDelta;
                isDrag |= _deltaDrag.Length() > DragLength;
                return Gui.MouseDelta;
            case GuiEvent.MouseUp or GuiEvent.Ignore:
                _isPressed = isDrag = false;
                break;
        }
        return default;
    }
}
