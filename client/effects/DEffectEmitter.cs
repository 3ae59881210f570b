using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Stands at the root of every effect: plays all its parts together, and when the last one has ended, tells so once and goes back to
/// the pool it came from.
/// </summary>
public sealed class DEffectEmitter : Component
{
    private static readonly List<DEffectBase> Found = [];

    /// <summary>Ends the effect earlier than its parts would; 0 for not.</summary>
    [Wired] private float _lifeTime;
    private Action? _onComplete;
    private DEffectPoolManager? _targetPool;
    private int _plays;
    private bool _loop, _staysWithHolder;

    public float LifeTime => _lifeTime;
    public List<DEffectBase>? EffectList { get; private set; }
    public int SortingOrder { get; private set; }
    public string SortingLayer { get; private set; } = "Default";

    /// <summary>Which loan this is; grows each time it is lent.</summary>
    public int Rental { get; private set; }
    internal bool IsRented { get; private set; }

    /// <summary>It has played to its end and sleeps with its holder.</summary>
    internal bool IsSpent { get; private set; }

    /// <summary>Nothing that the last holder has set is left.</summary>
    internal void BeginRental()
    {
        (Rental, IsRented) = (Rental + 1, true);
        (_loop, _staysWithHolder, IsSpent) = (false, false, false);
        // Backwards, since several parts may have scaled one object after each other.
        for (int i = Parts.Count - 1; i >= 0; i--) Parts[i].Refresh();
    }

    internal void EndRental() => (IsRented, _targetPool, _onComplete) = (false, null, null);

    public void RegistTargetPool(DEffectPoolManager pool) => _targetPool = pool;

    /// <summary>After each play it falls asleep where it is, in place of going back to the pool.</summary>
    internal void StayWithHolder() => _staysWithHolder = true;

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

    /// <summary>Plays, and lasts as long as the effect.</summary>
    public IEnumerator<Wait> PlayAndWait(Action? onComplete)
    {
        Play(onComplete);
        return WatchEnd();
    }

    private void Play(Action? onComplete)
    {
        if (Rental > 0 && !IsRented) Log.Error($"The effect '{GameObject.Name}' is played after it has been returned.");
        (_plays, IsSpent) = (_plays + 1, false);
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
        // Whoever was told may have returned it already or played it again.
        if (rental != Rental || plays != _plays || IsDestroyed) yield break;
        if (_staysWithHolder)
        {
            IsSpent = true;
            GameObject.SetActive(false);
        }
        else if (_targetPool != null) DEffectSystem.Instance?.Return(this, rental);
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

    /// <summary>Finds all that can play in here, and gives it the part that plays it.</summary>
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

    /// <summary>Of all particles.</summary>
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
        // Templates may hold parts that play nothing, but stand somewhere in the order.
        Found.Clear();
        GameObject.GetAllBelow(Found, inactive: true);
        foreach (var part in Found) part.SetSortingOrder(order);
        Found.Clear();
    }

    public void SetFlipX(bool flip) =>
        Transform.LocalRotation = flip ? Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI) : Quaternion.Identity;

    /// <summary>Begins anew.</summary>
    public void Reset()
    {
        if (EffectList == null) return;
        foreach (var part in EffectList) part.Reset();
    }

    /// <summary>Lets it die away; it neither completes nor returns.</summary>
    public void Stop()
    {
        StopRoutines();
        if (EffectList == null) return;
        foreach (var part in EffectList) part.Stop();
    }

    protected override void OnDestroyed() => _onComplete = null;
}
