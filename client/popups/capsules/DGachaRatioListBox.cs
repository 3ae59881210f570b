/*
 * Lists a capsule's toys in rows of two and switches the rows between names and odds.
 */
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

public sealed class DGachaRatioListBox : DListBoxUI<DGachaRatioListItem, DGachaRatioListDescription>
{
    public void InitList(DGachaRatioPopup ratioPopup, List<GachaItem> itemList, VORNA_ENUM_CharacterGacha gachaType)
    {
        Initialize();
        // Five toys give rows of two, two and one; the last row's RightGacha is then null, and its
        // right half is hidden.
        foreach (var pair in itemList.Chunk(2))
            AddItem(new() { LeftGacha = pair[0], RightGacha = pair.ElementAtOrDefault(1), RatioPopup = ratioPopup, GachaType = gachaType });
        RefreshList();
    }

    public void SetShowDropRatio(DGachaRatioPopup ratioPopup)
    {
        // Reaches the rows in ItemCompDic; a row filled later reads IsShowRate itself in SetData.
        foreach (var row in ItemCompDic.Values) row.ShowDropRatio(ratioPopup.IsShowRate);
    }

    // Agreed names that nothing uses at present.
    public void RefreshRewardInfo()
    {
        foreach (var row in ItemCompDic.Values) row.RefreshUI();
    }
}
