using VORNA.Network;

namespace Vorna;

public sealed class DHeartShopListBox : DShopListBox
{
    public void InitList(int shopId, List<HeartProduct> productList, DShopPopup shopPopup) =>
        Show(productList.Select(hearts => new ShopProduct(shopId, hearts.productId, hearts.iconName, hearts.baseReward,
            hearts.bonusRewardList, hearts.extraRewardList, hearts.productPrice)), shopPopup);
}
