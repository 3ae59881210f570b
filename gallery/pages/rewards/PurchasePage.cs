/*
 * Opens the purchase popup with invented goods and a price of 20 rubies, then lets words change
 * it: "single" drops the gift, "store" replaces the price and "lacking" sets an error.
 */
using Vorna.Protocol;
using VORNA.Billing;
using VORNA.Network;

namespace Vorna.Gallery;

public sealed class PurchasePage : GamePopupPage
{
    public override string About => "before something is bought, with a bonus and a gift";

    protected override void Open()
    {
        var popup = DPurchaseCommonPopup.Address.Open()!;
        popup.SetPurchase(Item(VORNA_ENUM_Item.COIN, 1200), [Item(VORNA_ENUM_Item.COIN, 300)],
            Words.Contains("single") ? null : [Item(VORNA_ENUM_Item.HEART, 3)]);
        popup.SetPrice(new ProductPrice { priceType = VORNA_ENUM_ProductPrice.RUBY, price = 20 });
        // Agreeing opens the popup anew with the lack of rubies as its error, so nothing is
        // bought.
        popup._onYes = () =>
            DPurchaseCommonPopup.Address.Open()!.SetErrorCode(VORNA_ENUM_ErrCode.ERR_NOT_ENOUGH_RUBY);
        if (Words.Contains("store"))
        {
            var product = new BillingProductInfo { displayPrice = "US$ 1.99" };
            // Overrides the ruby price set above, so it has to come later.
            popup.SetPrice(new PaymentProductPrice(), product);
        }
        if (Words.Contains("lacking")) popup.SetErrorCode(VORNA_ENUM_ErrCode.ERR_NOT_ENOUGH_RUBY);
    }
}
