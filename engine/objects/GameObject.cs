namespace Vorna.Engine;

/// <summary>A named object in a scene, with a transform, children and components.</summary>
public sealed class GameObject : IDestroyable
{
    internal List<Component> Components = [];   // replaced on removal, so that running iterations aren't disturbed
    internal bool Attached;   // is in a scene; false for templates

    /// <summary>Makes an object below the parent or, without one, in the active scene.</summary>
    public GameObject(string name, Transform? parent = null, Transform? transform = null) : this(name, transform ?? new Transform())
    {
        if (parent.Alive() is { } above) Transform.SetParent(above, keepWorld: false);
        else Scenes.Active.Add(this);
    }

    private GameObject(string name, Transform transform)
    {
        Name = name;
        Transform = transform;
        transform.GameObject = this;
    }

    /// <summary>Creates an object outside any scene: its hooks don't run, and it is neither found nor drawn.</summary>
    public static GameObject Template(string name, Transform? transform = null) => new(name, transform ?? new Transform());

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public int Layer { get; set; }
    public Transform Transform { get; }
    public Scene? Scene { get; internal set; }
    public bool IsDestroyed { get; internal set; }
    public bool ActiveSelf { get; private set; } = true;
    public bool ActiveInHierarchy { get; internal set; }
    public bool IsTemplate => !Attached && !IsDestroyed;

    public string Path => Transform.Parent == null ? Name : Transform.Parent.GameObject.Path + "/" + Name;

    public void SetActive(bool active)
    {
        if (ActiveSelf == active) return;
        ActiveSelf = active;
        if (Attached) Lifecycle.Refresh(this);
        Transform.Parent?.OnChildrenChanged();
    }

    /// <summary>Survives scene changes from now on.</summary>
    public void Persist()
    {
        Transform.SetParent(null);
        Scenes.Persistent.Add(this);
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        component.GameObject = this;
        Components.Add(component);
        if (IsDestroyed) component.IsDestroyed = true;
        else if (Attached) Lifecycle.Attach(component);
        if (ActiveInHierarchy) Lifecycle.Wake(component);
        return component;
    }

    /// <summary>The first component of the class, base class or interface on this object.</summary>
    public T? Get<T>() where T : class
    {
        if (Transform is T transform) return transform;
        foreach (var component in Components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public List<T> GetAll<T>() where T : class
    {
        var found = new List<T>();
        Collect(found);
        return found;
    }

    /// <summary>The first one here or below, depth first in the order of the children.</summary>
    public T? GetBelow<T>(bool inactive = false) where T : class
    {
        if (!inactive && !CountsAsActive) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in Transform.Children)
            if (child.GameObject.GetBelow<T>(inactive) is { } found) return found;
        return null;
    }

    public List<T> GetAllBelow<T>(bool inactive = false) where T : class
    {
        var found = new List<T>();
        GetAllBelow(found, inactive);
        return found;
    }

    public void GetAllBelow<T>(List<T> found, bool inactive = false) where T : class
    {
        if (!inactive && !CountsAsActive) return;
        Collect(found);
        foreach (var child in Transform.Children) child.GameObject.GetAllBelow(found, inactive);
    }

    public T? GetAbove<T>() where T : class
    {
        for (Transform? t = Transform; t != null; t = t.Parent)
            if (t.GameObject.Get<T>() is { } found) return found;
        return null;
    }

    private bool CountsAsActive => Attached ? ActiveInHierarchy : ActiveSelf;   // a template is never active in the hierarchy

    private void Collect<T>(List<T> found) where T : class
    {
        if (Transform is T transform) found.Add(transform);
        foreach (var component in Components)
            if (component is T one && !component.IsDestroyed) found.Add(one);
    }

    /// <summary>The object at a path of names below this one: "Panel/Title".</summary>
    public GameObject? Find(string path) => Transform.Find(path)?.GameObject;

    /// <summary>It counts as destroyed immediately; OnDisabled and OnDestroyed run at the end of the frame.</summary>
    public void Destroy() => Lifecycle.Destroy(this, now: false);
    public void DestroyNow() => Lifecycle.Destroy(this, now: true);

    /// <summary>Copies the whole tree. References inside the tree are redirected to the copy; others are kept.</summary>
    public GameObject Instantiate(Transform? parent = null, bool keepWorld = false) => Copier.Instantiate(this, parent, keepWorld);

    public override string ToString() => Path;
}

public static class InstantiateExtension
{
    /// <summary>Copies the component's whole object and returns the copy's component.</summary>
    public static T Instantiate<T>(this T component, Transform? parent = null, bool keepWorld = false) where T : Component
    {
        int index = component.GameObject.Components.IndexOf(component);
        return (T)component.GameObject.Instantiate(parent, keepWorld).Components[index];
    }
}
