using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna;

public sealed class DHeartShopListProductSlot : DShopListProductSlot
{
    protected override void OnClickBuy(ShopProduct product)
    {
        OpenPopupConfirmBuy(product, () => NetworkHandler.RequestBuyHeartInShop(
            OnResBuyHeartInShop, product.ShopId, product.ProductId, ShopPopup.OnResError(OnResBuyHeartInShop)));

        void OnResBuyHeartInShop(DResponse response)
        {
            DShopPopup.TellSuccess();
            var shop = response.GetResponseMessage<BuyHeartInShop>()!;
            if (shop.shopId != product.ShopId) ShopPopup.Alive()?.RefreshShopItemList(shop.shopId, shop.productList);
        }
    }
}
