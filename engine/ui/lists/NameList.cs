namespace Vorna.Engine;

/// <summary>An entry of a <see cref="NameList"/>.</summary>
public sealed class NamedItem(string name, Sprite? icon = null)
{
    public string Name => name;
    public Sprite? Icon => icon;
    public bool IsTicked { get; set; }

    /// <summary>False hides the check box of its row.</summary>
    public bool CanBeTicked { get; init; } = true;
}

/// <summary>A list of names; with an icon or a check box before each if its row template has one.</summary>
public sealed class NameList : ListView<NamedItem>;

public sealed class NameRow : ListRow<NamedItem>
{
    private NamedItem? _item;

    [Wired] public TextBlock Caption { get; set; } = null!;
    [Wired] public Image? Icon { get; set; }
    [Wired] public Toggle? Tick { get; set; }

    public override Graphic[] GraphicsForeground => [Caption];

    protected internal override void OnCreated() => Tick?.Changed += isOn => _item?.IsTicked = isOn;

    public override void SetData(NamedItem item)
    {
        _item = item;
        GameObject.Name = Caption.Text = item.Name;
        Icon?.Sprite = item.Icon;
        Tick?.GameObject.SetActive(item.CanBeTicked);
        Tick?.SetSilently(item.IsTicked);
    }
}
