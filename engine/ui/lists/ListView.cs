using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// A list of rows or tiles with single or multiple selection. It is meant for a mouse: the wheel scrolls, which leaves dragging free
/// for drag and drop. Rows exist only for visible items.
/// </summary>
public abstract class ListView<TItem> : Component where TItem : class
{
    private readonly List<TItem> _items = [];
    private readonly List<int> _selected = [];
    private readonly List<ListRow<TItem>> _rows = [];
    private bool _isStale;

    [Wired] public RectTransform Content { get; set; } = null!;

    /// <summary>An inactive row that all others are copied from.</summary>
    [Wired] public RectTransform Sample { get; set; } = null!;

    /// <summary>The scroll bar's thumb.</summary>
    [Wired] public RectTransform? Thumb { get; set; }

    /// <summary>Rows keep the template's width and are arranged in as many columns as fit.</summary>
    [Wired] public bool IsTiled { get; set; }
    [Wired] public bool SelectsSeveral { get; set; }

    /// <summary>The colour of a selected row's <see cref="ListRow{TItem}.GraphicsForeground"/>.</summary>
    [Wired] public Color SelectedColor { get; set; } = Color.Parse("#17706E");

    /// <summary>The widths of each row's <see cref="ListRow{TItem}.ObjectsToResize"/>; empty leaves them as in the template.</summary>
    [Wired] public List<float> ColumnWidths { get; set; } = [];

    public IReadOnlyList<TItem> Items => _items;

    public List<TItem> SelectedItems => _selected.ConvertAll(position => _items[position]);

    /// <summary>The one that was selected last.</summary>
    public TItem? SelectedItem => _selected.Count > 0 ? _items[_selected[^1]] : null;

    /// <summary>Raised with the item's index. With single selection it is also raised when the selected item is chosen again.</summary>
    public event Action<int>? Selected;
    public event Action<int>? Deselected;

    /// <summary>Keeps the items in this order.</summary>
    protected Comparison<TItem>? Order { get; set; }

    /// <summary>Nothing is selected afterwards, and no event is raised.</summary>
    public void SetItems(IEnumerable<TItem> items)
    {
        _items.Clear();
        _selected.Clear();
        foreach (var item in items) Add(item);
        Redraw();
    }

    public void Add(TItem item) => Insert(Order == null ? _items.Count : _items.FindLastIndex(other => Order(other, item) <= 0) + 1, item);

    protected void Insert(int position, TItem item)
    {
        _items.Insert(position, item);
        ShiftSelection(position, 1);
    }

    public void RemoveAt(int position)
    {
        Deselect(position);
        _items.RemoveAt(position);
        ShiftSelection(position, -1);
    }

    public void Remove(TItem item)
    {
        if (_items.IndexOf(item) is >= 0 and var position) RemoveAt(position);
    }

    private void ShiftSelection(int from, int by)
    {
        for (int i = 0; i < _selected.Count; i++)
            if (_selected[i] >= from) _selected[i] += by;
        Redraw();
    }

    public bool IsSelected(int position) => _selected.Contains(position);

    public void Select(int position)
    {
        if (position < 0 || position >= _items.Count) return;
        if (!SelectsSeveral) DeselectAll();
        if (IsSelected(position)) return;
        _selected.Add(position);
        Guard.Raise(Selected, position);
    }

    public void Deselect(int position)
    {
        if (_selected.Remove(position)) Guard.Raise(Deselected, position);
    }

    public void DeselectAll()
    {
        foreach (int position in _selected.ToArray()) Deselect(position);
    }

    /// <summary>Refreshes the rows after their items have changed.</summary>
    public void Redraw() => _isStale = true;

    protected internal override void OnLateFrame()
    {
        var view = (RectTransform)Content.Parent!;
        var cell = IsTiled ? Sample.Size : new Vector2(view.Width, Sample.Height);
        int columns = Math.Max(1, (int)(view.Width / cell.X));
        Content.Height = (_items.Count + columns - 1) / columns * cell.Y;
        float scrolled = Math.Clamp(Content.AnchoredPosition.Y, 0, Math.Max(0, Content.Height - view.Height));
        Content.AnchoredPosition = new Vector2(0, scrolled);
        ShowThumb(scrolled, view.Height);

        int first = (int)(scrolled / cell.Y) * columns, inSight = ((int)(view.Height / cell.Y) + 2) * columns;
        while (_rows.Count < Math.Min(inSight, _items.Count)) _rows.Add(MakeRow());
        for (int position = first; position < first + _rows.Count; position++)
        {
            var row = _rows[position % _rows.Count];   // a row keeps its item while that is visible
            row.GameObject.SetActive(position < _items.Count);
            if (position >= _items.Count)
            {
                if (row.Position >= 0) row.MovedToCache();
                row.Position = -1;
                continue;
            }
            var place = (RectTransform)row.Transform;
            (place.Size, place.AnchoredPosition) = (cell, new Vector2(position % columns, -(position / columns)) * cell);
            row.ShowSelected(IsSelected(position));
            if (row.Position == position && !_isStale) continue;
            row.Position = position;
            row.SetData(_items[position]);
            ResizeCells(row);
        }
        _isStale = false;
    }

    private void ResizeCells(ListRow<TItem> row)
    {
        float left = 0;
        foreach (var (cell, width) in row.ObjectsToResize.Zip(ColumnWidths))
        {
            var place = (RectTransform)cell.Transform;
            place.AnchorMin = place.AnchorMax = place.Pivot = new Vector2(0, 1);
            (place.Size, place.AnchoredPosition) = (new Vector2(width, Sample.Height), new Vector2(left, 0));
            left += width;
        }
    }

    private ListRow<TItem> MakeRow()
    {
        var row = Sample.GameObject.Instantiate(Content).Get<ListRow<TItem>>()!;
        var place = (RectTransform)row.Transform;
        place.AnchorMin = place.AnchorMax = place.Pivot = new Vector2(0, 1);
        row.Owner = this;
        return row;
    }

    private void ShowThumb(float scrolled, float inSight)
    {
        if (Thumb == null) return;
        Thumb.GameObject.SetActive(Content.Height > inSight);
        if (Content.Height <= inSight) return;
        Thumb.AnchorMax = Thumb.AnchorMax with { Y = 1 - scrolled / Content.Height };
        Thumb.AnchorMin = Thumb.AnchorMin with { Y = 1 - (scrolled + inSight) / Content.Height };
    }
}
