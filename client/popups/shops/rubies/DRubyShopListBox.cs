/*
 * Lists the ruby products together with the prices that the store gives for them. AskPrices sends
 * the payment codes to the store, and its answer leads to InitList, which joins both sides by code
 * and fills rows of two. Each row's list item then hands the pairs to its slots.
 */
using Vorna.Engine;
using Vorna.Sdk;
using VORNA.Network;
using BillingProductInfo = VORNA.Billing.BillingProductInfo;

namespace Vorna;

/// <summary>A product of the game server with its store information.</summary>
public readonly record struct StoreProduct(RubyProduct Ruby, BillingProductInfo Billing);

/// <summary>
/// The inherited generic InitList isn't overridden and does nothing, so AskPrices is the way to
/// fill this box.
/// </summary>
public sealed class DRubyShopListBox : DShopListBox
{
    /// <summary>Shows the products once the store has told its prices. If it fails, the publisher's layer shows the error.</summary>
    public void AskPrices(int shopID, List<RubyProduct> productList, DShopPopup shopPopup)
    {
        using var codes = new StringList();
        foreach (var product in productList) codes.Add(product.productPrice.paymentCode);
        // The answer may come after the box is gone, and Alive() then skips it. An answer without
        // a result counts as an empty list, which leaves no rows. Missing strings become empty
        // ones, so later code needs no null checks.
        Publisher.CheckProductInfo(codes, answer => this.Alive()?.InitList(shopID, productList,
        [
            .. (answer.Result?.getProductList().AsEnumerable() ?? []).Select(info => new BillingProductInfo
            {
                productId = info.getProductId() ?? "",
                currency = info.getCurrency() ?? "",
                price = info.getPrice() ?? "",
                displayPrice = info.getDisplayPrice() ?? "",
            }),
        ], shopPopup));
    }

    /// <summary>Leaves out what the store doesn't sell.</summary>
    public void InitList(int shopID, List<RubyProduct> productList, List<BillingProductInfo> billingProductInfoList, DShopPopup shopPopup)
    {
        // Joins on the payment code, taking the last match if the store lists one twice. Products
        // without a base reward are dropped as well, because the slot reads the first one
        // unchecked. Of five products, one unknown to the store and one without a base reward,
        // three remain: a row of two and a row of one.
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
    /// <summary>
    /// Packs the pair into one StoreProduct, so that the inherited method can store it like any
    /// other product.
    /// </summary>
    public void AddProduct(int shopID, RubyProduct product, BillingProductInfo billingProductInfo, DShopPopup shopPopup) =>
        AddProduct(shopID, new StoreProduct(product, billingProductInfo), shopPopup);
}

public sealed class DRubyShopListItem : DShopListItem
{
    /// <summary>
    /// Products are matched to these by position, so the template needs as many slots as a row has
    /// columns.
    /// </summary>
    [Wired] private List<DRubyShopListProductSlot> _rubyProductSlotList = [];

    public override void SetData(DShopListItemDescription description)
    {
        var row = (DRubyShopListItemDescription)description;
        FillSlots(_rubyProductSlotList, row.Products, Init);

        void Init(DRubyShopListProductSlot slot, StoreProduct item) =>
            slot.InitRubySlot(row.ShopID, item.Ruby, item.Billing, row.ShopPopup);
    }
}
