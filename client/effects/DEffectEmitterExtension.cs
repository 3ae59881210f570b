using Vorna.Engine;

namespace Vorna;

/// <summary>Whether an effect is drawn behind or in front of something.</summary>
public enum eEffectSortringOrder { None = -1, Back = 0, Front = 1, Max = 2 }

/// <summary>Drawing orders in a stage: on the fields, and above everything on the board.</summary>
public enum eDGameSortingLayer { None = -1, StageField = 10, Effect = 500, Max }

/// <summary>Sets an effect's drawing order relative to another object.</summary>
public static class DEffectEmitterExtension
{
    public static void SetSorting(this DEffectEmitter emitter, eEffectSortringOrder order, int targetOrder) =>
        emitter.SetSortingOrder(order switch
        {
            eEffectSortringOrder.Back => targetOrder - 1,
            eEffectSortringOrder.Front => targetOrder + 1,
            _ => targetOrder
        });

    private static int CanvasOrder(Component element) => element.Transform.GetParentCanvas()?.Order ?? 0;

    // Agreed names that nothing uses at present.
    public static void SetSortingOrder(this DEffectEmitter emitter, Image image, eEffectSortringOrder order) =>
        emitter.SetSorting(order, CanvasOrder(image));

    public static void SetSortingOrder(this DEffectEmitter emitter, SpriteRenderer renderer, eEffectSortringOrder order) =>
        emitter.SetSorting(order, renderer.Order);

    public static void SetSortingOrder(this DEffectEmitter emitter, DSpineObject spine, eEffectSortringOrder order) =>
        emitter.SetSorting(order, spine.GetSortingOrder());

    public static void SetSortingOrder(this DEffectEmitter emitter, SkeletonGraphic graphic, eEffectSortringOrder order, int add) =>
        emitter.SetSorting(order, CanvasOrder(graphic) + add);

    public static void SetSortingOrder(this DEffectEmitter emitter, DSortingOrderComponent component, eEffectSortringOrder order) =>
        emitter.SetSorting(order, component.SortingOrder);

    /// <summary>Sets the order relative to the nearest parent canvas; does nothing without one.</summary>
    public static void SetSortingOrderNearestCanvas(this DEffectEmitter emitter, int additionalOrder)
    {
        if (emitter.Transform.GetParentCanvas() is { } canvas) emitter.SetSortingOrder(canvas.Order + additionalOrder);
    }
}
