using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Sdk;
using VORNA.Network;
using VORNA.Network.Request;
using VORNA.Quib;
using BillingProductInfo = VORNA.Billing.BillingProductInfo;

namespace Vorna;

/// <summary>
/// One purchase of rubies: the game server's order, the store, the game server's grant. From the payment until the grant the order is
/// kept on the device, so that no payment is lost.
/// </summary>
public sealed class RubyPurchase(int shopID, StoreProduct product, DShopPopup shopPopup)
{
    private const string PaidOrderKey = "PAID_RUBY_ORDER";

    private sealed class PaidOrder
    {
        public int shopId, productId;
        public string currency = "", price = "", shopOrderId = "", returnParam = "", comment = "";
    }

    /// <summary>If the store fails, the publisher's layer shows the error and the callback isn't called.</summary>
    public static void AskPrices(List<RubyProduct> products, Action<List<BillingProductInfo>> onPrices)
    {
        using var codes = new StringList();
        foreach (var product in products) codes.Add(product.productPrice.paymentCode);
        Publisher.CheckProductInfo(codes, answer => onPrices(
        [
            .. (answer.Result?.getProductList().AsEnumerable() ?? []).Select(info => new BillingProductInfo
            {
                productId = info.getProductId() ?? "",
                currency = info.getCurrency() ?? "",
                price = info.getPrice() ?? "",
                displayPrice = info.getDisplayPrice() ?? "",
            }),
        ]));
    }

    /// <summary>Asks again for a grant that never came. Another failure shows no error.</summary>
    public static void FinishOpenOrder()
    {
        if (StoredRecords.Read<PaidOrder>(PaidOrderKey) is not { } order) return;
        RequestGrant(order, _ => ShowGranted(), refusal =>
        {
            if (refusal.ErrorCode == (int)VORNA_ENUM_ErrCode.ERR_ITEM_INVALID_PURCHASE_REQUEST) ForgetOrder();
        });
    }

    public void Begin() => Publisher.CheckOsprellForceUpdateOrMaintenance(isHeldUp =>
    {
        if (!isHeldUp) RequestBuyRuby();
    });

    private void RequestBuyRuby() =>
        NetworkHandler.RequestOrderBuyRubyInShop(OnResBuyRubyInShop, shopID, product.Ruby.productId,
            shopPopup.OnPurchaseError(OnResBuyRubyInShop));

    // Despite its name, this gets the answer to the order.
    private void OnResBuyRubyInShop(DResponse response)
    {
        var order = response.GetResponseMessage<OrderBuyRubyInShop>()!;
        Publisher.DoPurchase(product.Ruby.productPrice.paymentCode, order.cpId, order.serviceUrl, order.returnParam, order.shopOrderId,
            order.comment, _ => OnPaid(order), OnStoreError);
    }

    private void OnPaid(OrderBuyRubyInShop order)
    {
        var paid = new PaidOrder
        {
            shopId = shopID,
            productId = product.Ruby.productId,
            currency = product.Billing.currency,
            price = product.Billing.price,
            shopOrderId = order.shopOrderId,
            returnParam = order.returnParam,
            comment = order.comment,
        };
        StoredRecords.Save(PaidOrderKey, paid);
        RequestGrant(paid, OnResOrderBuyRubyInShop, shopPopup.OnPurchaseError(OnResOrderBuyRubyInShop));
    }

    // Despite its name, this gets the answer to the grant.
    private void OnResOrderBuyRubyInShop(DResponse response)
    {
        ShowGranted();
        var shop = response.GetResponseMessage<BuyRubyInShop>()!;
        if (shop.shopId != shopID) shopPopup.Alive()?.RefreshShopItemList(shop.shopId, shop.productList);
    }

    /// <summary>False for an error that isn't the store's own.</summary>
    private bool OnStoreError(DQuibBillingPurchaseResponse response)
    {
        var error = (BillingError)response.Error!.getCode();
        if (!Enum.IsDefined(error)) return false;
        var popups = PopupManager;
        if (error == BillingError.BillingAppStoreCancelError)
            popups.OpenCommonPopup(response.Error.getMessage() ?? "").ForceActiveSystemFontType();
        else
            popups.OpenCommonPopup(DPopupManager.StringDescriptorManager.GetString("All_shop_Alert_BuyError", (int)error),
                () => shopPopup.Alive()?.RefreshCurrShopItemList());
        return true;
    }

    private static void RequestGrant(PaidOrder order, Action<DResponse> onGranted, Action<DResponse> onError) =>
        NetworkHandler.RequestBuyRubyInShop(onGranted, order.shopId, order.productId, order.currency, order.price, order.shopOrderId,
            order.returnParam, order.comment, onError);

    private static void ShowGranted()
    {
        ForgetOrder();
        DSoundPlayer.PlaySound("SFX_UI_RubyGet");
        DShopPopup.ShowPurchaseSuccess();
    }

    private static void ForgetOrder()
    {
        StoredSettings.Remove(PaidOrderKey);
        StoredSettings.Save();
    }
}
