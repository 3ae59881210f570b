namespace Vorna.Engine;

/// <summary>The drawing state that an object's descendants inherit.</summary>
public struct DrawState
{
    /// <summary>The sorting layer and order of UI elements, taken from their canvas.</summary>
    public int Layer, Order;
    /// <summary>Whether this is below a canvas, which then decides its elements' sorting order.</summary>
    public bool InCanvas;
    public float Alpha;
    /// <summary>The index of the <see cref="DrawList"/>'s clip area; 0 for no clipping.</summary>
    public int Clip;
    /// <summary>False while a group keeps everything below it from reacting.</summary>
    public bool Reacts;
    /// <summary>False where nothing takes touches: outside a canvas or below one without a hit tester.</summary>
    public bool TakesTouches;
}

/// <summary>A component that draws triangles into the list.</summary>
public interface IDrawn
{
    void Draw(DrawList list);
}

/// <summary>A component that changes how everything on its object and below is drawn: a canvas, a group, a mask.</summary>
public interface IDrawScope
{
    /// <summary>Changes <see cref="DrawList.State"/>; false when nothing here is drawn.</summary>
    bool Enter(DrawList list);

    /// <summary>Whether disabling it hides its object and descendants, instead of just having no effect.</summary>
    bool HidesWhenDisabled => false;

    void Leave(DrawList list) { }
}
