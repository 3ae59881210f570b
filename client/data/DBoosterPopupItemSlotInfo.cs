/*
 * Holds one slot's product and selection flag, changed only through the two setter methods, while
 * the index stays fixed from construction.
 */
using VORNA.Network;

namespace Vorna;

/// <summary>A slot of the booster popup.</summary>
public sealed class DBoosterPopupItemSlotInfo(uint index, BoosterProduct product)
{
    public uint Index { get; } = index;
    public BoosterProduct Product { get; private set; } = product;
    public bool IsSelect { get; private set; }

    public void SetProduct(BoosterProduct product) => Product = product;
    public void SetSelect(bool isSelect) => IsSelect = isSelect;
}
