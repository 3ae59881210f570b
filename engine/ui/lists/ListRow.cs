namespace Vorna.Engine;

/// <summary>
/// A reusable row of a <see cref="ListView{TItem}"/>. With multiple selection, a press already selects the row so that a drag can
/// follow, and a click on a selected row deselects it.
/// </summary>
public abstract class ListRow<TItem> : Component, IPointerDown, IPointerClick, IDrag where TItem : class
{
    private bool _wasSelected, _wasDragged, _showsSelected;
    private Color[] _ownColors = [];

    [Wired] public GameObject? SelectedMark { get; set; }

    public ListView<TItem> Owner { get; internal set; } = null!;
    public int Position { get; internal set; } = -1;

    /// <summary>These take the list's <see cref="ListView{TItem}.SelectedColor"/> while the row is selected.</summary>
    public virtual Graphic[] GraphicsForeground => [];

    /// <summary>The row's cells from left to right, for a list with <see cref="ListView{TItem}.ColumnWidths"/>.</summary>
    public virtual GameObject[] ObjectsToResize => [];

    public abstract void SetData(TItem item);

    /// <summary>The row is no longer needed, and is kept inactive for a later item.</summary>
    public virtual void MovedToCache() { }

    internal void ShowSelected(bool isSelected)
    {
        SelectedMark?.SetActive(isSelected);
        if (isSelected == _showsSelected) return;
        _showsSelected = isSelected;
        var graphics = GraphicsForeground;
        if (isSelected) _ownColors = Array.ConvertAll(graphics, graphic => graphic.Color);
        foreach (var (index, graphic) in graphics.Index()) graphic.Color = isSelected ? Owner.SelectedColor : _ownColors[index];
    }

    public void OnPointerDown(PointerEvent e)
    {
        (_wasSelected, _wasDragged) = (Owner.IsSelected(Position), false);
        if (Owner.SelectsSeveral) Owner.Select(Position);
    }

    public void OnDrag(PointerEvent e) => _wasDragged = true;

    public void OnPointerClick(PointerEvent e)
    {
        if (!Owner.SelectsSeveral) Owner.Select(Position);
        else if (_wasSelected && !_wasDragged) Owner.Deselect(Position);
    }
}
