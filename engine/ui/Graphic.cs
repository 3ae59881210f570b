namespace Vorna.Engine;

/// <summary>
/// What shows in a rectangle of the interface. Below a canvas it stands at the canvas's place in the drawing order, elsewhere
/// at its own. It takes touches unless told not to, even when transparent.
/// </summary>
public abstract class Graphic : Renderer, IColored
{
    [Wired] public Color Color { get; set; } = Color.White;
    [Wired] public bool TakesTouches { get; set; } = true;

    /// <summary>The rectangle in the object's own coordinates; without size on an object that has none.</summary>
    public Rect Rect => Transform is RectTransform rect ? rect.Rect : default;

    public sealed override void Draw(DrawList list)
    {
        var (layer, order) = list.State.InCanvas ? (list.State.Layer, list.State.Order) : (LayerIndex, Order);
        Draw(list, layer, order);
        if (TakesTouches && list.State.TakesTouches) list.Touchable(this, layer, order, Transform.ToWorld2D, Rect);
    }

    protected abstract void Draw(DrawList list, int layer, int order);

    /// <summary>
    /// Call it when the preferred size may have changed; layouts above then arrange themselves anew before the next picture.
    /// </summary>
    protected void ChangeSize() => Layout.Changed(Transform);
}
