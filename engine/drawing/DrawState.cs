namespace Vorna.Engine;

/// <summary>What all that is drawn below an object takes over from it.</summary>
public struct DrawState
{
    /// <summary>Sorting layer and order of interface elements: those of their canvas.</summary>
    public int Layer, Order;
    /// <summary>Below a canvas, which then says where its elements stand in the order.</summary>
    public bool InCanvas;
    public float Alpha;
    /// <summary>An area of <see cref="DrawList"/> outside which nothing shows; 0 for none.</summary>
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

    /// <summary>Switched off, it takes all that is here and below out of the picture, instead of leaving it as it is.</summary>
    bool HidesWhenDisabled => false;

    void Leave(DrawList list) { }
}
