/*
 * Answers component queries from the registry in Lifecycle, and name or tag queries by walking the
 * transform trees of the loaded scenes. The walks go depth first, scene by scene and root by root,
 * return the first match, and skip an inactive object together with everything below it.
 */
namespace Vorna.Engine;

/// <summary>Finds objects and components in the loaded scenes.</summary>
public static class Find
{
    public static T? First<T>(bool inactive = false) where T : class => Lifecycle.Find<T>(inactive);

    /// <summary>All of them, the oldest first.</summary>
    public static List<T> All<T>(bool inactive = false) where T : class
    {
        var found = new List<T>();
        Lifecycle.FindAll(found, inactive);
        return found;
    }

    /// <summary>An active object by name, or by a path of names that begins anywhere: "Board/Fields".</summary>
    public static GameObject? ByName(string path)
    {
        int slash = path.IndexOf('/');
        // "Board/Fields/A" gives "Board" and "Fields/A"; without a slash, rest is null and the
        // name alone decides.
        var (first, rest) = slash < 0 ? (path, null) : (path[..slash], path[(slash + 1)..]);
        foreach (var root in Roots())
            if (Below(root, first, rest) is { } found) return found;
        return null;
    }

    public static GameObject? ByTag(string tag)
    {
        foreach (var root in Roots())
            if (Tagged(root, tag) is { } found) return found;
        return null;
    }

    private static IEnumerable<Transform> Roots() => Scenes.All.SelectMany(scene => scene.Roots);

    private static GameObject? Below(Transform at, string name, string? rest)
    {
        var gameObject = at.GameObject;
        if (!gameObject.ActiveInHierarchy) return null;
        // A matching name is not enough: if the rest of the path is missing below it or ends at an
        // inactive object, the search goes on among the children, where the same name may occur
        // again.
        if (gameObject.Name == name && (rest == null ? gameObject : gameObject.Find(rest)) is { ActiveInHierarchy: true } end)
            return end;
        foreach (var child in at.Children)
            if (Below(child, name, rest) is { } found) return found;
        return null;
    }

    private static GameObject? Tagged(Transform at, string tag)
    {
        if (!at.GameObject.ActiveInHierarchy) return null;
        if (at.GameObject.Tag == tag) return at.GameObject;
        foreach (var child in at.Children)
            if (Tagged(child, tag) is { } found) return found;
        return null;
    }
}
