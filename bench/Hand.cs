/*
 * Feeds made-up input to the engine and finds the controls that such input would reach. Tap is a
 * Drag without a way, and Drag advances the loop after its press, move and release, so the game
 * sees them in separate frames. Reachable tests the same point that MiddleOf gives to callers who
 * want to tap a control.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Bench;

/// <summary>Simulates the player's pointer and keys, for the benchmarks and the tests.</summary>
public static class Hand
{
    public static void Tap(Vector2 place) => Drag(place, place);

    public static void Drag(Vector2 from, Vector2 to)
    {
        Input.Press(from);
        Loop.Advance(1);
        if (to != from) Input.Move(to);
        Loop.Advance(1);
        Input.Release(to);
        Loop.Advance(1);
    }

    public static void PressKey(Key key)
    {
        Input.KeyDown(key);
        Loop.Advance(1);
        // The loop isn't advanced after this, so the release is left for the caller's next frame.
        Input.KeyUp(key);
    }

    public static Vector2 MiddleOf(Transform thing) =>
        Canvas.WorldToScreen(thing, thing.LocalToWorld(new(((RectTransform)thing).Rect.Center, 0)));

    /// <summary>Every control that a press on its centre would reach right now.</summary>
    public static List<GameObject> Reachable() =>
        [.. Find.All<IPointerDown>().Cast<Component>().Where(CanReach).Select(control => control.GameObject)];

    private static bool CanReach(Component control)
    {
        if (control is Pressable { Interactable: false } || control.Transform is not RectTransform)
            return false;
        var middle = MiddleOf(control.Transform);
        if (!Screen.SafeArea.Contains(middle)) return false;
        var front = Pointer.ElementsAt(middle).FirstOrDefault();
        // The front element is often a child, such as the label on a button, so its ancestors
        // count as hits too.
        for (var at = front?.Transform; at != null; at = at.Parent)
            if (at == control.Transform) return true;
        return false;
    }
}
