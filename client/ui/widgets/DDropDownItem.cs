using Vorna.Engine;

namespace Vorna;

/// <summary>One choice of a <see cref="DDropDownUI"/>.</summary>
public abstract class DDropDownItem : Component
{
    [Wired] protected Button _selectBtn = null!;
    protected int _index = -1;

    /// <summary>Gets the item's index when it is chosen.</summary>
    public Action<int>? OnSelectItem { get; set; }

    public void Initialize(int index, Action<int>? OnClickSelect)
    {
        (_index, OnSelectItem) = (index, OnClickSelect);
        _selectBtn.OnClickAddListener(this.OnClickSelect);
    }

    public void OnClickSelect() => OnSelectItem?.Invoke(_index);

    public abstract void InitData(DDropDownItemData itemData);
}
