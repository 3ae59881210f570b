using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Rents out pooled effects. A non-looping effect returns by itself when it ends. Code that keeps an effect should keep a
/// <see cref="HeldEffect"/>, because the emitter may have been rented again by then.
/// </summary>
public sealed class DEffectSystem : DSingleton<DEffectSystem>
{
    private readonly Subject<Unit> _onClearPool = new();
    private DEffectPoolManager _poolManager = null!;

    protected override void OnCreated() => _poolManager = new GameObject("EffectPoolManager", Transform).Add<DEffectPoolManager>();

    /// <summary>Plays an effect in the world; null when there is no such effect.</summary>
    public DEffectEmitter? PlayEffectRenewal(EDAssetBundle kind, string? effectName, Vector3 position,
        bool loop, Action? onComplete, int sortingOrder, string bundleName = "")
    {
        if (string.IsNullOrEmpty(effectName) || RentRenewal(kind, effectName, position, sortingOrder, bundleName) is not { } emitter)
            return null;
        emitter.PlayEffectEmitter(loop, onComplete);
        return emitter;
    }

    public DEffectEmitter? PlayEffect(EDAssetBundle kind, string? effectName, Vector3 position, bool loop,
        Action? onComplete, int sortingOrder) =>
        PlayEffectRenewal(kind, effectName, position, loop, onComplete, sortingOrder);

    /// <summary>Positions the effect, but leaves it inactive until <see cref="DEffectEmitter.PlayEffectEmitter(Action?)"/>.</summary>
    public DEffectEmitter? RentRenewal(EDAssetBundle kind, string effectName, Vector3 position, int sortingOrder, string bundleName = "")
    {
        if (Rent(kind, effectName, position, bundleName) is not { } emitter) return null;
        emitter.RegistTargetPool(_poolManager);
        emitter.SetSortingOrder(sortingOrder);
        return emitter;
    }

    /// <summary>Plays an effect in a UI canvas. The caller must return it, even after it has ended.</summary>
    public DEffectEmitter? PlayUIEffect(EDAssetBundle kind, string? effectName, Transform uiTransform,
        Vector2 localPosition, bool loop, Action? onComplete, int sortingOrder)
    {
        if (string.IsNullOrEmpty(effectName) || RentUIEffect(kind, effectName) is not { } emitter)
            return null;
        emitter.Transform.SetParent(uiTransform, keepWorld: false);
        (emitter.Transform.LocalPosition, emitter.Transform.LocalRotation, emitter.Transform.LocalScale) =
            (new Vector3(localPosition, 0), Quaternion.Identity, Vector3.One);
        emitter.SetSortingOrder(sortingOrder);
        AddUIParticleComponent(emitter.GameObject, Sprite.WorldScale);
        emitter.PlayEffectEmitter(loop, onComplete);
        return emitter;
    }

    public DEffectEmitter? RentUIEffect(EDAssetBundle kind, string effectName) => Rent(kind, effectName, Vector3.Zero, "");

    /// <summary>Makes all particles under the object draw in their canvas, in its units.</summary>
    public void AddUIParticleComponent(GameObject target, float pixelsPerUnit)
    {
        foreach (var part in target.GetAllBelow<DParticleEffect>(inactive: true)) part.EnterCanvas(pixelsPerUnit);
    }

    /// <summary>Returns an effect that the caller is sure to still own.</summary>
    public void Return(DEffectEmitter? emitter)
    {
        if (emitter.Alive() is not { IsRented: true } live) return;
        live.EndRental();
        live.Transform.SetParent(_poolManager.Transform, keepWorld: false);
        live.Transform.LocalPosition = Vector3.Zero;
        _poolManager.Return(live);
    }

    public void ClearPool()
    {
        _poolManager.Clear();
        _onClearPool.OnNext(Unit.Default);
    }

    /// <summary>Emits after each <see cref="ClearPool"/>, for code that holds effects.</summary>
    public Observable<Unit> OnClearPoolAsObservable() => _onClearPool;

    private DEffectEmitter? Rent(EDAssetBundle kind, string effectName, Vector3 position, string bundleName)
    {
        if (ResourceSystem.GetEffectResource(kind, effectName, bundleName) is not { } resource)
        {
            Log.Missing($"effect '{effectName}' of {kind} {bundleName}");
            return null;
        }
        var emitter = _poolManager.Rent(resource.GameObject, resource.GameObject.Name, position);
        emitter.GameObject.Name = resource.GameObject.Name;
        emitter.BeginRental();
        emitter.GameObject.SetActive(false);
        (emitter.Transform.Position, emitter.Transform.Rotation, emitter.Transform.LocalScale) =
            (position, Quaternion.Identity, Vector3.One);
        return emitter;
    }

    // Agreed names that nothing uses at present.
    public void Play(GameObject target)
    {
        foreach (var particles in target.GetAllBelow<ParticleSystem>(inactive: true)) particles.Play(below: false);
    }
}

/// <summary>Pools effects by object name.</summary>
public sealed class DEffectPoolManager : DPoolManager<DEffectEmitter>;
