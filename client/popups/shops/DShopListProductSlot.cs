using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Sells the product that its card shows. A purchase holds on to its product, since the slot may show another one by the time
/// that the answer comes.
/// </summary>
public abstract class DShopListProductSlot : Component
{
    [Wired] private ShopCard _card = null!;
    private ShopProduct? _product;

    protected DShopPopup ShopPopup { get; private set; } = null!;

    protected static DNetworkHandler NetworkHandler => DNetworkHandler.Instance;

    protected override void OnCreated() => _card.BuyButton.OnClickAddListener(() =>
    {
        if (_product == null) return;
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        OnClickBuy(_product);
    });

    public void InitSlot(ShopProduct? product, DShopPopup shopPopup)
    {
        (_product, ShopPopup) = (product, shopPopup);
        _card.Show(product);
    }

    protected abstract void OnClickBuy(ShopProduct product);

    protected static DPurchaseCommonPopup OpenPopupConfirmBuy(ShopProduct product, Action onYes)
    {
        var popup = DPurchaseCommonPopup.Address.Open()!;
        popup.SetPurchase(product.BaseReward, product.BonusRewardList, product.ExtraRewardList);
        popup.SetPrice(product.Price);
        popup._onYes = onYes;
        return popup;
    }
}
