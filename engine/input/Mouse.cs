using System.Numerics;

namespace Vorna.Engine;

public enum MouseButton { Left, Right, Middle }

/// <summary>The buttons and axes of the mouse. The left button is also finger 0 of <see cref="Input.Touches"/>.</summary>
public static class Mouse
{
    public const string AxisX = "Mouse X", AxisY = "Mouse Y", ScrollWheel = "Mouse ScrollWheel";
    /// <summary>What the axes report for one unit of the screen, and for one notch of the wheel.</summary>
    private const float AxisPerUnit = 0.05f, AxisPerNotch = 0.1f;

    private static readonly HashSet<MouseButton> Held = [], HeldBefore = [];
    private static readonly Queue<(MouseButton Button, bool IsDown)> Waiting = [];
    private static Vector2? _position;

    /// <summary>The axes "Mouse X" and "Mouse Y": how far it has moved since the last frame, with y up.</summary>
    public static Vector2 Movement { get; private set; }

    public static bool IsHeld(MouseButton button) => Held.Contains(button);
    public static bool IsPressed(MouseButton button) => Held.Contains(button) && !HeldBefore.Contains(button);
    public static bool IsReleased(MouseButton button) => !Held.Contains(button) && HeldBefore.Contains(button);

    public static float Axis(string name) => name switch
    {
        AxisX => Movement.X,
        AxisY => Movement.Y,
        ScrollWheel => Input.Wheel * AxisPerNotch,
        _ => throw new ArgumentException($"The mouse has no axis '{name}'.", nameof(name)),
    };

    /// <summary>For the window and for scripts: a button has gone down or up at that point.</summary>
    public static void Set(MouseButton button, bool isDown, Vector2 at)
    {
        if (button != MouseButton.Left) Waiting.Enqueue((button, isDown));
        else if (isDown) Input.Press(at);
        else Input.Release(at);
    }

    internal static void NextFrame(bool isLeftHeld)
    {
        Movement = (Input.Pointer - (_position ?? Input.Pointer)) * AxisPerUnit;
        _position = Input.Pointer;

        HeldBefore.Clear();
        foreach (var button in Held) HeldBefore.Add(button);
        Hold(MouseButton.Left, isLeftHeld);
        // One change a frame, so that a click shorter than a frame is seen too.
        if (Waiting.TryDequeue(out var change)) Hold(change.Button, change.IsDown);
    }

    private static void Hold(MouseButton button, bool isDown)
    {
        if (isDown) Held.Add(button);
        else Held.Remove(button);
    }

    internal static void Clear()
    {
        Held.Clear();
        HeldBefore.Clear();
        Waiting.Clear();
        (_position, Movement) = (null, default);
    }
}
