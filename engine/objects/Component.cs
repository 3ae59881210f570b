using SkiaSharp;

namespace Vorna.Engine;

/// <summary>
/// A piece of behaviour on an object. Override the hooks you need; none of them needs a call to its base,
/// and only classes that override a per-frame hook cost anything per frame.
/// </summary>
public abstract class Component : IDestroyable
{
    private bool _enabled = true;
    internal Hooks WantedHooks, ListedHooks;   // the hook lists that it should be in, and those that still contain it
    internal bool Created, Awake, Started, Attached;
    internal long Number;
    internal int RoutineCount;
    internal List<IDisposable>? Subscriptions;
    internal Component? Clone;   // its copy, while one is being made
    internal ComponentClass Class { get; }

    protected Component() => Class = ComponentClass.Of(GetType());

    public GameObject GameObject { get; internal set; } = null!;
    public Transform Transform => GameObject.Transform;
    public bool IsDestroyed { get; internal set; }

    [Wired]
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (value && Created) Lifecycle.Enable(this);
            else if (!value) Lifecycle.Disable(this);
        }
    }

    /// <summary>Enabled, and its object is active in the hierarchy.</summary>
    public bool IsActive => _enabled && !IsDestroyed && GameObject.ActiveInHierarchy;

    /// <summary>Called inside the call that adds, instantiates or first activates it.</summary>
    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    /// <summary>Called once, before its first fixed step, frame or draw.</summary>
    protected internal virtual void OnStarted() { }
    /// <summary>Every 0.02 s of game time.</summary>
    protected internal virtual void OnFixedStep() { }
    protected internal virtual void OnFrame() { }
    /// <summary>Called after tweens and routines; meant for animation and particles.</summary>
    protected internal virtual void OnAnimate() { }
    protected internal virtual void OnLateFrame() { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnDestroyed() { }
    /// <summary>The window was minimised (true) or restored (false).</summary>
    protected internal virtual void OnPaused(bool paused) { }
    protected internal virtual void OnQuit() { }
    /// <summary>Draws on top of everything, in screen units (640 wide) with y down.</summary>
    protected internal virtual void OnDrawOver(SKCanvas canvas, float height) { }

    /// <summary>
    /// Runs the iterator immediately up to its first wait, then across frames until it ends or this object is deactivated.
    /// </summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Routines.Start(this, steps);
    public void StopRoutines() => Routines.StopAll(this);

    public T? Get<T>() where T : class => GameObject.Get<T>();
    public T? GetBelow<T>(bool inactive = false) where T : class => GameObject.GetBelow<T>(inactive);
    public List<T> GetAllBelow<T>(bool inactive = false) where T : class => GameObject.GetAllBelow<T>(inactive);
    public T? GetAbove<T>() where T : class => GameObject.GetAbove<T>();

    /// <summary>Removes this component from its object. OnDisabled and OnDestroyed run at the end of the frame.</summary>
    public void Destroy() => Lifecycle.Destroy(this, now: false);
    public void DestroyNow() => Lifecycle.Destroy(this, now: true);

    public override string ToString() => GameObject == null ? GetType().Name : $"{GetType().Name} of {GameObject.Path}";
}
