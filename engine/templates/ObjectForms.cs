/*
 * Maps the attribute names that belong to the object itself to actions that parse the text and
 * apply it. Set goes through the table from top to bottom and asks the caller for each name's
 * text, so the table alone decides the order: "size" runs before "width" and "height", and
 * "position" after "anchor". A form that can't use its text throws, which Set passes to the caller
 * as a message before it continues. Knows answers from the same table, so a new entry is both
 * recognised and applied.
 */
using System.Numerics;

namespace Vorna.Engine;

/// <summary>The attributes that every object in a template may have, whatever its components are.</summary>
internal static class ObjectForms
{
    /// <summary>Applied in this order, whatever their order in the file.</summary>
    private static readonly (string Name, Action<GameObject, string> Set)[] Forms =
    [
        ("name", (thing, text) => thing.Name = text),
        ("tag", (thing, text) => thing.Tag = text),
        ("layer", (thing, text) => thing.Layer = Layers.Index(text)),
        ("active", (thing, text) => thing.SetActive((bool)TextForms.Of(typeof(bool))!(text))),
        ("anchor", (thing, text) => RectForms.Anchor(Rect(thing), text)),
        ("pivot", (thing, text) => RectForms.Pivot(Rect(thing), text)),
        ("size", (thing, text) => Rect(thing).Size = Pair(text)),
        ("width", (thing, text) => Rect(thing).Width = TextForms.Number(text)),
        ("height", (thing, text) => Rect(thing).Height = TextForms.Number(text)),
        ("margins", (thing, text) => RectForms.Margins(Rect(thing), text)),
        ("box", (thing, text) => RectForms.Box(Rect(thing), text)),
        ("position", Place),
        ("angle", (thing, text) => thing.Transform.LocalAngles = TextForms.Numbers(text, 1, 3) is { Length: 3 } n
            ? new Vector3(n[0], n[1], n[2])
            : new Vector3(0, 0, TextForms.Number(text))),
        ("scale", (thing, text) => thing.Transform.LocalScale = TextForms.Numbers(text, 1, 2, 3) is { Length: > 1 } n
            ? new Vector3(n[0], n[1], n.Length > 2 ? n[2] : 1)
            : new Vector3(TextForms.Number(text), TextForms.Number(text), 1)),
    ];

    /// <summary>
    /// The comparison is exact, so "Name" isn't known although "name" is.
    /// </summary>
    public static bool Knows(string name) => Array.Exists(Forms, form => form.Name == name);

    /// <summary>Applies the attribute values from <paramref name="text"/>; errors go to <paramref name="tell"/> with the name.</summary>
    public static void Set(GameObject thing, Func<string, string?> text, Action<string, string> tell)
    {
        foreach (var (name, set) in Forms)
        {
            // Names without a text are passed over, which leaves the object's present value alone.
            if (text(name) is not { } value) continue;
            // Only these two exception types count as faulty text; others leave the loop and reach
            // the caller.
            try { set(thing, value); }
            catch (Exception error) when (error is FormatException or ArgumentException) { tell(name, $"{name}: {error.Message}"); }
        }
    }

    private static void Place(GameObject thing, string text)
    {
        // The kind of transform decides how many numbers are read: a pair for a Rect, a Vector3
        // otherwise.
        if (thing.Transform is RectTransform rect) rect.AnchoredPosition = Pair(text);
        else thing.Transform.LocalPosition = (Vector3)TextForms.Of(typeof(Vector3))!(text);
    }

    private static Vector2 Pair(string text) => (Vector2)TextForms.Of(typeof(Vector2))!(text);

    /// <summary>
    /// Throws rather than returning null, so that a form for rectangles used on another object ends
    /// up as a message from Set.
    /// </summary>
    private static RectTransform Rect(GameObject thing) =>
        thing.Transform as RectTransform ?? throw new ArgumentException("only a Rect has this");
}
