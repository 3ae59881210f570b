namespace Vorna.Engine;

/// <summary>Everything on this object and below stands as one at this place of the drawing order.</summary>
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
