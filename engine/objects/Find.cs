namespace Vorna.Engine;

/// <summary>Finds live things of the loaded scenes.</summary>
public static class Find
{
    public static T? First<T>(bool inactive = false) where T : class => Life.Find<T>(inactive);
    public static List<T> All<T>(bool inactive = false) where T : class => Life.FindAll<T>(inactive);

    /// <summary>An active object by name, or by a path from a root: "Board/Fields".</summary>
    public static GameObject? ByName(string path)
    {
        int slash = path.IndexOf('/');
        string first = slash < 0 ? path : path[..slash];
        foreach (var root in Roots())
            if (Below(root, first) is { } found && (slash < 0 ? found : found.Find(path[(slash + 1)..])) is { } end) return end;
        return null;
    }

    public static GameObject? ByTag(string tag)
    {
        foreach (var root in Roots())
            if (Tagged(root, tag) is { } found) return found;
        return null;
    }

    private static IEnumerable<Transform> Roots() => Scenes.All.SelectMany(scene => scene.Roots);

    private static GameObject? Below(Transform at, string name)
    {
        if (!at.GameObject.ActiveSelf) return null;   // objects of a scene that is just being loaded count too
        if (at.GameObject.Name == name) return at.GameObject;
        foreach (var child in at.Children)
            if (Below(child, name) is { } found) return found;
        return null;
    }

    private static GameObject? Tagged(Transform at, string tag)
    {
        if (!at.GameObject.ActiveSelf) return null;   // objects of a scene that is just being loaded count too
        if (at.GameObject.Tag == tag) return at.GameObject;
        foreach (var child in at.Children)
            if (Tagged(child, tag) is { } found) return found;
        return null;
    }
}
