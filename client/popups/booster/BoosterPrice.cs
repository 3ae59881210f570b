using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>What boosters cost the player: a ticket for the same buff if they have one, or else the price.</summary>
public static class BoosterPrice
{
    private static DItemDescriptor.Manager Items => GameData.ItemDescriptorManager;

    /// <summary>How many tickets the player has for this booster.</summary>
    public static int Tickets(BoosterProduct product)
    {
        if (Items.Get(product.reward) is not { BuffId: var buff }) return 0;
        var tickets = User.RPTicketInfo.CurrentValue;
        return tickets.HasBoosterItemTicket(buff) ? tickets.GetBoosterItemTicket(buff) : 0;
    }

    /// <summary>The currency that the player is short of for all these boosters together; null if they can afford them.</summary>
    public static VORNA_ENUM_ProductPrice? MissingCurrency(params IEnumerable<BoosterProduct> products)
    {
        int coins = 0, rubies = 0;
        foreach (var product in products)
        {
            if (product.isTimeBuff || Tickets(product) > 0) continue;
            var price = product.productPrice;
            if (price.priceType == VORNA_ENUM_ProductPrice.RUBY) rubies += price.price;
            else coins += price.price;
        }
        if (coins > User.RPCoinInfo.CurrentValue.count) return VORNA_ENUM_ProductPrice.COIN;
        return rubies > User.RPRubyInfo.CurrentValue.count ? VORNA_ENUM_ProductPrice.RUBY : null;
    }

    /// <summary>Shows which currency the player is short of, and offers the shop.</summary>
    public static void ShowShortage(VORNA_ENUM_ProductPrice currency, Action? onShopClosed = null, Action? onNo = null)
    {
        var tab = currency == VORNA_ENUM_ProductPrice.RUBY ? DShopPopup.E_TAB_STATE.RUBY : DShopPopup.E_TAB_STATE.COIN;
        PopupManager.OpenLackPopup(Items.Get(currency)!, () => DShopPopup.Open(tab, onShopClosed), onNo);
    }
}
