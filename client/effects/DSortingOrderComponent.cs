using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Sets the drawing order of a UI element, an effect or world sprites, relative to a base order.</summary>
public sealed class DSortingOrderComponent : Component
{
    private const int LoadedOrder = 500;

    [Wired] private int _localSortingOrder = 1;
    [Wired] private bool _isSetOnAwake;
    private DEffectEmitter? _effectEmitter;

    public DEffectEmitter? EffectEmitter => _effectEmitter ??= Get<DEffectEmitter>();
    public int SortingOrder => Get<Canvas>()?.Order ?? _localSortingOrder;

    protected override void OnCreated()
    {
        if (_isSetOnAwake) SetSortingOrder(Transform.Root.GameObject.Get<Canvas>()?.Order ?? 0, _localSortingOrder);
    }

    public void SetSortingOrder(int baseOrder, int localOrder)
    {
        int order = baseOrder + localOrder;
        if (Get<Canvas>() is { } canvas)
        {
            (canvas.HasOwnOrder, canvas.Order) = (true, order);
            return;
        }
        var emitters = GetAllBelow<DEffectEmitter>(inactive: true);
        foreach (var emitter in emitters) emitter.SetSortingOrder(order);
        if (emitters.Count > 0) return;
        foreach (var renderer in GetAllBelow<Renderer>(inactive: true)) renderer.Order = order;
    }

    /// <summary>
    /// Rents an effect and centres it on its parent, where it stays and can be replayed until it is returned. A finished effect of the
    /// same name there is replaced. Without a parent it plays once and returns to the pool.
    /// </summary>
    public static DSortingOrderComponent? Load(string effectName, Transform? parent, EDAssetBundle bundleType)
    {
        DEffectSystem.Instance.Return(FindFinishedEffect(parent, effectName));
        if (DEffectSystem.Instance.RentRenewal(bundleType, effectName, Vector3.Zero, LoadedOrder) is not { } emitter)
            return null;
        if (parent != null) emitter.KeepWhenFinished();
        emitter.Transform.SetParent(parent, keepWorld: false);
        (emitter.Transform.LocalPosition, emitter.Transform.LocalRotation, emitter.Transform.LocalScale) =
            (Vector3.Zero, Quaternion.Identity, Vector3.One);
        return emitter.GameObject.GetOrAdd<DSortingOrderComponent>();
    }

    public static DSortingOrderComponent? Load(string effectName, Transform? parent, int baseOrder,
        int localOrder, EDAssetBundle bundleType)
    {
        var loaded = Load(effectName, parent, bundleType);
        loaded?.SetSortingOrder(baseOrder, localOrder);
        return loaded;
    }

    private static DEffectEmitter? FindFinishedEffect(Transform? parent, string effectName) => parent?.Children
        .Where(child => child.GameObject.Name == effectName)
        .Select(child => child.GameObject.Get<DEffectEmitter>())
        .FirstOrDefault(emitter => emitter is { IsFinished: true });

    /// <summary>Gives a UI element its own drawing order.</summary>
    public static DSortingOrderComponent AddSortingOrder(GameObject target)
    {
        if (target.Get<DEffectEmitter>() == null) target.GetOrAdd<Canvas>().HasOwnOrder = true;
        return target.GetOrAdd<DSortingOrderComponent>();
    }

    public static DSortingOrderComponent AddSortingOrder(GameObject target, int baseOrder, int localOrder)
    {
        var component = AddSortingOrder(target);
        component.SetSortingOrder(baseOrder, localOrder);
        return component;
    }

    // Agreed names that nothing uses at present.
    public int LocalSortingOrder { get => _localSortingOrder; set => _localSortingOrder = value; }

    /// <summary>Rents an inactive effect; null if there is no such effect.</summary>
    public static DSortingOrderComponent? Rent(string effectName, Transform? parent, EDAssetBundle bundleType)
    {
        if (DEffectSystem.Instance.RentRenewal(bundleType, effectName, Vector3.Zero, 0) is not { } emitter)
            return null;
        if (parent != null) emitter.Transform.SetParent(parent, keepWorld: false);
        return emitter.GameObject.GetOrAdd<DSortingOrderComponent>();
    }
}
