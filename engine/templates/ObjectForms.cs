using System.Numerics;

namespace Vorna.Engine;

/// <summary>The attributes that every object in a template may have, whatever its components are.</summary>
internal static class ObjectForms
{
    public static readonly HashSet<string> Names = ["Template", "at", "name", "tag", "layer", "active", "position", "angle", "scale"];

    /// <summary>False when the attribute isn't one of an object; a mistake in its value is told as well.</summary>
    public static bool Set(GameObject thing, string name, string text, out string? mistake)
    {
        mistake = null;
        if (!Names.Contains(name)) return false;
        try { Set(thing, name, text); }
        catch (Exception error) when (error is FormatException or ArgumentException)
        {
            mistake = $"{name}: {error.Message}";
            return false;
        }
        return true;
    }

    private static void Set(GameObject thing, string name, string text)
    {
        var transform = thing.Transform;
        switch (name)
        {
            case "name": thing.Name = text; break;
            case "tag": thing.Tag = text; break;
            case "layer": thing.Layer = Layers.Index(text); break;
            case "active": thing.SetActive((bool)TextForms.Of(typeof(bool))!(text)); break;
            case "position": transform.LocalPosition = (Vector3)TextForms.Of(typeof(Vector3))!(text); break;
            case "angle": transform.LocalAngles = TextForms.Numbers(text, 1, 3) is { Length: 3 } n ? new Vector3(n[0], n[1], n[2]) : new Vector3(0, 0, TextForms.Number(text)); break;
            case "scale":
                var s = TextForms.Numbers(text, 1, 2, 3);
                transform.LocalScale = s.Length == 1 ? new Vector3(s[0], s[0], 1) : new Vector3(s[0], s[1], s.Length > 2 ? s[2] : 1);
                break;
        }
    }
}
