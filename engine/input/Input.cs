using System.Numerics;

namespace Vorna.Engine;

/// <summary>Touches, keys, wheel and typed text, frame by frame, fed by the window or by a script.</summary>
public static class Input
{
    private enum Act { Press, Move, Release }

    private readonly record struct Event(Act Act, int Finger, Vector2 At);

    private static readonly List<Event> Waiting = [];
    private static readonly List<Touch> List = [];
    private static readonly HashSet<Key> Held = [], Down = [], NextDown = [], Repeated = [], NextRepeated = [];
    private static readonly HashSet<Key> Up = [], NextUp = [];
    private static float _nextWheel;
    private static string _nextTyped = "";

    /// <summary>Began, Moved and Ended are each reported in a separate frame, however quick the touch was.</summary>
    public static IReadOnlyList<Touch> Touches => List;

    /// <summary>Where the mouse is, pressed or not.</summary>
    public static Vector2 Pointer { get; private set; }

    /// <summary>Wheel notches in this frame; up is positive.</summary>
    public static float Wheel { get; private set; }

    /// <summary>What was typed in this frame.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>The input method's unfinished text. It arrives in <see cref="Typed"/> once confirmed.</summary>
    public static string Composed { get; private set; } = "";

    /// <summary>False while the player works in another window.</summary>
    public static bool HasFocus { get; set; } = true;

    /// <summary>While a text field has the focus, <see cref="IsHeld"/> and <see cref="IsPressed"/> return false.</summary>
    public static bool AreKeysCaptured { get; set; }

    private static bool _wereKeysCaptured;   // so that the key that closes a text field doesn't also act as the back key

    /// <summary>Also true in the frame of the release, so that a quick Shift+S isn't seen as a plain S.</summary>
    public static bool IsHeld(Key key) => !AreKeysCaptured && !_wereKeysCaptured && (Held.Contains(key) || Up.Contains(key));
    public static bool IsPressed(Key key) => !AreKeysCaptured && !_wereKeysCaptured && Down.Contains(key);

    /// <summary>For the focused text field; includes key repeats.</summary>
    public static bool IsTyped(Key key) => Repeated.Contains(key);

    public static void Press(Vector2 at, int finger = 0) => Feed(Act.Press, at, finger);
    public static void Move(Vector2 at, int finger = 0) => Feed(Act.Move, at, finger);
    public static void Release(Vector2 at, int finger = 0) => Feed(Act.Release, at, finger);
    public static void Scroll(float turns) => _nextWheel += turns;
    public static void Type(string text) => _nextTyped += text;

    public static void Compose(string text) => Composed = text;

    /// <summary>Also called for key repeats.</summary>
    public static void KeyDown(Key key)
    {
        if (Held.Add(key)) NextDown.Add(key);
        NextRepeated.Add(key);
    }

    public static void KeyUp(Key key)
    {
        if (Held.Remove(key)) NextUp.Add(key);
    }

    private static void Feed(Act act, Vector2 at, int finger)
    {
        if (finger == 0) Pointer = at;
        Waiting.Add(new Event(act, finger, at));
    }

    internal static void NextFrame()
    {
        _wereKeysCaptured = AreKeysCaptured;
        (Wheel, _nextWheel) = (_nextWheel, 0);
        (Typed, _nextTyped) = (_nextTyped, "");
        Take(Down, NextDown);
        Take(Up, NextUp);
        Take(Repeated, NextRepeated);

        List.RemoveAll(touch => touch.Phase == TouchPhase.Ended);
        foreach (var touch in List)
        {
            touch.Phase = TouchPhase.Still;
            touch.Delta = default;
        }
        for (int i = 0; i < Waiting.Count;)
        {
            if (Apply(Waiting[i])) Waiting.RemoveAt(i);
            else i++;
        }
        DeferredFingers.Clear();
        Mouse.NextFrame(isLeftHeld: List.Exists(touch => touch is { Finger: 0, Phase: not TouchPhase.Ended }));
    }

    private static void Take(HashSet<Key> now, HashSet<Key> next)
    {
        now.Clear();
        foreach (var key in next) now.Add(key);
        next.Clear();
    }

    private static readonly HashSet<int> DeferredFingers = [];   // fingers whose next event belongs to a later frame

    private static bool Apply(Event e)
    {
        if (DeferredFingers.Contains(e.Finger)) return false;
        var touch = List.Find(t => t.Finger == e.Finger);
        if (e.Act == Act.Press)
        {
            if (touch != null)
                return touch.Phase != TouchPhase.Ended || !DeferredFingers.Add(e.Finger);
            List.Add(new Touch(e.Finger, e.At));
            DeferredFingers.Add(e.Finger);
            return true;
        }
        if (touch == null) return true;   // the mouse moves without a pressed button
        if (e.Act == Act.Move)
        {
            touch.Delta += e.At - touch.Position;
            touch.Position = e.At;
            if (touch.Delta != default) touch.Phase = TouchPhase.Moved;
            return true;
        }
        if (touch.Phase == TouchPhase.Moved)
        {
            DeferredFingers.Add(e.Finger);
            return false;
        }
        touch.Delta = e.At - touch.Position;
        touch.Position = e.At;
        touch.Phase = TouchPhase.Ended;
        DeferredFingers.Add(e.Finger);
        return true;
    }

    internal static void Clear()
    {
        HasFocus = true;
        Waiting.Clear();
        List.Clear();
        Held.Clear();
        Down.Clear();
        NextDown.Clear();
        Up.Clear();
        NextUp.Clear();
        Repeated.Clear();
        NextRepeated.Clear();
        (Wheel, _nextWheel, Typed, _nextTyped) = (0, 0, "", "");
        DeferredFingers.Clear();
        AreKeysCaptured = _wereKeysCaptured = false;
        Composed = "";
        Mouse.Clear();
    }
}
