using System.Numerics;

namespace Vorna.Engine;

// The state of the current pass: the area being drawn and the pointer.
public static partial class Gui
{
    private static GuiControl? _area;

    /// <summary>The pointer event of this pass, as seen by a control in the current area.</summary>
    public static GuiEvent Event
    {
        get
        {
            var kind = FirstTouch?.Phase switch
            {
                TouchPhase.Began => GuiEvent.MouseDown,
                TouchPhase.Moved => GuiEvent.MouseDrag,
                TouchPhase.Ended => GuiEvent.MouseUp,
                _ => Input.Wheel != 0 ? GuiEvent.ScrollWheel : GuiEvent.Repaint,
            };
            return kind != GuiEvent.Repaint && IsBehindModalWindow() ? GuiEvent.Ignore : kind;
        }
    }

    /// <summary>The pointer is on something in this area, with nothing else in front of it.</summary>
    public static bool HasPointer => ControlsAbove(UnderPointer()).Contains(CurrentArea);

    /// <summary>The pointer's position, in this area's coordinates.</summary>
    public static Vector2 MousePosition
    {
        get
        {
            var area = CurrentArea.Rect;
            var local = area.ScreenToLocal(Input.Pointer);
            return new(local.X - area.Rect.X, area.Rect.Top - local.Y);
        }
    }

    /// <summary>How far the pressed pointer has moved right and down since the last pass.</summary>
    public static Vector2 MouseDelta => FirstTouch is { Delta: var delta } ? new Vector2(delta.X, -delta.Y) / Scale : default;

    /// <summary>Screen units per unit of this panel. A panel sets it at the start of its pass, and it persists.</summary>
    public static float Scale
    {
        get => Root.Transform.LocalScale.X;
        set => (Root.Transform.LocalScale, Root.Rect.Size) = (new(value, value, 1), Screen.SafeArea.Size / value);
    }

    private static Touch? FirstTouch => Input.Touches is [var first, ..] ? first : null;
    private static GuiControl CurrentArea => _area ?? throw new InvalidOperationException("Controls can be drawn only inside OnGUI.");
    private static GuiControl Root => ControlsAbove(CurrentArea.GameObject).Last();

    /// <summary>A unique id for a control that takes no keyboard input. It is the same in every pass.</summary>
    public static int ControlId() => Control("Passive", default).Id;

    internal static void Pass(GuiControl area, Action content)
    {
        var outer = _area;
        _area = area;
        try { content(); }
        finally
        {
            _area = outer;
            area.EndPass();
        }
    }

    private static GuiControl Control(string name, Rect place) => CurrentArea.Child(name, place);

    private static GameObject? UnderPointer() => Pointer.ElementsAt(Input.Pointer).FirstOrDefault();

    // A modal window covers the whole screen, so the front one is always under the pointer.
    private static bool IsBehindModalWindow() =>
        ControlsAbove(UnderPointer()).FirstOrDefault(control => control.IsModal) is { } window
        && !ControlsAbove(CurrentArea.GameObject).Contains(window);

    private static IEnumerable<GuiControl> ControlsAbove(GameObject? start)
    {
        for (var at = start?.Transform; at != null; at = at.Parent)
            if (at.GameObject.Get<GuiControl>() is { } control) yield return control;
    }
}
