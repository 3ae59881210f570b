namespace Vorna.Engine;

/// <summary>
/// The base class of visible UI elements. Under a canvas it uses the canvas's drawing order, otherwise its own. By default it takes
/// touches even when transparent.
/// </summary>
public abstract class Graphic : Renderer, IColored
{
    [Wired] public Color Color { get; set; } = Color.White;
    [Wired] public bool TakesTouches { get; set; } = true;

    /// <summary>The rectangle in local space; empty if the object has no <see cref="RectTransform"/>.</summary>
    public Rect Rect => Transform is RectTransform rect ? rect.Rect : default;

    public sealed override void Draw(DrawList list)
    {
        var (layer, order) = list.State.InCanvas ? (list.State.Layer, list.State.Order) : (LayerIndex, Order);
        Draw(list, layer, order);
        if (TakesTouches && list.State.TakesTouches) list.Touchable(this, layer, order, Transform.ToWorld2D, Rect);
    }

    protected abstract void Draw(DrawList list, int layer, int order);

    /// <summary>Call this when the preferred size may have changed, so that parent layouts update before the next draw.</summary>
    protected void ChangeSize() => Layout.Changed(Transform);
}
