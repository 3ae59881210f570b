using Vorna.Engine;

namespace Vorna;

/// <summary>One choice of a <see cref="DDropDownUI"/>.</summary>
public abstract class DDropDownItem : Component
{
    [Wired] protected Button _selectBtn = null!;
    protected int _index = -1;
    private Action<int>? _onSelectItem;

    public void Initialize(int index, Action<int>? OnClickSelect)
    {
        (_index, _onSelectItem) = (index, OnClickSelect);
        _selectBtn.OnClickAddListener(this.OnClickSelect);
    }

    public void OnClickSelect() => _onSelectItem?.Invoke(_index);

    public abstract void InitData(DDropDownItemData itemData);
}
