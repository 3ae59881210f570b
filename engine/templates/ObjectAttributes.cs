using System.Numerics;

namespace Vorna.Engine;

/// <summary>The attributes that every object in a template may have, whatever its components are.</summary>
internal static class ObjectAttributes
{
    /// <summary>Applied in this order, whatever their order in the file.</summary>
    private static readonly (string Name, Action<GameObject, string> Set)[] Forms =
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
        ("angle", (gameObject, text) => gameObject.Transform.LocalAngles = ValueParsers.Numbers(text, 1, 3) is { Length: 3 } n
            ? new Vector3(n[0], n[1], n[2])
            : new Vector3(0, 0, ValueParsers.Number(text))),
        ("scale", (gameObject, text) => gameObject.Transform.LocalScale = ValueParsers.Numbers(text, 1, 2, 3) is { Length: > 1 } n
            ? new Vector3(n[0], n[1], n.Length > 2 ? n[2] : 1)
            : new Vector3(ValueParsers.Number(text), ValueParsers.Number(text), 1)),
    ];

    public static bool IsKnown(string name) => Array.Exists(Forms, form => form.Name == name);

    /// <summary>Applies the attribute values from <paramref name="text"/>; errors go to <paramref name="report"/> with the name.</summary>
    public static void Set(GameObject gameObject, Func<string, string?> text, Action<string, string> report)
    {
        foreach (var (name, set) in Forms)
        {
            if (text(name) is not { } value) continue;
            try { set(gameObject, value); }
            catch (Exception error) when (error is FormatException or ArgumentException) { report(name, $"{name}: {error.Message}"); }
        }
    }

    private static void Place(GameObject gameObject, string text)
    {
        if (gameObject.Transform is RectTransform rect) rect.AnchoredPosition = Pair(text);
        else gameObject.Transform.LocalPosition = (Vector3)ValueParsers.Of(typeof(Vector3))!(text);
    }

    private static Vector2 Pair(string text) => (Vector2)ValueParsers.Of(typeof(Vector2))!(text);

    private static RectTransform Rect(GameObject gameObject) =>
        gameObject.Transform as RectTransform ?? throw new ArgumentException("only a Rect has this");
}
