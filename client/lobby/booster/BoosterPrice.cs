using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>What boosters cost this player: a ticket where there is one for the same buff, else their price.</summary>
public static class BoosterPrice
{
    private static DUserData UserData => DDataManager.Instance.UserData;
    private static DItemDescriptor.Manager Items => DDataManager.Instance.GameData.ItemDescriptorManager;

    /// <summary>How many of them the player could use without paying.</summary>
    public static int Tickets(BoosterProduct product)
    {
        if (Items.Get(product.reward) is not { BuffId: var buff }) return 0;
        var tickets = UserData.RPTicketInfo.CurrentValue;
        return tickets.HasBoosterItemTicket(buff) ? tickets.GetBoosterItemTicket(buff) : 0;
    }

    /// <summary>The currency of which the player has too little for all of these together; null when it suffices.</summary>
    public static VORNA_ENUM_ProductPrice? Lacking(params IEnumerable<BoosterProduct> products)
    {
        int coins = 0, rubies = 0;
        foreach (var product in products)
        {
            if (product.isTimeBuff || product.productPrice is not { } price || Tickets(product) > 0) continue;
            if (price.priceType == VORNA_ENUM_ProductPrice.RUBY) rubies += price.price;
            else coins += price.price;
        }
        if (coins > UserData.RPCoinInfo.CurrentValue.count) return VORNA_ENUM_ProductPrice.COIN;
        return rubies > UserData.RPRubyInfo.CurrentValue.count ? VORNA_ENUM_ProductPrice.RUBY : null;
    }

    /// <summary>Tells the player what is lacking and offers the shop.</summary>
    /// <param name="currency">What is lacking.</param>
    /// <param name="onShopClosed">After a visit to the shop.</param>
    /// <param name="onNo">The player stays away from it.</param>
    public static void TellLack(VORNA_ENUM_ProductPrice currency, Action? onShopClosed = null, Action? onNo = null) =>
        DPopupManager.Instance.OpenLackPopup(Items.Get(currency)!,
            () => DShopPopup.Open(currency == VORNA_ENUM_ProductPrice.RUBY
                ? DShopPopup.E_TAB_STATE.RUBY
                : DShopPopup.E_TAB_STATE.COIN, onShopClosed), onNo);
}
