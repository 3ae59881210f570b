using Vorna.Sdk;

namespace Vorna;

public sealed class DRubyShopListProductSlot : DShopListProductSlot
{
    protected override void OnClickBuy(ShopProduct product)
    {
        if (ShopPopup.IsOpenShopAndFirstClickRubyBuyButton && DQuibServiceProxy.Instance.GetProviderId() == AuthProvider.AuthProviderGuest)
        {
            ShopPopup.IsOpenShopAndFirstClickRubyBuyButton = false;
            OfferSignIn();
            return;
        }
        var rubies = (StoreProduct)product;
        OpenPopupConfirmBuy(product, new RubyPurchase(rubies, ShopPopup).Begin).SetPrice(rubies.Ruby.productPrice, rubies.Billing);
    }

    private static void OfferSignIn()
    {
        var texts = DDataManager.Instance.GameData.StringDescriptorManager;
        DPopupManager.Instance.OpenCommonTitlePopup(texts.GetString("All_Alert_Notice"), texts.GetString("All_Login_Popup_Desc"),
            DQuibServiceController.Instance.TryMigration, type: DCommonTitlePopup.E_TYPE.CONFIRM,
            yesText: texts.GetString("All_Lobby_Button_QuibLogin"), noText: texts.GetString("All_Review_Button_Later"));
    }
}
