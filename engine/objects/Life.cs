/*
 * Takes components through creation, enabling, start, disabling and destruction, and registers
 * them by type for lookups. Enter registers the components of an object tree; Refresh or Open then
 * sets the active flags of the tree before Walk calls the matching hooks. Enabled components wait
 * in Starting until RunStarts, and HookList.Run passes over them until then. Destroy marks
 * everything at once but can leave the last hooks to RunDestroys. The state is static and has no
 * lock, so calls must not overlap between threads.
 */
namespace Vorna.Engine;

/// <summary>Calls the lifecycle hooks of components, and keeps the lists that <see cref="Engine.Find"/> and the game loop use.</summary>
internal static class Life
{
    public static readonly HookList FixedStep = new(Hooks.FixedStep, c => c.OnFixedStep());
    public static readonly HookList Frame = new(Hooks.Frame, c => c.OnFrame());
    public static readonly HookList Animate = new(Hooks.Animate, c => c.OnAnimate());
    public static readonly HookList LateFrame = new(Hooks.LateFrame, c => c.OnLateFrame());
    public static readonly HookList Paused = new(Hooks.Paused, c => c.OnPaused(Loop.IsPaused));
    public static readonly HookList Quit = new(Hooks.Quit, c => c.OnQuit());
    /// <summary>
    /// The canvas must be set before this list runs, as it is handed to the hooks without a null
    /// check.
    /// </summary>
    public static readonly HookList DrawOver = new(Hooks.DrawOver, c => c.OnDrawOver(Screen.OverCanvas!, Screen.Height));
    private static readonly HookList[] Lists = [FixedStep, Frame, Animate, LateFrame, Paused, Quit, DrawOver];

    /// <summary>
    /// Keyed by the exact runtime type. Attach appends with a rising Number, so each list runs from
    /// oldest to newest, which Find and FindAll rely on.
    /// </summary>
    private static readonly Dictionary<Type, List<Component>> ByClass = [];
    /// <summary>
    /// Caches, per requested type, the ByClass lists whose key is assignable to it. These are the
    /// same list objects, so components added or removed later show up without a refresh.
    /// </summary>
    private static readonly Dictionary<Type, List<List<Component>>> ByAsked = [];
    private static readonly List<Component> Starting = [];
    private static readonly List<IDestroyable> Dying = [];
    private static readonly List<GameObject> Moved = [];
    /// <summary>
    /// Nesting depth of Walk. Above zero, a traversal is under way and a hook may be what is
    /// calling.
    /// </summary>
    private static int _walks;
    private static long _made;

    /// <summary>The oldest live component of the class, base class or interface; including one whose hooks haven't run yet.</summary>
    public static T? Find<T>(bool inactive) where T : class
    {
        Component? first = null;
        // Only the first acceptable entry of each list matters, as the lists are sorted by age.
        // With numbers 3 (inactive) and 7 in one list and 5 in another, the first list offers 7,
        // the second offers 5, and 5 wins.
        foreach (var list in ListsOf(typeof(T)))
            foreach (var component in list)
            {
                if (!inactive && !component.GameObject.ActiveInHierarchy) continue;
                if (first == null || component.Number < first.Number) first = component;
                break;
            }
        return first as T;
    }

    public static void FindAll<T>(List<T> found, bool inactive) where T : class
    {
        found.Clear();
        var lists = ListsOf(typeof(T));
        foreach (var list in lists)
            foreach (var component in list)
                if (inactive || component.GameObject.ActiveInHierarchy) found.Add((T)(object)component);
        // A single list is already in order of age; several are ordered only within themselves.
        if (lists.Count > 1) found.Sort((a, b) => ((Component)(object)a).Number.CompareTo(((Component)(object)b).Number));
    }

    private static List<List<Component>> ListsOf(Type asked)
    {
        if (!ByAsked.TryGetValue(asked, out var lists))
            ByAsked[asked] = lists = [.. ByClass.Where(pair => asked.IsAssignableFrom(pair.Key)).Select(pair => pair.Value)];
        return lists;
    }

    /// <summary>Registers a component that has entered a scene, so that it can be found.</summary>
    public static void Attach(Component component)
    {
        // An object that moves between scenes keeps its registration and its Number, and therefore
        // its age.
        if (component.Attached) return;
        component.Attached = true;
        component.Number = ++_made;
        var type = component.GetType();
        if (!ByClass.TryGetValue(type, out var list))
        {
            ByClass[type] = list = [];
            // The new class may match types that were asked for earlier, so the cached answers are
            // dropped.
            ByAsked.Clear();
        }
        list.Add(component);
    }

    /// <summary>Gives a reparented object the scene and the active state of its new parent.</summary>
    public static void Place(GameObject child, GameObject parent)
    {
        if (!parent.Attached) return;
        // Registration precedes Refresh, so that hooks called by Refresh can already find these
        // components.
        Enter(child, parent.Scene!);
        Refresh(child);
    }

    public static void Enter(GameObject thing, Scene scene)
    {
        thing.Scene = scene;
        if (!thing.Attached)
        {
            thing.Attached = true;
            foreach (var component in thing.Components) Attach(component);
        }
        // Descends even if this object was attached before, because the scene has to change for
        // the whole tree.
        foreach (var child in thing.Transform.Children) Enter(child.GameObject, scene);
    }

    public static void Refresh(GameObject thing)
    {
        var parent = thing.Transform.Parent?.GameObject;
        bool active = thing.ActiveSelf && !thing.IsDestroyed && (parent == null || parent.ActiveInHierarchy);
        if (active != thing.ActiveInHierarchy)
        {
            SetFlags(thing, active);
            Walk(thing);
        }
        else if (_walks > 0) Moved.Add(thing);   // a hook moved it out of a tree that is being traversed, so that traversal misses it
    }

    /// <summary>
    /// Activates the objects of a new scene. All are marked active before the first hook runs, so that hooks can find them.
    /// </summary>
    public static void Open(IReadOnlyList<GameObject> roots)
    {
        foreach (var root in roots) SetFlags(root, root.ActiveSelf);
        foreach (var root in roots) Walk(root);
    }

    private static void SetFlags(GameObject thing, bool active)
    {
        thing.ActiveInHierarchy = active;
        // An inactive object switches off everything below it: with an active root, an inactive
        // child and an active grandchild, the flags become true, false, false.
        foreach (var child in thing.Transform.Children) SetFlags(child.GameObject, active && child.GameObject.ActiveSelf);
    }

    /// <summary>Calls the hooks that match the active flags in this tree, and then in any objects that those hooks moved.</summary>
    private static void Walk(GameObject thing)
    {
        _walks++;
        WakeOrSleep(thing);
        // Only the outermost walk handles Moved. The count stays at 1 meanwhile, so walks started
        // by these hooks neither process nor clear the list, and objects they append are reached
        // because Count is read again each time.
        if (_walks == 1)
        {
            for (int i = 0; i < Moved.Count; i++) WakeOrSleep(Moved[i]);
            Moved.Clear();
        }
        _walks--;
    }

    private static void WakeOrSleep(GameObject thing)
    {
        if (thing.ActiveInHierarchy) Wake(thing);
        else if (!thing.IsDestroyed) Sleep(thing);
    }

    /// <summary>
    /// Iterates over the live tree, because hooks may change it. The flags on each component make a second visit harmless.
    /// </summary>
    private static void Wake(GameObject thing)
    {
        var components = thing.Components;
        for (int i = 0; i < components.Count && thing.ActiveInHierarchy; i++) Wake(components[i]);
        var children = thing.Transform.Children;
        for (int i = 0; i < children.Count && thing.ActiveInHierarchy; i++)
        {
            // Kept for the check below. If the children are A, B, C and a hook of B removes A,
            // index 1 now holds C instead of B; simply going on to index 2 would miss C.
            var child = children[i];
            if (child.GameObject.ActiveInHierarchy) Wake(child.GameObject);
            if (i >= children.Count || children[i] != child) i = -1;   // a hook changed the children: start over
        }
    }

    private static void Sleep(GameObject thing)
    {
        var components = thing.Components;
        for (int i = 0; i < components.Count && !thing.ActiveInHierarchy; i++)
        {
            // Routines end before OnDisabled runs, so their cleanup code still finds the component
            // enabled.
            Routines.StopAll(components[i]);
            if (!thing.ActiveInHierarchy) Disable(components[i]);   // stopping its routines may have reactivated it
        }
        var children = thing.Transform.Children;
        for (int i = 0; i < children.Count; i++)
        {
            var child = children[i];
            if (!child.GameObject.ActiveInHierarchy) Sleep(child.GameObject);
            if (i >= children.Count || children[i] != child) i = -1;
        }
    }

    public static void Wake(Component component)
    {
        if (!component.Created && !component.IsDestroyed)
        {
            // Set before the call, so that a nested Wake cannot run OnCreated twice; an exception
            // does not lead to a second attempt either.
            component.Created = true;
            try { component.OnCreated(); }
            catch (Exception error) { Log.Exception(error); }
        }
        Enable(component);
    }

    public static void Enable(Component component)
    {
        if (component.Awake || !component.IsActive) return;
        component.Awake = true;
        foreach (var list in Lists) list.Add(component);
        // A component that is disabled and enabled again before RunStarts is entered twice, and
        // the Started check there skips the second entry.
        if (!component.Started) Starting.Add(component);
        try { component.OnEnabled(); }
        catch (Exception error) { Log.Exception(error); }
    }

    public static void Disable(Component component)
    {
        if (!component.Awake) return;
        // Clears the wanted flags first, so that a hook list in the middle of a run passes over
        // the component at once.
        Unlist(component);
        component.Awake = false;
        try { component.OnDisabled(); }
        catch (Exception error) { Log.Exception(error); }
    }

    private static void Unlist(Component component)
    {
        foreach (var list in Lists) list.Remove(component);
    }

    public static void RunStarts()
    {
        // Count is read on each pass, so components enabled by an OnStarted hook are started in
        // this same call. One that is no longer awake is dropped, and Enable enters it again
        // later.
        for (int i = 0; i < Starting.Count; i++)
        {
            var component = Starting[i];
            if (component.Started || !component.Awake) continue;
            component.Started = true;
            try { component.OnStarted(); }
            catch (Exception error) { Log.Exception(error); }
        }
        Starting.Clear();
    }

    public static void Destroy(GameObject thing, bool now)
    {
        // A repeated call does nothing, even with now set: hooks that are already queued still
        // wait for RunDestroys.
        if (thing.IsDestroyed) return;
        thing.Transform.Leave();
        Bury(thing);
        EndWork(thing);
        if (now) RunLastHooks(thing);
        else Dying.Add(thing);
    }

    public static void Destroy(Component component, bool now)
    {
        if (component.IsDestroyed) return;
        Bury(component);
        // Builds a new list instead of changing the old one, which a loop in Wake or Sleep may
        // still be going through.
        component.GameObject.Components = component.GameObject.Components.FindAll(other => other != component);
        EndWork(component);
        if (now) RunLastHooks(component);
        else Dying.Add(component);
    }

    private static void Bury(GameObject thing)
    {
        thing.IsDestroyed = true;
        // Set directly, without Walk, so no hook runs while the tree is only partly marked.
        thing.ActiveInHierarchy = false;
        foreach (var component in thing.Components) Bury(component);
        foreach (var child in thing.Transform.Children) Bury(child.GameObject);
    }

    private static void Bury(Component component)
    {
        component.IsDestroyed = true;
        Unlist(component);
        // Components of templates were never registered, so there may be no list to look up for
        // them. Removal here also hides the component from cached queries.
        if (component.Attached) ByClass[component.GetType()].Remove(component);
    }

    /// <summary>Runs after the whole tree is marked as destroyed, so that the cleanup code of routines finds none of it alive.</summary>
    private static void EndWork(GameObject thing)
    {
        for (int i = 0; i < thing.Components.Count; i++) EndWork(thing.Components[i]);
        for (int i = 0; i < thing.Transform.ChildCount; i++) EndWork(thing.Transform[i].GameObject);
    }

    private static void EndWork(Component component)
    {
        Routines.StopAll(component);
        if (component.Subscriptions == null) return;
        foreach (var subscription in component.Subscriptions) Guard.Run(subscription.Dispose);
        component.Subscriptions = null;
    }

    public static void RunDestroys()
    {
        // Objects that these last hooks destroy are appended and finished in the same call.
        for (int i = 0; i < Dying.Count; i++)
        {
            if (Dying[i] is GameObject thing) RunLastHooks(thing);
            else RunLastHooks((Component)Dying[i]);
        }
        Dying.Clear();
        Paused.Merge();
        Quit.Merge();
        DrawOver.Merge();
    }

    private static void RunLastHooks(GameObject thing)
    {
        // A parent is disabled before its children but ended after them. For P with child C the
        // order is P.OnDisabled, C.OnDisabled, C.OnDestroyed, P.OnDestroyed.
        for (int i = 0; i < thing.Components.Count; i++) Disable(thing.Components[i]);
        for (int i = 0; i < thing.Transform.ChildCount; i++) RunLastHooks(thing.Transform[i].GameObject);
        for (int i = 0; i < thing.Components.Count; i++) End(thing.Components[i]);
    }

    private static void RunLastHooks(Component component)
    {
        Disable(component);
        End(component);
    }

    private static void End(Component component)
    {
        // OnDestroyed is paired with OnCreated: a component that was never woken gets neither.
        if (!component.Created) return;
        component.Created = false;
        try { component.OnDestroyed(); }
        catch (Exception error) { Log.Exception(error); }
    }

    public static void Clear()
    {
        // Drops all entries without calling hooks. The _made counter keeps rising, so later
        // components still count as younger.
        foreach (var list in Lists) list.Clear();
        ByClass.Clear();
        ByAsked.Clear();
        Starting.Clear();
        Dying.Clear();
        Moved.Clear();
        _walks = 0;
    }
}
