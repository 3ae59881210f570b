using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Places a part of the interface, an effect or pictures of the world in the drawing order, counted from a base.</summary>
public sealed class DSortingOrderComponent : Component
{
    private const int LoadedOrder = 500;

    [Wired] private int _localSortingOrder = 1;
    [Wired] private bool _isSetOnAwake;
    private DEffectEmitter? _effectEmitter;

    public int LocalSortingOrder { get => _localSortingOrder; set => _localSortingOrder = value; }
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

    /// <summary>Lends an effect, asleep; null when there is no such effect.</summary>
    public static DSortingOrderComponent? Rent(string effectName, Transform? parent, EDAssetBundle bundleType)
    {
        if (DEffectSystem.Instance.RentRenewal(bundleType, effectName, Vector3.Zero, 0) is not { } emitter) return null;
        if (parent != null) emitter.Transform.SetParent(parent, keepWorld: false);
        return emitter.GameObject.GetOrAdd<DSortingOrderComponent>();
    }

    /// <summary>
    /// Lends an effect and puts it in the middle of its parent, where it stays until it is returned and can be played any number of
    /// times. Loading it again there takes the place of one that has played out. Without a parent it plays once and goes back.
    /// </summary>
    public static DSortingOrderComponent? Load(string effectName, Transform? parent, EDAssetBundle bundleType)
    {
        DEffectSystem.Instance.Return(SpentBelow(parent, effectName));
        if (DEffectSystem.Instance.RentRenewal(bundleType, effectName, Vector3.Zero, LoadedOrder) is not { } emitter) return null;
        if (parent != null) emitter.StayWithHolder();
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

    private static DEffectEmitter? SpentBelow(Transform? parent, string effectName) => parent?.Children
        .Where(child => child.GameObject.Name == effectName)
        .Select(child => child.GameObject.Get<DEffectEmitter>())
        .FirstOrDefault(emitter => emitter is { IsSpent: true });

    /// <summary>Gives a part of the interface a place in the order of its own.</summary>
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
}
