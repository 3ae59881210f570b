using Vorna.Engine;

namespace Vorna;

/// <summary>A part of the interface that is lifted above the tutorial's dim, until this is disposed.</summary>
public sealed class LiftedObject : IDisposable
{
    private readonly Canvas _canvas;
    private readonly bool _hadOwnOrder;
    private readonly int _order;

    public LiftedObject(GameObject target)
    {
        var own = target.Get<Canvas>();
        _hadOwnOrder = own?.HasOwnOrder == true;
        _order = (own ?? target.Transform.Root.GameObject.Get<Canvas>())?.Order ?? 0;
        DSortingOrderComponent.AddSortingOrder(target, DTutorialSystem.TutorialOrder, 1);
        target.GetOrAdd<HitTester>();
        _canvas = target.Get<Canvas>()!;
    }

    public void Dispose()
    {
        if (_canvas.Alive() is { } canvas) (canvas.HasOwnOrder, canvas.Order) = (_hadOwnOrder, _order);
    }
}
