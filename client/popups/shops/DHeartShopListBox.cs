/*
 * Lays out heart products in rows: InitList turns the product list into row descriptions, and each
 * row fills its own slots from its description.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

public sealed class DHeartShopListBox : DShopListBox
{
    public override void InitList<T>(int shopID, List<T> productList, DShopPopup shopPopup) =>
        FillRows<DShopListItemDescription<T>, T>(productList, (row, item) => row.AddProduct(shopID, item, shopPopup));
}

public sealed class DHeartShopListItem : DShopListItem
{
    [Wired] private List<DHeartShopListProductSlot> _heartProductSlotList = [];

    public override void SetData(DShopListItemDescription description)
    {
        // The description has to come from a list of HeartProduct, since a row made for another
        // product type fails this cast.
        var row = (DShopListItemDescription<HeartProduct>)description;
        FillSlots(_heartProductSlotList, row.Products, (slot, product) => slot.InitHeartSlot(row.ShopID, product, row.ShopPopup));
    }
}
