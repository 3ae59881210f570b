using VORNA.Network;

namespace Vorna;

/// <summary>All that can come out of a surprise box, in the server's order.</summary>
public sealed class DRandomItemListBox : DListBoxUI<DRandomItemRatioListItem, DRandomItemListDescription>
{
    /// <param name="isShowRate">Called by each row that scrolls into view; null never shows odds.</param>
    public void InitList(List<GachaItem> itemList, Func<bool>? isShowRate)
    {
        Initialize();
        foreach (var item in itemList) AddItem(new DRandomItemListDescription(item, isShowRate));
        RefreshList();
    }

    public void SetShowDropRatio(bool isOn)
    {
        foreach (var row in ItemCompDic.Values) row.ShowDropRatio(isOn);
    }

    // Agreed names that nothing uses at present.
    public void RefreshListBox()
    {
        foreach (var row in ItemCompDic.Values) row.RefreshUI();
    }
}

public sealed class DRandomItemListDescription(GachaItem item, Func<bool>? isShowRate) : DListBoxItemDescription
{
    public GachaItem RandomGachaItem => item;
    public Func<bool>? IsShowRate => isShowRate;
}
