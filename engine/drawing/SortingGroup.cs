namespace Vorna.Engine;

/// <summary>Sorts this object and its descendants as one unit in the drawing order.</summary>
public sealed class SortingGroup : Component, IDrawScope
{
    private string _sortingLayer = "Default";
    private int _layer;

    [Wired] public string SortingLayer { get => _sortingLayer; set => (_sortingLayer, _layer) = (value, SortingLayers.Index(value)); }
    [Wired] public int Order { get; set; }

    public bool Enter(DrawList list)
    {
        list.BeginGroup(_layer, Order);
        return true;
    }

    public void Leave(DrawList list) => list.EndGroup();
}
