using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna.Gallery;

public abstract class ShopPage(DShopPopup.E_TAB_STATE tab) : GamePopupPage
{
    protected override void Open()
    {
        MadeUp.AnswerOffline(
            new EnterHeartShop { productList = MadeUp.HeartProducts() },
            new EnterCoinShop { productList = MadeUp.CoinProducts() },
            new EnterRubyShop { productList = [] });

        // In Japanese, show the shop as it is in Japan, with the legal notices.
        var options = OptionData;
        string country = options.GetServiceCountryCode();
        options.SetServiceCountryCode(options.GetLanguageCode());
        DShopPopup.Open(tab);
        options.SetServiceCountryCode(country);

        var shop = DShopPopup.Address.Active!;
        shop.StartRoutine(ShowParcels(shop));
    }

    // The gallery has no store that could supply the prices, so the shop gets an empty answer, and its parcels after that.
    private static IEnumerator<Wait> ShowParcels(DShopPopup shop)
    {
        var list = shop.GetBelow<DRubyShopListBox>(inactive: true)!;
        var takenNote = list.GameObject.Find("ParcelTaken")!;
        yield return Wait.Until(() => takenNote.ActiveSelf);
        takenNote.SetActive(false);
        list.InitList(0, MadeUp.RubyProducts(), [.. Enumerable.Range(1, 4).Select(parcel => MadeUp.StorePrice(parcel, "Free"))], shop);
    }
}

public sealed class ShopHeartsPage() : ShopPage(DShopPopup.E_TAB_STATE.HEART)
{
    public override string About => "hearts in the shop, with a bonus, an extra and an empty place";
}

public sealed class ShopRubiesPage() : ShopPage(DShopPopup.E_TAB_STATE.RUBY)
{
    public override string About => "the day's ruby parcels";
}

public sealed class ShopCoinsPage() : ShopPage(DShopPopup.E_TAB_STATE.COIN)
{
    public override string About => "coins in the shop, some on sale";
}
