namespace Vorna.Engine;

/// <summary>A set of objects that are loaded and unloaded together.</summary>
public sealed class Scene(string name)
{
    internal readonly List<Transform> Roots = [];

    public string Name => name;
    public bool IsLoaded { get; internal set; }
    public IEnumerable<GameObject> RootObjects => Roots.Select(root => root.GameObject);

    /// <summary>Makes the object a root of this scene.</summary>
    public void Add(GameObject gameObject)
    {
        if (gameObject.Transform.Parent != null) gameObject.Transform.SetParent(null);
        if (gameObject.Scene != null && gameObject.Transform.Parent == null) gameObject.Scene.Roots.Remove(gameObject.Transform);
        Roots.Add(gameObject.Transform);
        Lifecycle.Enter(gameObject, this);
        Lifecycle.Refresh(gameObject);
    }

    public override string ToString() => name;
}
