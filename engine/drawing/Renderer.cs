namespace Vorna.Engine;

/// <summary>Draws something in the world, with its own sorting layer and order.</summary>
public abstract class Renderer : Component, IDrawn
{
    private string _sortingLayer = "Default";
    protected internal int LayerIndex { get; private set; }

    [Wired] public string SortingLayer { get => _sortingLayer; set => (_sortingLayer, LayerIndex) = (value, SortingLayers.Index(value)); }
    [Wired] public int Order { get; set; }

    public abstract void Draw(DrawList list);
}
