using VORNA.Billing;
using VORNA.Network;

namespace Vorna;

/// <summary>A product that is paid in the store, with what the store knows of it.</summary>
public sealed record StoreProduct(int ShopId, RubyProduct Ruby, BillingProductInfo Billing) : ShopProduct(
    ShopId, Ruby.productId, Ruby.iconName, Ruby.baseRewadList[0].baseReward, Ruby.baseRewadList[0].bonusRewardList, Ruby.extraRewardList,
    new ProductPrice
    {
        eventType = Ruby.productPrice.eventType,
        priceType = Ruby.productPrice.priceType,
        price = Ruby.productPrice.price,
        orgPrice = Ruby.productPrice.orgPrice,
    })
{
    public override string StorePrice => Billing.displayPrice;
}

public sealed class DRubyShopListBox : DShopListBox
{
    /// <summary>Leaves out what the store doesn't sell.</summary>
    public void InitList(int shopID, List<RubyProduct> productList, List<BillingProductInfo> billingProductInfoList,
        DShopPopup shopPopup) =>
        Show(
            from product in productList
            let billing = billingProductInfoList.FindLast(info => info.productId == product.productPrice.paymentCode)
            where billing != null && product.baseRewadList.Count > 0
            select new StoreProduct(shopID, product, billing),
            shopPopup);
}
