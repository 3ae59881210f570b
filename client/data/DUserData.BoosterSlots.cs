/*
 * Remembers the product and the selection of each booster slot, with at most one entry per slot
 * index. Entries are found by their Index, not by their position in the list, and are made when a
 * slot first gets a product.
 */
using VORNA.Network;

namespace Vorna;

// What the player has chosen in the booster popup, kept while the popup is closed.
public sealed partial class DUserData
{
    private readonly List<DBoosterPopupItemSlotInfo> _boosterPopupItemSlotInfos = [];

    public List<DBoosterPopupItemSlotInfo> GetBoosterPopupItemSlotInfos() => _boosterPopupItemSlotInfos;

    public void AddBoosterPopupItemSlotInfo(uint slotIndex, BoosterProduct? product)
    {
        if (product == null) return;
        if (Slot(slotIndex) is { } slot) slot.SetProduct(product);
        else _boosterPopupItemSlotInfos.Add(new(slotIndex, product));
    }

    /// <summary>
    /// A slot that never had a product has no entry, so selecting it does nothing and it reads as
    /// unselected.
    /// </summary>
    public void SetSelectBoosterPopupItemSlot(uint slotIndex, bool isSelect) => Slot(slotIndex)?.SetSelect(isSelect);
    public bool IsSelectBoosterPopupItemSlot(uint slotIndex) => Slot(slotIndex)?.IsSelect ?? false;
    public void ResetSelectedBoosterProductIds() => _boosterPopupItemSlotInfos.ForEach(slot => slot.SetSelect(false));

    private DBoosterPopupItemSlotInfo? Slot(uint index) => _boosterPopupItemSlotInfos.Find(slot => slot.Index == index);
}
