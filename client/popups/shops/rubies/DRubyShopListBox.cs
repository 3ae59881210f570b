using Vorna.Engine;
using VORNA.Billing;
using VORNA.Network;

namespace Vorna;

/// <summary>A product of the game server with its store information.</summary>
public readonly record struct StoreProduct(RubyProduct Ruby, BillingProductInfo Billing);

public sealed class DRubyShopListBox : DShopListBox
{
    /// <summary>Leaves out what the store doesn't sell.</summary>
    public void InitList(int shopID, List<RubyProduct> productList, List<BillingProductInfo> billingProductInfoList, DShopPopup shopPopup)
    {
        var sold =
            from product in productList
            let billing = billingProductInfoList.FindLast(info => info.productId == product.productPrice.paymentCode)
            where billing != null && product.baseRewadList.Count > 0
            select new StoreProduct(product, billing);
        FillRows<DRubyShopListItemDescription, StoreProduct>(sold, Add);

        void Add(DRubyShopListItemDescription row, StoreProduct item) => row.AddProduct(shopID, item.Ruby, item.Billing, shopPopup);
    }
}

public sealed class DRubyShopListItemDescription : DShopListItemDescription<StoreProduct>
{
    public void AddProduct(int shopID, RubyProduct product, BillingProductInfo billingProductInfo, DShopPopup shopPopup) =>
        AddProduct(shopID, new StoreProduct(product, billingProductInfo), shopPopup);
}

public sealed class DRubyShopListItem : DShopListItem
{
    [Wired] private List<DRubyShopListProductSlot> _rubyProductSlotList = [];

    public override void SetData(DShopListItemDescription description)
    {
        var row = (DRubyShopListItemDescription)description;
        FillSlots(_rubyProductSlotList, row.Products, Init);

        void Init(DRubyShopListProductSlot slot, StoreProduct item) =>
            slot.InitRubySlot(row.ShopID, item.Ruby, item.Billing, row.ShopPopup);
    }
}
