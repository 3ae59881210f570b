/*
 * Decides when the hooks of a component run and keeps the registry behind Find. GameObject reports
 * changes here: Add leads to Attach and Wake, SetActive to Refresh, and Destroy to the two-stage
 * destruction that RunDestroys completes. Changes of activity first set the flags of the whole
 * tree and then walk it, while the flags Created, Awake and Started on each component keep a hook
 * from running twice in a row. Exceptions from hooks are logged, so one failing component does not
 * stop the others. The static state is not locked and expects one thread at a time.
 */
namespace Vorna.Engine;

/// <summary>Calls the lifecycle hooks of components, and keeps the lists that <see cref="Engine.Find"/> and the game loop use.</summary>
internal static class Lifecycle
{
    public static readonly HookList FixedStep = new(Hooks.FixedStep, c => c.OnFixedStep());
    public static readonly HookList Frame = new(Hooks.Frame, c => c.OnFrame());
    public static readonly HookList Animate = new(Hooks.Animate, c => c.OnAnimate());
    public static readonly HookList LateFrame = new(Hooks.LateFrame, c => c.OnLateFrame());
    /// <summary>
    /// Loop.IsPaused is read when the hook is called, so the state has to be changed before this
    /// list runs.
    /// </summary>
    public static readonly HookList Paused = new(Hooks.Paused, c => c.OnPaused(Loop.IsPaused));
    public static readonly HookList Quit = new(Hooks.Quit, c => c.OnQuit());
    public static readonly HookList DrawOver = new(Hooks.DrawOver, c => c.OnDrawOver(Screen.OverCanvas!, Screen.Height));
    /// <summary>
    /// Enable and Disable hand a component to all of these lists; HookList.Add ignores it where its
    /// class does not override the hook.
    /// </summary>
    private static readonly HookList[] Lists = [FixedStep, Frame, Animate, LateFrame, Paused, Quit, DrawOver];

    /// <summary>
    /// Holds attached components that are not destroyed, under their exact class. Entries are only
    /// appended or removed, which keeps each list sorted by Number.
    /// </summary>
    private static readonly Dictionary<Type, List<Component>> ByClass = [];
    /// <summary>
    /// Remembers which ByClass lists answer a query for a class, base class or interface. It refers
    /// to the lists themselves, so only a new class makes it outdated, not a new component.
    /// </summary>
    private static readonly Dictionary<Type, List<List<Component>>> ByQueriedType = [];
    private static readonly List<Component> Starting = [];
    /// <summary>
    /// Already marked as destroyed, but OnDisabled and OnDestroyed are still due.
    /// </summary>
    private static readonly List<IDestroyable> PendingDestroys = [];
    /// <summary>
    /// Objects whose flag was already right when they were moved during a walk; the outermost Walk
    /// visits them at its end.
    /// </summary>
    private static readonly List<GameObject> Moved = [];
    private static int _walks;
    /// <summary>
    /// Last number given out. Numbers stand for age in Find, FindAll and the sorting of HookList.
    /// </summary>
    private static long _made;

    /// <summary>The oldest live component of the class, base class or interface; including one whose hooks haven't run yet.</summary>
    public static T? Find<T>(bool inactive) where T : class
    {
        Component? first = null;
        foreach (var list in ListsOf(typeof(T)))
            foreach (var component in list)
            {
                if (!inactive && !component.GameObject.ActiveInHierarchy) continue;
                if (first == null || component.Number < first.Number) first = component;
                // Later entries of this list are younger, so the search moves on to the next
                // class. Numbers 2 and 9 in one list and 4 in another need just the comparison of
                // 2 with 4.
                break;
            }
        return first as T;
    }

    public static void FindAll<T>(List<T> found, bool inactive) where T : class
    {
        // The caller's list is emptied first, so results do not add up over several calls.
        found.Clear();
        var lists = ListsOf(typeof(T));
        foreach (var list in lists)
            foreach (var component in list)
                if (inactive || component.GameObject.ActiveInHierarchy) found.Add((T)(object)component);
        // Needed when several classes match: lists with 1, 6 and 3 are joined as 1, 6, 3 and
        // sorted to 1, 3, 6.
        if (lists.Count > 1) found.Sort((a, b) => ((Component)(object)a).Number.CompareTo(((Component)(object)b).Number));
    }

    private static List<List<Component>> ListsOf(Type asked)
    {
        if (!ByQueriedType.TryGetValue(asked, out var lists))
            ByQueriedType[asked] = lists = [.. ByClass.Where(pair => asked.IsAssignableFrom(pair.Key)).Select(pair => pair.Value)];
        return lists;
    }

    /// <summary>Registers a component that has entered a scene, so that it can be found.</summary>
    public static void Attach(Component component)
    {
        // GameObject.Add and Enter both come through here; the check keeps a component from being
        // listed twice or losing its age.
        if (component.Attached) return;
        component.Attached = true;
        component.Number = ++_made;
        var type = component.GetType();
        if (!ByClass.TryGetValue(type, out var list))
        {
            ByClass[type] = list = [];
            // An earlier query for a base class or interface may have to include this new class,
            // so it must be computed again.
            ByQueriedType.Clear();
        }
        list.Add(component);
    }

    /// <summary>Gives a reparented object the scene and the active state of its new parent.</summary>
    public static void Place(GameObject child, GameObject parent)
    {
        // Below a template nothing is registered and no hook runs; that happens once the template
        // itself enters a scene.
        if (!parent.Attached) return;
        Enter(child, parent.Scene!);
        Refresh(child);
    }

    public static void Enter(GameObject gameObject, Scene scene)
    {
        // Assigned at every level, also for objects that were attached before, because a tree can
        // move from one scene to another.
        gameObject.Scene = scene;
        if (!gameObject.Attached)
        {
            gameObject.Attached = true;
            foreach (var component in gameObject.Components) Attach(component);
        }
        foreach (var child in gameObject.Transform.Children) Enter(child.GameObject, scene);
    }

    public static void Refresh(GameObject gameObject)
    {
        var parent = gameObject.Transform.Parent?.GameObject;
        // A root depends on its own switch alone; any other object also needs an active parent,
        // whose flag already includes everything above it.
        bool active = gameObject.ActiveSelf && !gameObject.IsDestroyed && (parent == null || parent.ActiveInHierarchy);
        if (active != gameObject.ActiveInHierarchy)
        {
            SetFlags(gameObject, active);
            Walk(gameObject);
        }
        else if (_walks > 0) Moved.Add(gameObject);   // a hook moved it out of a tree that is being traversed, so that traversal misses it
    }

    /// <summary>
    /// Activates the objects of a new scene. All are marked active before the first hook runs, so that hooks can find them.
    /// </summary>
    public static void Open(IReadOnlyList<GameObject> roots)
    {
        // The roots need a loop of their own, as a hook in the first root may search for objects
        // in the last.
        foreach (var root in roots) SetFlags(root, root.ActiveSelf);
        foreach (var root in roots) Walk(root);
    }

    private static void SetFlags(GameObject gameObject, bool active)
    {
        gameObject.ActiveInHierarchy = active;
        foreach (var child in gameObject.Transform.Children) SetFlags(child.GameObject, active && child.GameObject.ActiveSelf);
    }

    /// <summary>Calls the hooks that match the active flags in this tree, and then in any objects that those hooks moved.</summary>
    private static void Walk(GameObject gameObject)
    {
        _walks++;
        WakeOrSleep(gameObject);
        // Nested walks leave Moved to the outermost one. While it loops, _walks is still 1, so a
        // hook that moves another object can append to the list, and the loop reaches that entry
        // too.
        if (_walks == 1)
        {
            for (int i = 0; i < Moved.Count; i++) WakeOrSleep(Moved[i]);
            Moved.Clear();
        }
        _walks--;
    }

    private static void WakeOrSleep(GameObject gameObject)
    {
        if (gameObject.ActiveInHierarchy) Wake(gameObject);
        else if (!gameObject.IsDestroyed) Sleep(gameObject);
    }

    /// <summary>
    /// Iterates over the live tree, because hooks may change it. The flags on each component make a second visit harmless.
    /// </summary>
    private static void Wake(GameObject gameObject)
    {
        var components = gameObject.Components;
        // The active flag is tested before each component, so if one hook deactivates the object,
        // the remaining components are not woken.
        for (int i = 0; i < components.Count && gameObject.ActiveInHierarchy; i++) Wake(components[i]);
        var children = gameObject.Transform.Children;
        for (int i = 0; i < children.Count && gameObject.ActiveInHierarchy; i++)
        {
            var child = children[i];
            if (child.GameObject.ActiveInHierarchy) Wake(child.GameObject);
            // Setting -1 makes the loop continue at index 0. Children visited before are entered
            // again, but their components are already awake and return early from Enable.
            if (i >= children.Count || children[i] != child) i = -1;   // a hook changed the children: start over
        }
    }

    private static void Sleep(GameObject gameObject)
    {
        var components = gameObject.Components;
        for (int i = 0; i < components.Count && !gameObject.ActiveInHierarchy; i++)
        {
            Routines.StopAll(components[i]);
            // The flag is read again because StopAll can run code that switches the object back
            // on, and a component must not be disabled then.
            if (!gameObject.ActiveInHierarchy) Disable(components[i]);   // stopping its routines may have reactivated it
        }
        var children = gameObject.Transform.Children;
        for (int i = 0; i < children.Count; i++)
        {
            var child = children[i];
            // Each child's own flag decides, so children that a hook has reactivated in the
            // meantime are left alone.
            if (!child.GameObject.ActiveInHierarchy) Sleep(child.GameObject);
            if (i >= children.Count || children[i] != child) i = -1;
        }
    }

    public static void Wake(Component component)
    {
        // A component added to an inactive object gets OnCreated only when the object first
        // becomes active. Setting Created beforehand keeps it to one call, even if the hook throws
        // or wakes the component again.
        if (!component.Created && !component.IsDestroyed)
        {
            component.Created = true;
            try { component.OnCreated(); }
            catch (Exception error) { Log.Exception(error); }
        }
        Enable(component);
    }

    public static void Enable(Component component)
    {
        if (component.Awake || !component.IsActive) return;
        // Awake and the list entries are in place before OnEnabled, so a hook that disables its
        // own component undoes a complete state.
        component.Awake = true;
        foreach (var list in Lists) list.Add(component);
        if (!component.Started) Starting.Add(component);
        try { component.OnEnabled(); }
        catch (Exception error) { Log.Exception(error); }
    }

    public static void Disable(Component component)
    {
        if (!component.Awake) return;
        // Leaving the lists first keeps the component from receiving frame hooks after OnDisabled,
        // even during the current run.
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
        for (int i = 0; i < Starting.Count; i++)
        {
            var component = Starting[i];
            // Skips double entries and components disabled since they were queued; Enable queues
            // the latter again, because Started is still false.
            if (component.Started || !component.Awake) continue;
            component.Started = true;
            try { component.OnStarted(); }
            catch (Exception error) { Log.Exception(error); }
        }
        Starting.Clear();
    }

    public static void Destroy(GameObject gameObject, bool now)
    {
        if (gameObject.IsDestroyed) return;
        // Runs while the tree still counts as alive. After it, the order is fixed: mark
        // everything, stop routines and subscriptions, then run the last hooks.
        gameObject.Transform.Detach();
        FinishDestroy(gameObject);
        StopWork(gameObject);
        if (now) RunLastHooks(gameObject);
        else PendingDestroys.Add(gameObject);
    }

    public static void Destroy(Component component, bool now)
    {
        if (component.IsDestroyed) return;
        FinishDestroy(component);
        // The list is replaced rather than changed, so loops that hold the old one keep valid
        // indexes.
        component.GameObject.Components = component.GameObject.Components.FindAll(other => other != component);
        StopWork(component);
        if (now) RunLastHooks(component);
        else PendingDestroys.Add(component);
    }

    private static void FinishDestroy(GameObject gameObject)
    {
        gameObject.IsDestroyed = true;
        gameObject.ActiveInHierarchy = false;
        foreach (var component in gameObject.Components) FinishDestroy(component);
        foreach (var child in gameObject.Transform.Children) FinishDestroy(child.GameObject);
    }

    private static void FinishDestroy(Component component)
    {
        component.IsDestroyed = true;
        // Frame hooks stop immediately, but Awake stays set, so that the later Disable still calls
        // OnDisabled.
        Unlist(component);
        // Only attached components have an entry. A destroyed template skips this lookup, which
        // could fail for a class that has never been in a scene.
        if (component.Attached) ByClass[component.GetType()].Remove(component);
    }

    /// <summary>Runs after the whole tree is marked as destroyed, so that the cleanup code of routines finds none of it alive.</summary>
    private static void StopWork(GameObject gameObject)
    {
        for (int i = 0; i < gameObject.Components.Count; i++) StopWork(gameObject.Components[i]);
        for (int i = 0; i < gameObject.Transform.ChildCount; i++) StopWork(gameObject.Transform[i].GameObject);
    }

    private static void StopWork(Component component)
    {
        Routines.StopAll(component);
        if (component.Subscriptions == null) return;
        foreach (var subscription in component.Subscriptions) Guard.Run(subscription.Dispose);
        // Cleared so that the subscriptions are disposed once and no longer kept in memory.
        component.Subscriptions = null;
    }

    public static void RunDestroys()
    {
        // The index loop tolerates hooks that destroy more objects: these are appended and handled
        // before the list is cleared.
        for (int i = 0; i < PendingDestroys.Count; i++)
        {
            if (PendingDestroys[i] is GameObject gameObject) RunLastHooks(gameObject);
            else RunLastHooks((Component)PendingDestroys[i]);
        }
        PendingDestroys.Clear();
        // Drops destroyed components from lists that may not run for a long time; the other lists
        // do this in their own runs.
        Paused.Merge();
        Quit.Merge();
        DrawOver.Merge();
    }

    private static void RunLastHooks(GameObject gameObject)
    {
        for (int i = 0; i < gameObject.Components.Count; i++) Disable(gameObject.Components[i]);
        for (int i = 0; i < gameObject.Transform.ChildCount; i++) RunLastHooks(gameObject.Transform[i].GameObject);
        // Comes last, so that a parent's OnDestroyed runs after that of its children, while its
        // OnDisabled has run before theirs.
        for (int i = 0; i < gameObject.Components.Count; i++) End(gameObject.Components[i]);
    }

    private static void RunLastHooks(Component component)
    {
        Disable(component);
        End(component);
    }

    private static void End(Component component)
    {
        // Without a preceding OnCreated there is nothing to end; resetting the flag limits
        // OnDestroyed to one call.
        if (!component.Created) return;
        component.Created = false;
        try { component.OnDestroyed(); }
        catch (Exception error) { Log.Exception(error); }
    }

    public static void Clear()
    {
        // Forgets components without disabling or ending them, so hooks that are still wanted have
        // to run before this. The number counter is not reset.
        foreach (var list in Lists) list.Clear();
        ByClass.Clear();
        ByQueriedType.Clear();
        Starting.Clear();
        PendingDestroys.Clear();
        Moved.Clear();
        _walks = 0;
    }
}
