namespace Vorna.Engine;

/// <summary>
/// The loaded scenes. Every change happens at the next frame boundary; the caller's next lines still run in the old scene.
/// </summary>
public static class Scenes
{
    private static readonly List<Scene> List = [];
    private static readonly List<SceneLoad> Due = [];

    /// <summary>Creates the root objects of a scene by name, not yet attached; returns null for an unknown scene.</summary>
    public static Func<string, IReadOnlyList<GameObject>?> Source { get; set; } = TemplateFiles.Scene;

    /// <summary>Objects that survive scene changes.</summary>
    public static Scene Persistent { get; private set; } = new("Persistent") { IsLoaded = true };

    /// <summary>Where new objects without a parent go.</summary>
    public static Scene Active { get; private set; } = First();

    public static IReadOnlyList<Scene> All => List;

    /// <summary>Raised after OnCreated and OnEnabled of its objects, and before OnStarted.</summary>
    public static event Action<Scene>? Loaded;
    public static event Action<Scene>? Unloaded;

    internal static int IndexOf(Scene? scene) => scene == null ? -1 : List.IndexOf(scene);

    public static Scene? Get(string name) => List.Find(scene => scene.Name == name && scene != Persistent);
    public static bool IsLoaded(string name) => Get(name) != null;

    /// <summary>Replaces all scenes by this one. Pending loads are cancelled.</summary>
    /// <param name="name">The scene.</param>
    /// <param name="acrossFrames">Reads it in the background while frames continue.</param>
    public static SceneLoad Load(string name, bool acrossFrames = false)
    {
        foreach (var load in Due) load.IsDone = true;
        Due.Clear();
        return Add(new SceneLoad(name) { Single = true }, acrossFrames);
    }

    public static SceneLoad LoadBeside(string name, bool acrossFrames = false) => Add(new SceneLoad(name), acrossFrames);

    public static SceneLoad Unload(string name) => Add(new SceneLoad(name) { Leaves = true }, acrossFrames: false);

    public static void SetActive(Scene scene)
    {
        if (scene.IsLoaded) Active = scene;
    }

    private static SceneLoad Add(SceneLoad load, bool acrossFrames)
    {
        if (acrossFrames) load.Reading = Work.Run(() => Read(load.Name));
        Due.Add(load);
        return load;
    }

    private static IReadOnlyList<GameObject>? Read(string name)
    {
        try { return Source(name); }
        catch (Exception error)
        {
            Log.Exception(error);
            return null;
        }
    }

    internal static void RunDue()
    {
        foreach (var load in Due.ToArray())   // loads requested by their hooks wait for the next frame
        {
            if (load.Reading is { IsCompleted: false } || !Due.Remove(load)) continue;
            if (!load.Leaves) Enter(load);
            else if (Get(load.Name) is { } scene) Remove(scene);
            else Log.Warning($"Scene '{load.Name}' can't be unloaded: it isn't there.");
            load.IsDone = true;
        }
    }

    private static void Enter(SceneLoad load)
    {
        var roots = load.Reading != null ? load.Reading.Result : Read(load.Name);
        if (roots == null)
        {
            Log.Error($"There is no scene '{load.Name}'.");
            return;
        }
        var scene = new Scene(load.Name);
        var old = load.Single ? List.Where(s => s != Persistent).ToList() : [];
        List.Add(scene);
        scene.IsLoaded = true;
        if (load.Single)
        {
            Active = scene;   // objects created by the old scene's destroy hooks belong to the new one
            foreach (var gone in old) Remove(gone);
        }
        load.Scene = scene;
        foreach (var root in roots)   // all can be found before the first hook runs
        {
            scene.Roots.Add(root.Transform);
            Lifecycle.Enter(root, scene);
        }
        Lifecycle.Open(roots);
        Guard.Raise(Loaded, scene);
    }

    private static void Remove(Scene scene)
    {
        if (Active == scene) Active = List.FindLast(s => s != Persistent && s != scene) ?? First();
        Empty(scene);
        List.Remove(scene);
        scene.IsLoaded = false;
        Guard.Raise(Unloaded, scene);
    }

    /// <summary>Loops, because destroy hooks may move objects to the root.</summary>
    private static void Empty(Scene scene)
    {
        while (scene.Roots.Count > 0) scene.Roots[0].GameObject.DestroyNow();
    }

    private static Scene First()
    {
        var scene = new Scene("") { IsLoaded = true };
        if (!List.Contains(Persistent)) List.Add(Persistent);
        List.Add(scene);
        return scene;
    }

    /// <summary>Destroys all scenes, the persistent objects last.</summary>
    internal static void Clear()
    {
        Due.Clear();
        Active = new Scene("");   // objects created by destroy hooks are discarded
        foreach (var scene in List.OrderBy(s => s == Persistent).ToArray()) Empty(scene);
        List.Clear();
        Persistent = new("Persistent") { IsLoaded = true };
        Active = First();
        Source = TemplateFiles.Scene;
    }
}
