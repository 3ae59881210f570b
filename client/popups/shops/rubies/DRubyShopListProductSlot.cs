/*
 * Shows a ruby product and takes the player through buying it. A press leads to the sign-in offer
 * or the confirmation, then to a maintenance check, the order, the payment and the grant, each
 * step starting in the callback of the one before. The shop id and product are captured when the
 * confirmation opens and passed along from there. Failures of the game server go to OnResError and
 * those of the store to OnStoreError.
 */
using Vorna.Engine;
using Vorna.Sdk;
using VORNA.Network;
using VORNA.Network.Request;
using VORNA.Quib;
using BillingProductInfo = VORNA.Billing.BillingProductInfo;

namespace Vorna;

/// <summary>
/// A parcel of rubies. It is bought in three steps: the game server's order, the store, the game server's grant. They are handed the
/// product, since the slot may show another by then.
/// </summary>
public sealed class DRubyShopListProductSlot : DShopListProductSlot
{
    /// <summary>
    /// Both belong to the product shown now and change with the next InitRubySlot.
    /// OpenPopupConfirmBuy copies them for the purchase.
    /// </summary>
    private RubyProduct _rubyProduct = null!;
    private BillingProductInfo _bilingProductInfo = null!;

    public void InitRubySlot(int shopID, RubyProduct rubyProduct, BillingProductInfo billingProductInfo, DShopPopup shopPopup)
    {
        // Has to come before SetPriceForm, because the first call saves the price label's original
        // colour.
        InitSlot(shopID, rubyProduct, shopPopup);
        DUIUtil.SetItemIcon(_itemIcon, rubyProduct.iconName);
        (_rubyProduct, _bilingProductInfo) = (rubyProduct, billingProductInfo);
        // The index is valid because DRubyShopListBox.InitList leaves out products without a base
        // reward.
        var (rubies, price) = (rubyProduct.baseRewadList[0], rubyProduct.productPrice);
        SetEventMark(price.eventType);
        SetRewardInfo(rubies.baseReward, rubies.bonusRewardList, rubyProduct.extraRewardList);
        SetPriceForm(price.eventType, price.priceType, price.orgPrice, price.price, billingProductInfo.displayPrice);
    }

    public override void OnClickBuy()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        bool isGuest = DQuibServiceProxy.Instance.GetProviderId() == AuthProvider.AuthProviderGuest;
        // A guest's first press in a visit brings the sign-in offer, and the next one goes on to
        // the purchase. The flag lives in the popup, so the offer is made once for all ruby slots
        // together.
        if (isGuest && _shopPopup.IsOpenShopAndFirstClickRubyBuyButton)
        {
            _shopPopup.IsOpenShopAndFirstClickRubyBuyButton = false;
            OfferSignIn();
        }
        else OpenPopupConfirmBuy();
    }

    public void OpenPopupConfirmBuy()
    {
        // Copied now, since Begin runs after the player's answer and after a further check.
        var (shopID, product) = (_shopID, new StoreProduct(_rubyProduct, _bilingProductInfo));
        var rubies = _rubyProduct.baseRewadList[0];
        var question = AskToBuy(rubies.baseReward, rubies.bonusRewardList, _rubyProduct.extraRewardList, Begin);
        question.SetPrice(_rubyProduct.productPrice, _bilingProductInfo);

        // The check comes before the order, so no order is made when the player is held up.
        void Begin() => Publisher.CheckOsprellForceUpdateOrMaintenance(isHeldUp =>
        {
            if (!isHeldUp) RequestBuyRuby(shopID, product);
        });
    }

    public void RequestBuyRuby(int shopID, StoreProduct product) => NetworkHandler.RequestOrderBuyRubyInShop(
        answer => OnResBuyRubyInShop(answer, shopID, product), shopID, product.Ruby.productId, OnResError);

    /// <summary>Despite its name, this gets the answer to the order.</summary>
    public void OnResBuyRubyInShop(DResponse response, int shopID, StoreProduct product)
    {
        var order = response.GetResponseMessage<OrderBuyRubyInShop>()!;
        // The order's values go to the store with the payment, which ties the payment to this
        // order.
        Publisher.DoPurchase(product.Ruby.productPrice.paymentCode, order.cpId, order.serviceUrl, order.returnParam, order.shopOrderId,
            order.comment, OnPaid, OnStoreError);

        void OnPaid(DQuibBillingPurchaseResponse answer)
        {
            // Currency and price are those the store gave when the list was filled, and the order
            // data is what the game server returned.
            var paid = new PaidRubyOrder
            {
                shopId = shopID,
                productId = product.Ruby.productId,
                currency = product.Billing.currency,
                price = product.Billing.price,
                shopOrderId = order.shopOrderId,
                returnParam = order.returnParam,
                comment = order.comment,
            };
            // The player has paid by now but has no rubies yet. The order is kept before the grant
            // is requested, so that it is already on record if that request fails.
            paid.Keep();
            paid.RequestGrant(grant => OnResOrderBuyRubyInShop(grant, shopID), OnResError);
        }
    }

    /// <summary>Despite its name, this gets the answer to the grant.</summary>
    public void OnResOrderBuyRubyInShop(DResponse response, int shopID)
    {
        PaidRubyOrder.ShowGranted();
        var shop = response.GetResponseMessage<BuyRubyInShop>()!;
        if (shop.shopId != shopID) _shopPopup.Alive()?.RefreshShopItemList(shop.shopId, shop.productList);
    }

    /// <summary>False for an error that isn't the store's own.</summary>
    private bool OnStoreError(DQuibBillingPurchaseResponse response)
    {
        var error = (BillingError)response.Error!.getCode();
        // A code outside BillingError is left to the caller by returning false, and no message is
        // shown here.
        if (!Enum.IsDefined(error)) return false;
        // A cancelled payment shows the store's own message and leaves the list alone. Other
        // errors show their number and fetch the products again once the message is closed.
        if (error == BillingError.BillingAppStoreCancelError)
            PopupManager.OpenCommonPopup(response.Error.getMessage() ?? "").ForceActiveSystemFontType();
        else
            PopupManager.OpenCommonPopup(StringDescriptor.GetString("All_shop_Alert_BuyError", (int)error),
                () => _shopPopup.Alive()?.RefreshCurrShopItemList());
        return true;
    }

    /// <summary>
    /// Accepting starts the publisher's migration. Neither answer resumes the purchase, so the
    /// player has to press the buy button again.
    /// </summary>
    private static void OfferSignIn()
    {
        var texts = StringDescriptor;
        PopupManager.OpenCommonTitlePopup(texts.GetString("All_Alert_Notice"), texts.GetString("All_Login_Popup_Desc"),
            Publisher.TryMigration, type: DCommonTitlePopup.E_TYPE.CONFIRM,
            yesText: texts.GetString("All_Lobby_Button_QuibLogin"), noText: texts.GetString("All_Review_Button_Later"));
    }
}
