namespace Vorna.Engine;

/// <summary>A set of objects that are loaded and unloaded together.</summary>
public sealed class Scene(string name)
{
    internal readonly List<Transform> Roots = [];

    public string Name => name;
    public bool IsLoaded { get; internal set; }
    public IEnumerable<GameObject> RootObjects => Roots.Select(root => root.GameObject);

    /// <summary>Makes the object a root of this scene.</summary>
    public void Add(GameObject thing)
    {
        if (thing.Transform.Parent != null) thing.Transform.SetParent(null);
        if (thing.Scene != null && thing.Transform.Parent == null) thing.Scene.Roots.Remove(thing.Transform);
        Roots.Add(thing.Transform);
        Life.Enter(thing, this);
        Life.Refresh(thing);
    }

    public override string ToString() => name;
}
