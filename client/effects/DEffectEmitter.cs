using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// The root component of an effect. It plays all parts together and, when the last has ended, calls back once and returns to its pool.
/// </summary>
public sealed class DEffectEmitter : Component
{
    private static readonly List<DEffectBase> Found = [];

    /// <summary>A time limit in seconds; 0 for no limit.</summary>
    [Wired] private float _lifeTime;
    private Action? _onComplete;
    private DEffectPoolManager? _targetPool;
    private int _plays;
    private bool _loop, _isKeptWhenFinished;

    public List<DEffectBase>? EffectList { get; private set; }
    public int SortingOrder { get; private set; }
    public string SortingLayer { get; private set; } = "Default";

    /// <summary>Identifies the current rental; incremented each time it is rented.</summary>
    public int Rental { get; private set; }
    internal bool IsRented { get; private set; }

    /// <summary>It has ended and stays inactive under its parent, still rented.</summary>
    internal bool IsFinished { get; private set; }

    /// <summary>Resets everything that the previous user has set.</summary>
    internal void BeginRental()
    {
        (Rental, IsRented) = (Rental + 1, true);
        (_loop, _isKeptWhenFinished, IsFinished) = (false, false, false);
        // In reverse, because several parts may have scaled the same object in turn.
        for (int i = Parts.Count - 1; i >= 0; i--) Parts[i].Refresh();
    }

    internal void EndRental() => (IsRented, _targetPool, _onComplete) = (false, null, null);

    public void RegistTargetPool(DEffectPoolManager pool) => _targetPool = pool;

    /// <summary>After playing it is deactivated in place instead of returning to the pool.</summary>
    internal void KeepWhenFinished() => _isKeptWhenFinished = true;

    public void PlayEffectEmitter(bool loop, Action? onComplete)
    {
        _loop = loop;
        PlayEffectEmitter(onComplete);
    }

    /// <summary>A looping effect runs until it is returned, and never completes.</summary>
    public void PlayEffectEmitter(Action? onComplete)
    {
        Play(onComplete);
        if (!_loop) StartRoutine(WatchEnd());
    }

    private void Play(Action? onComplete)
    {
        if (Rental > 0 && !IsRented) Log.Error($"The effect '{GameObject.Name}' is played after it has been returned.");
        (_plays, IsFinished) = (_plays + 1, false);
        GameObject.SetActive(true);
        _onComplete = onComplete;
        foreach (var part in Parts) part.PlayEffect();
    }

    private IEnumerator<Wait> WatchEnd()
    {
        int rental = Rental;
        for (float left = _lifeTime; ;)
        {
            left -= Clock.Delta;
            if (_lifeTime > 0 && left <= 0 || HaveAllEnded()) break;
            yield return Wait.Frame;
        }
        var complete = _onComplete;
        _onComplete = null;
        int plays = _plays;
        complete?.Invoke();
        // The callback may have returned or replayed it.
        if (rental != Rental || plays != _plays || IsDestroyed) yield break;
        if (_isKeptWhenFinished)
        {
            IsFinished = true;
            GameObject.SetActive(false);
        }
        else if (_targetPool != null) DEffectSystem.Instance?.Return(this);
    }

    private bool HaveAllEnded()
    {
        foreach (var part in EffectList!)
            if (!part.IsEffectEnd()) return false;
        return true;
    }

    private List<DEffectBase> Parts
    {
        get
        {
            if (EffectList == null) ApplyChildEffectBase();
            return EffectList!;
        }
    }

    /// <summary>Adds a part component to every playable descendant, and collects the parts.</summary>
    public void ApplyChildEffectBase()
    {
        (EffectList ??= []).Clear();
        Collect(GameObject, EffectList);

        static void Collect(GameObject thing, List<DEffectBase> parts)
        {
            Take<ParticleSystem, DParticleEffect>(thing, parts);
            Take<ClipPlayer, DAnimationEffect>(thing, parts);
            Take<MeshRenderer, DMeshRenderEffect>(thing, parts);
            Take<Trail, DMeshRenderEffect>(thing, parts);
            Take<SpriteRenderer, DSpriteRenderEffect>(thing, parts);
            foreach (var child in thing.Transform.Children) Collect(child.GameObject, parts);
        }

        static void Take<TShown, TPart>(GameObject thing, List<DEffectBase> parts) where TShown : Component where TPart : DEffectBase, new()
        {
            if (thing.Get<TShown>() == null) return;
            var part = thing.GetOrAdd<TPart>();
            part.Initialize();
            parts.Add(part);
        }
    }

    public void SetScale(float scale)
    {
        foreach (var part in Parts) part.SetScale(scale);
    }

    public void SetStartDelay(float delay)
    {
        foreach (var part in Parts) part.SetStartDelay(delay);
    }

    /// <summary>Applies to all particle systems.</summary>
    public void SetStartColor(Color color)
    {
        foreach (var part in Parts) (part as DParticleEffect)?.SetStartColor(color);
    }

    public void SetSortingLayer(string name)
    {
        SortingLayer = name;
        foreach (var part in Parts) part.SetSortingLayer(name);
    }

    public void SetSortingOrder(int order)
    {
        SortingOrder = order;
        _ = Parts;
        // Templates may contain parts that aren't played but still need a drawing order.
        Found.Clear();
        GameObject.GetAllBelow(Found, inactive: true);
        foreach (var part in Found) part.SetSortingOrder(order);
        Found.Clear();
    }

    public void SetFlipX(bool flip) =>
        Transform.LocalRotation = flip ? Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI) : Quaternion.Identity;

    /// <summary>Restarts all parts.</summary>
    public void Reset()
    {
        if (EffectList == null) return;
        foreach (var part in EffectList) part.Reset();
    }

    protected override void OnDestroyed() => _onComplete = null;

    // Agreed names that nothing uses at present.
    public float LifeTime => _lifeTime;

    /// <summary>Plays, and waits until the effect has ended.</summary>
    public IEnumerator<Wait> PlayAndWait(Action? onComplete)
    {
        Play(onComplete);
        return WatchEnd();
    }

    /// <summary>Stops emitting, without completing or returning to the pool.</summary>
    public void Stop()
    {
        StopRoutines();
        if (EffectList == null) return;
        foreach (var part in EffectList) part.Stop();
    }
}
