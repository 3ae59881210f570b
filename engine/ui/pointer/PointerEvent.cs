using System.Numerics;

namespace Vorna.Engine;

/// <summary>The data of a pointer event. One instance is reused for a whole press, so copy any values that you keep.</summary>
public sealed class PointerEvent
{
    /// <summary>On the screen.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>How far it moved since the last frame.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>The position in the world of the camera that shows the target.</summary>
    public Vector3 WorldPosition { get; internal set; }

    /// <summary>The element or collider that was pressed, or lies under the pointer.</summary>
    public GameObject? Target { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>Wheel notches; up is positive.</summary>
    public float Wheel { get; internal set; }
}

public enum PointerKind : byte { Down, Up, Click, BeginDrag, Drag, EndDrag, Enter, Exit, Wheel }

// Each event goes to the nearest object, from the hit one upwards, that has a component with the matching interface.
public interface IPointerDown { void OnPointerDown(PointerEvent e); }
public interface IPointerUp { void OnPointerUp(PointerEvent e); }
public interface IPointerClick { void OnPointerClick(PointerEvent e); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }
public interface IDrag { void OnDrag(PointerEvent e); }
public interface IEndDrag { void OnEndDrag(PointerEvent e); }
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }
public interface IPointerExit { void OnPointerExit(PointerEvent e); }
public interface IWheel { void OnWheel(PointerEvent e); }
