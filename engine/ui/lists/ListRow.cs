namespace Vorna.Engine;

/// <summary>
/// Shows one item of a <see cref="ListView{TItem}"/> after another. Where several can be selected, the press selects, so that it can
/// go on as a drag, and a click on a selected row lets go of it.
/// </summary>
public abstract class ListRow<TItem> : Component, IPointerDown, IPointerClick, IDrag where TItem : class
{
    private bool _wasSelected, _wasDragged;

    [Wired] public GameObject? SelectedMark { get; set; }

    public ListView<TItem> Owner { get; internal set; } = null!;
    public int Position { get; internal set; } = -1;

    public abstract void SetData(TItem item);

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
