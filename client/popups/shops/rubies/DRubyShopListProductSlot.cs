using Vorna.Sdk;
using VORNA.Network;
using BillingProductInfo = VORNA.Billing.BillingProductInfo;

namespace Vorna;

public sealed class DRubyShopListProductSlot : DShopListProductSlot
{
    private RubyProduct _rubyProduct = null!;
    private BillingProductInfo _bilingProductInfo = null!;

    public void InitRubySlot(int shopID, RubyProduct rubyProduct, BillingProductInfo billingProductInfo, DShopPopup shopPopup)
    {
        InitSlot(shopID, rubyProduct.iconName, shopPopup);
        (_rubyProduct, _bilingProductInfo) = (rubyProduct, billingProductInfo);
        var (rubies, price) = (rubyProduct.baseRewadList[0], rubyProduct.productPrice);
        SetEventMark(price.eventType);
        SetRewardInfo(rubies.baseReward, rubies.bonusRewardList, rubyProduct.extraRewardList);
        SetPriceForm(price.eventType, price.priceType, price.orgPrice, price.price, billingProductInfo.displayPrice);
    }

    public override void OnClickBuy()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        bool isGuest = DQuibServiceProxy.Instance.GetProviderId() == AuthProvider.AuthProviderGuest;
        if (isGuest && _shopPopup.IsOpenShopAndFirstClickRubyBuyButton)
        {
            _shopPopup.IsOpenShopAndFirstClickRubyBuyButton = false;
            OfferSignIn();
        }
        else OpenPopupConfirmBuy();
    }

    public void OpenPopupConfirmBuy()
    {
        var purchase = new RubyPurchase(_shopID, new StoreProduct(_rubyProduct, _bilingProductInfo), _shopPopup);
        var rubies = _rubyProduct.baseRewadList[0];
        var question = AskToBuy(rubies.baseReward, rubies.bonusRewardList, _rubyProduct.extraRewardList, purchase.Begin);
        question.SetPrice(_rubyProduct.productPrice, _bilingProductInfo);
    }

    private static void OfferSignIn()
    {
        var texts = StringDescriptor;
        PopupManager.OpenCommonTitlePopup(texts.GetString("All_Alert_Notice"), texts.GetString("All_Login_Popup_Desc"),
            Publisher.TryMigration, type: DCommonTitlePopup.E_TYPE.CONFIRM,
            yesText: texts.GetString("All_Lobby_Button_QuibLogin"), noText: texts.GetString("All_Review_Button_Later"));
    }
}
