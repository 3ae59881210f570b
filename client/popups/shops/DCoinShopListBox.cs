/*
 * Lays out coin products in rows: InitList has FillRows spread them over row descriptions, and
 * each row hands its products on to its slots.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

public sealed class DCoinShopListBox : DShopListBox
{
    public override void InitList<T>(int shopID, List<T> productList, DShopPopup shopPopup) =>
        FillRows<DShopListItemDescription<T>, T>(productList, (row, item) => row.AddProduct(shopID, item, shopPopup));
}

public sealed class DCoinShopListItem : DShopListItem
{
    [Wired] private List<DCoinShopListProductSlot> _coinProductSlotList = [];

    public override void SetData(DShopListItemDescription description)
    {
        // Holds only for rows built from CoinProduct; a list of another product type would make
        // this cast throw.
        var row = (DShopListItemDescription<CoinProduct>)description;
        FillSlots(_coinProductSlotList, row.Products, (slot, product) => slot.InitCoinSlot(row.ShopID, product, row.ShopPopup));
    }
}
