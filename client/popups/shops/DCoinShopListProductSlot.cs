/*
 * Shows one coin product and sells it: OnClickBuy asks first, and the request goes out only
 * through the Buy callback that it hands to that question.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

public sealed class DCoinShopListProductSlot : DShopListProductSlot
{
    private CoinProduct _coinProduct = null!;

    public void InitCoinSlot(int shopID, CoinProduct product, DShopPopup shopPopup)
    {
        InitSlot(shopID, product, shopPopup);
        DUIUtil.SetItemIcon(_itemIcon, product.iconName);
        _coinProduct = product;
        SetRewardInfo(product.baseReward, product.bonusRewardList, product.extraRewardList);
        SetPrice(product.productPrice);
    }

    public override void OnClickBuy()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // Taken at the click, so the request and its answer still refer to this purchase if the
        // slot is filled anew meanwhile.
        var (shopID, product) = (_shopID, _coinProduct);
        AskToBuy(product.baseReward, product.bonusRewardList, product.extraRewardList, Buy).SetPrice(product.productPrice);

        void Buy() => NetworkHandler.RequestBuyCoinInShop(OnResBuyCoinInShop, shopID, product.productId, OnResError);

        void OnResBuyCoinInShop(DResponse response)
        {
            DSoundPlayer.PlaySound("SFX_UI_CoinGet");
            DShopPopup.ShowPurchaseSuccess();
            var shop = response.GetResponseMessage<BuyCoinInShop>()!;
            // The list is refreshed only when the answer names another shop than the one bought
            // from, and only while the popup still exists.
            if (shop.shopId != shopID) _shopPopup.Alive()?.RefreshShopItemList(shop.shopId, shop.productList);
        }
    }
}
