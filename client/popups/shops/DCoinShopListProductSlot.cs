using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna;

public sealed class DCoinShopListProductSlot : DShopListProductSlot
{
    protected override void OnClickBuy(ShopProduct product)
    {
        OpenPopupConfirmBuy(product, () => NetworkHandler.RequestBuyCoinInShop(
            OnResBuyCoinInShop, product.ShopId, product.ProductId, ShopPopup.OnResError(OnResBuyCoinInShop)));

        void OnResBuyCoinInShop(DResponse response)
        {
            DSoundPlayer.PlaySound("SFX_UI_CoinGet");
            DShopPopup.TellSuccess();
            var shop = response.GetResponseMessage<BuyCoinInShop>()!;
            if (shop.shopId != product.ShopId) ShopPopup.Alive()?.RefreshShopItemList(shop.shopId, shop.productList);
        }
    }
}
