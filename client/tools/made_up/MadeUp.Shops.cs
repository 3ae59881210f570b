/*
 * Builds the goods of the heart, coin and ruby shops. Each list method names only what differs
 * between its products and leaves the common fields to a local function. Ruby parcels are paid
 * with cash and carry a payment code instead of an amount, which StorePrice repeats so that a
 * store price can be matched to its parcel.
 */
using Vorna.Protocol;
using VORNA.Billing;
using VORNA.Network;
using static Vorna.Protocol.VORNA_ENUM_ProductEvent;

namespace Vorna;

public static partial class MadeUp
{
    /// <summary>An odd number, so that one slot stays empty.</summary>
    public static List<HeartProduct> HeartProducts()
    {
        // One product is plain, one has a bonus and one has an extra reward, so each layout
        // appears once.
        return [Hearts(2, 5, NONE, [], []), Hearts(4, 10, BONUS, [Item(3, 2)], []), Hearts(3, 10, EVENT, [], [Item(54)])];

        // Both prices are equal, so a heart product has no reduction.
        static HeartProduct Hearts(int heap, int amount, VORNA_ENUM_ProductEvent mark, List<Reward> bonus, List<Reward> extra) => new()
        {
            productId = heap,
            iconName = $"Icon_Shop_Hearts_{heap}",
            baseReward = Item(3, amount),
            bonusRewardList = bonus,
            extraRewardList = extra,
            productPrice = new() { eventType = mark, price = amount, orgPrice = amount },
        };
    }

    public static List<CoinProduct> CoinProducts()
    {
        return [Coins(2, 600, 0, SALE), Coins(3, 1500, 100, NONE), Coins(4, 3000, 300, BEST), Coins(5, 6000, 1200, SALE)];

        // The price is a fifth below orgPrice: 600 coins cost 8 instead of 10, and 6000 cost 80
        // instead of 100. Amounts that are multiples of 300 divide without a remainder. A bonus of
        // 0 still gives a list with one reward, of amount 0, not an empty list.
        static CoinProduct Coins(int heap, int amount, int bonus, VORNA_ENUM_ProductEvent mark) => new()
        {
            productId = heap,
            iconName = $"Icon_Shop_Coins_{heap}",
            baseReward = Item(1, amount),
            bonusRewardList = [Item(1, bonus)],
            extraRewardList = [],
            productPrice = new() { eventType = mark, price = amount / 75, orgPrice = amount / 60 },
        };
    }

    /// <summary>Their payment codes are "parcel1" to "parcel4".</summary>
    public static List<RubyProduct> RubyProducts()
    {
        // Parcel 1 has its addition inside the base reward entry, the others in the separate extra
        // list.
        return [Parcel(1, [Item(2, 2)], []), Parcel(2, [], [Item(3, 3)]), Parcel(3, [], [Item(31)]), Parcel(4, [], [Item(44)])];

        static RubyProduct Parcel(int id, List<Reward> bonus, List<Reward> extra) => new()
        {
            productId = id,
            iconName = "Icon_Shop_Rubies_2",
            baseRewadList = [new() { baseReward = Item(2, 5), bonusRewardList = bonus }],
            extraRewardList = extra,
            productPrice = new() { eventType = NONE, priceType = VORNA_ENUM_ProductPrice.CASH, paymentCode = $"parcel{id}" },
        };
    }

    /// <summary>
    /// The product id must be spelled like the paymentCode in RubyProducts: parcel 2 gives
    /// "parcel2" in both.
    /// </summary>
    public static BillingProductInfo StorePrice(int parcel, string price) => new() { productId = $"parcel{parcel}", displayPrice = price };
}
