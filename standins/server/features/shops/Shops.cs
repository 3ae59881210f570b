/*
 * Sells hearts and coins for rubies, with a weekend sale on coins. Both purchases check the shop
 * id, then go through Buy, which checks room, takes the rubies and delivers. PriceOf computes the
 * price for the shelves as well as for the charge, so the two agree as long as they get the same
 * sale flag. Each answer carries a newly built shelf with the shop id that fits it.
 */
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>
/// Percent is the part taken off, not the part left to pay.
/// </summary>
sealed record CoinSale(int Percent);

sealed partial class Rules
{
    /// <summary>
    /// Only the first row is used, and the table must have one.
    /// </summary>
    public CoinSale CoinSale => Rows<CoinSale>()[0];
}

/// <summary>Hearts and coins for rubies. A shop's id identifies the prices that the player has seen.</summary>
sealed class Shops : Feature
{
    private const int HeartShop = 1, CoinShop = 2, CoinShopOnSale = 3;

    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_EnterHeartShop>((turn, _) => new VORNA_RES_EnterHeartShop { shopId = HeartShop, productList = Hearts(turn) });
        requests.On<VORNA_REQ_EnterCoinShop>((turn, _) => new VORNA_RES_EnterCoinShop
        {
            shopId = CoinShopId(turn),
            productList = Coins(turn),
        });
        requests.On<VORNA_REQ_BuyHeartInShop>(BuyHearts);
        requests.On<VORNA_REQ_BuyCoinInShop>(BuyCoins);

        // The game has no real-money purchases.
        requests.On<VORNA_REQ_MoneyInfo>((turn, _) => new VORNA_RES_MoneyInfo
        {
            freeRuby = turn.Player.Rubies,
            freeCoin = turn.Player.Coins,
        });
    }

    private static bool IsSale(DateTime day) => day.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;

    /// <summary>
    /// Depends on the same day as the prices in Coins, so the id sent always tells which prices
    /// came with it.
    /// </summary>
    private static int CoinShopId(Turn turn) => IsSale(turn.Player.Day) ? CoinShopOnSale : CoinShop;

    private static IMessage BuyHearts(Turn turn, VORNA_REQ_BuyHeartInShop request)
    {
        if (request.shopId != HeartShop) throw new Refusal(VORNA_ENUM_ErrCode.ERR_INVALID_SHOP_ID);
        Buy(turn, Product.Find(turn.Rules, VORNA_ENUM_Shop.HEART, request.productId), isSale: false);
        return new VORNA_RES_BuyHeartInShop { shopId = HeartShop, productList = Hearts(turn) };
    }

    // The player is never charged more than the price shown; less is fine, when a sale has just begun. A shop that is still open after
    // the sale keeps its prices for another day.
    private static IMessage BuyCoins(Turn turn, VORNA_REQ_BuyCoinInShop request)
    {
        if (request.shopId is not (CoinShop or CoinShopOnSale))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_INVALID_SHOP_ID);
        var today = turn.Player.Day;
        bool hasSeenSale = request.shopId == CoinShopOnSale;
        // With the sale id, Monday still passes because Sunday was a sale day; Tuesday is refused.
        if (hasSeenSale && !IsSale(today) && !IsSale(today.AddDays(-1)))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED);
        // Either reason is enough for the sale price: the normal id on a Saturday pays less than
        // shown, and the sale id on a Monday pays what was shown. The answer then has Monday's id
        // and full prices, so the next purchase from it costs the full price.
        Buy(turn, Product.Find(turn.Rules, VORNA_ENUM_Shop.COIN, request.productId), hasSeenSale || IsSale(today));
        return new VORNA_RES_BuyCoinInShop { shopId = CoinShopId(turn), productList = Coins(turn) };
    }

    private static void Buy(Turn turn, Product product, bool isSale)
    {
        // Comes before the payment, so a refusal for lack of room costs no rubies.
        product.CheckRoom(turn);
        Rewards.Pay(turn, VORNA_ENUM_ProductPrice.RUBY, PriceOf(turn.Rules, product, isSale).price);
        product.Deliver(turn);
    }

    private static VORNA_ST_ProductPrice PriceOf(Rules rules, Product product, bool isSale)
    {
        var price = Rewards.Price(VORNA_ENUM_ProductPrice.RUBY, product.Price);
        price.eventType = (int)product.Mark;
        // The sale mark replaces the product's own. Multiplying first matters in whole numbers,
        // and the result is rounded down: a price of 35 with 10 percent off gives 3150 / 100 = 31.
        if (isSale)
            (price.eventType, price.price) = ((int)VORNA_ENUM_ProductEvent.SALE, product.Price * (100 - rules.CoinSale.Percent) / 100);
        return price;
    }

    private static List<VORNA_ST_HeartProduct> Hearts(Turn turn) =>
    [
        .. Product.Of(turn.Rules, VORNA_ENUM_Shop.HEART).Select(product => new VORNA_ST_HeartProduct
        {
            productId = product.ProductId,
            iconName = product.Icon,
            baseReward = product.BaseReward(turn.Rules),
            bonusRewardList = product.BonusRewards(turn.Rules),
            extraRewardList = product.ExtraRewards(turn.Rules),
            productPrice = PriceOf(turn.Rules, product, isSale: false),
        }),
    ];

    /// <summary>
    /// Priced by today's date alone, whatever shop id the player's request had.
    /// </summary>
    private static List<VORNA_ST_CoinProduct> Coins(Turn turn) =>
    [
        .. Product.Of(turn.Rules, VORNA_ENUM_Shop.COIN).Select(product => new VORNA_ST_CoinProduct
        {
            productId = product.ProductId,
            iconName = product.Icon,
            baseReward = product.BaseReward(turn.Rules),
            bonusRewardList = product.BonusRewards(turn.Rules),
            extraRewardList = product.ExtraRewards(turn.Rules),
            productPrice = PriceOf(turn.Rules, product, IsSale(turn.Player.Day)),
        }),
    ];
}
