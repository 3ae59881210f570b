using VORNA.Network;

namespace Vorna;

public sealed class DCoinShopListBox : DShopListBox
{
    public void InitList(int shopId, List<CoinProduct> productList, DShopPopup shopPopup) =>
        Show(productList.Select(coins => new ShopProduct(shopId, coins.productId, coins.iconName, coins.baseReward,
            coins.bonusRewardList, coins.extraRewardList, coins.productPrice)), shopPopup);
}
