using System.Numerics;

namespace Vorna.Engine;

/// <summary>An entry of a <see cref="TreeView"/>.</summary>
public sealed class TreeViewItem(string name, int value = 0)
{
    public string Name => name;
    public int Value => value;
    public List<TreeViewItem> Children { get; init; } = [];
    public bool IsExpanded { get; set; }
    /// <summary>0 for a root; set when the view lists it.</summary>
    public int Depth { get; internal set; }
}

/// <summary>A list of expandable entries. Its items are the entries that aren't inside a collapsed one.</summary>
public sealed class TreeView : ListView<TreeViewItem>
{
    private List<TreeViewItem> _roots = [];

    public void SetRoots(IEnumerable<TreeViewItem> roots)
    {
        _roots = [.. roots];
        SetItems(Unfolded(_roots, 0));
    }

    /// <summary>Entries that stay listed stay selected.</summary>
    public void SetExpanded(TreeViewItem item, bool isExpanded)
    {
        item.IsExpanded = isExpanded;
        var listed = Unfolded(_roots, 0).ToList();
        foreach (var hidden in Items.Except(listed).ToList()) Remove(hidden);
        foreach (var (position, entry) in listed.Index())
            if (Items.ElementAtOrDefault(position) != entry) Insert(position, entry);
    }

    private static IEnumerable<TreeViewItem> Unfolded(List<TreeViewItem> items, int depth)
    {
        foreach (var item in items)
        {
            item.Depth = depth;
            yield return item;
            if (!item.IsExpanded) continue;
            foreach (var child in Unfolded(item.Children, depth + 1)) yield return child;
        }
    }
}

public sealed class TreeRow : ListRow<TreeViewItem>
{
    private const float Indent = 20;

    private TreeViewItem _item = null!;

    [Wired] public TextBlock Caption { get; set; } = null!;
    [Wired] public Toggle Fold { get; set; } = null!;
    /// <summary>The parent of the caption and the toggle; indented by the entry's depth.</summary>
    [Wired] public RectTransform Indented { get; set; } = null!;

    public override Graphic[] GraphicsForeground => [Caption];

    protected internal override void OnCreated() => Fold.Changed += isOn => ((TreeView)Owner).SetExpanded(_item, isOn);

    public override void SetData(TreeViewItem item)
    {
        _item = item;
        GameObject.Name = Caption.Text = item.Name;
        Indented.AnchoredPosition = new Vector2(item.Depth * Indent, 0);
        Fold.GameObject.SetActive(item.Children.Count > 0);
        Fold.SetSilently(item.IsExpanded);
    }
}
