/*
 * Shows one heart product and sells it: a click opens a question with the rewards and the price,
 * and its Buy callback sends the request.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

public sealed class DHeartShopListProductSlot : DShopListProductSlot
{
    private HeartProduct _heartProduct = null!;

    public void InitHeartSlot(int shopID, HeartProduct product, DShopPopup shopPopup)
    {
        InitSlot(shopID, product, shopPopup);
        DUIUtil.SetItemIcon(_itemIcon, product.iconName);
        _heartProduct = product;
        SetRewardInfo(product.baseReward, product.bonusRewardList, product.extraRewardList);
        SetPrice(product.productPrice);
    }

    public override void OnClickBuy()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // The local functions below use these copies and not the fields, which InitHeartSlot may
        // overwrite before the answer arrives.
        var (shopID, product) = (_shopID, _heartProduct);
        AskToBuy(product.baseReward, product.bonusRewardList, product.extraRewardList, Buy).SetPrice(product.productPrice);

        void Buy() => NetworkHandler.RequestBuyHeartInShop(OnResBuyHeartInShop, shopID, product.productId, OnResError);

        void OnResBuyHeartInShop(DResponse response)
        {
            DShopPopup.ShowPurchaseSuccess();
            var shop = response.GetResponseMessage<BuyHeartInShop>()!;
            // An answer for the same shop leaves the list as it is. One that names a new shop
            // brings its products, which replace the list if the popup is still there.
            if (shop.shopId != shopID) _shopPopup.Alive()?.RefreshShopItemList(shop.shopId, shop.productList);
        }
    }
}
