/*
 * Turns the text of an object's own attributes into changes of the object, through a table that
 * pairs each name with a setter. Set walks the table rather than the file, because later setters
 * build on earlier ones: "anchor" overwrites pivot, position and size delta, so "pivot" and
 * "position" must follow it, and "margins" needs the stretch that it sets up. Setters signal bad
 * text by throwing, and Set turns that into a report and goes on with the next attribute.
 */
using System.Numerics;

namespace Vorna.Engine;

/// <summary>The attributes that every object in a template may have, whatever its components are.</summary>
internal static class ObjectAttributes
{
    /// <summary>Applied in this order, whatever their order in the file.</summary>
    private static readonly (string Name, Action<GameObject, string> Set)[] Setters =
    [
        ("name", (gameObject, text) => gameObject.Name = text),
        ("tag", (gameObject, text) => gameObject.Tag = text),
        ("layer", (gameObject, text) => gameObject.Layer = Layers.Index(text)),
        ("active", (gameObject, text) => gameObject.SetActive((bool)ValueParsers.Of(typeof(bool))!(text))),
        ("anchor", (gameObject, text) => RectAttributes.Anchor(Rect(gameObject), text)),
        ("pivot", (gameObject, text) => RectAttributes.Pivot(Rect(gameObject), text)),
        ("size", (gameObject, text) => Rect(gameObject).Size = Pair(text)),
        ("width", (gameObject, text) => Rect(gameObject).Width = ValueParsers.Number(text)),
        ("height", (gameObject, text) => Rect(gameObject).Height = ValueParsers.Number(text)),
        ("margins", (gameObject, text) => RectAttributes.Margins(Rect(gameObject), text)),
        ("box", (gameObject, text) => RectAttributes.Box(Rect(gameObject), text)),
        ("position", Place),
        ("angle", (gameObject, text) => gameObject.Transform.LocalAngles = ParseAngles(text)),
        ("scale", (gameObject, text) => gameObject.Transform.LocalScale = ParseScale(text)),
    ];

    public static bool IsKnown(string name) => Array.Exists(Setters, setter => setter.Name == name);

    /// <summary>
    /// One number turns around z, so 90 gives (0, 0, 90); three are taken as x, y and z.
    /// </summary>
    private static Vector3 ParseAngles(string text)
    {
        float[] n = ValueParsers.Numbers(text, 1, 3);
        return n.Length == 3 ? new Vector3(n[0], n[1], n[2]) : new Vector3(0, 0, ValueParsers.Number(text));
    }

    private static Vector3 ParseScale(string text)
    {
        float[] n = ValueParsers.Numbers(text, 1, 2, 3);
        // Two numbers leave z at 1, so 2 and 3 give (2, 3, 1). A single 2 scales x and y and gives
        // (2, 2, 1).
        if (n.Length > 1) return new Vector3(n[0], n[1], n.Length > 2 ? n[2] : 1);
        float scale = ValueParsers.Number(text);
        return new Vector3(scale, scale, 1);
    }

    /// <summary>Applies the attribute values from <paramref name="text"/>; errors go to <paramref name="report"/> with the name.</summary>
    public static void Set(GameObject gameObject, Func<string, string?> text, Action<string, string> report)
    {
        foreach (var (name, set) in Setters)
        {
            // Null means that the attribute is absent; an empty text still goes to the setter.
            if (text(name) is not { } value) continue;
            try { set(gameObject, value); }
            catch (Exception error) when (error is FormatException or ArgumentException) { report(name, $"{name}: {error.Message}"); }
        }
    }

    private static void Place(GameObject gameObject, string text)
    {
        // A Rect takes two coordinates relative to its anchor, any other object three relative to
        // its parent.
        if (gameObject.Transform is RectTransform rect) rect.AnchoredPosition = Pair(text);
        else gameObject.Transform.LocalPosition = (Vector3)ValueParsers.Of(typeof(Vector3))!(text);
    }

    private static Vector2 Pair(string text) => (Vector2)ValueParsers.Of(typeof(Vector2))!(text);

    /// <summary>
    /// The exception type matters: Set catches it, so "size" on a plain object is reported as
    /// "size: only a Rect has this".
    /// </summary>
    private static RectTransform Rect(GameObject gameObject) =>
        gameObject.Transform as RectTransform ?? throw new ArgumentException("only a Rect has this");
}
