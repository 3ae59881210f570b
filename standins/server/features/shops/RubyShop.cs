/*
 * Sells rubies for real money through orders kept in the rubyOrders table. OpenOrder saves an
 * unpaid order and hands its id and return parameter to the game; Accept, given the store's
 * confirmation, sets the order's StoreOrderNo; Buy then grants it. Grant delivers the product and
 * sets IsGranted, so an order goes from open to paid to granted. Enter and OnLobbyEntry also grant
 * orders that were paid but never reached Buy. The daily limit counts paid orders by the day they
 * were opened, granted or not.
 */
using System.Globalization;
using System.Security.Cryptography;
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>The store's confirmation of a sale.</summary>
sealed record StoreConfirmation(string OrderId, string ProductId, string UserHash, string StoreOrderNo, string ReturnParam);

/// <summary>One parcel of rubies a day, through all steps of a real purchase: order, the store's confirmation, grant.</summary>
sealed class RubyShop : Feature
{
    /// <summary>
    /// Requests must carry ShopId; ShopIdAfterParcel appears only in answers, and a request that
    /// sends it back is refused.
    /// </summary>
    private const int ShopId = 4, ShopIdAfterParcel = 5;
    private const string Seller = "vorna", Currency = "USD";

    public override string[] Migrations => [RubyOrder.Table];

    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_EnterRubyShop>(Enter);
        requests.On<VORNA_REQ_OrderBuyRubyInShop>(OpenOrder);
        requests.On<VORNA_REQ_BuyRubyInShop>(Buy);
    }

    public override void OnLobbyEntry(Turn turn) => GrantPaidOrders(turn);

    /// <summary>Marks an order as paid. False if it matches no open order; the same confirmation may come twice.</summary>
    public static bool Accept(PlayerStore store, Rules rules, StoreConfirmation word)
    {
        // An unknown user hash gives null, which differs from any user number, so it fails here
        // like a wrong one. The product is compared by its payment code, since that is what the
        // store calls ProductId.
        if (RubyOrder.Find(store, word.OrderId, word.ReturnParam) is not { } order
            || store.FindByKey(word.UserHash)?.UserNo != order.UserNo
            || !Product.Of(rules, VORNA_ENUM_Shop.RUBY)
                .Any(sold => sold.ProductId == order.ProductId && sold.PaymentCode == word.ProductId))
            return false;
        // Must come before the check of the day: a paid order counts as that day's parcel itself,
        // so its repeated confirmation would otherwise be turned down. A different store number
        // for the same order gives false.
        if (order.StoreOrderNo != null) return order.StoreOrderNo == word.StoreOrderNo;
        // Several orders can be open for one day, as only paid ones block a new one. If two were
        // opened on day 10, the first to be confirmed wins and the other gets false, even if its
        // confirmation comes on day 11.
        if (RubyOrder.IsAnyPaid(store, order.UserNo, order.Day)) return false;
        (order with { StoreOrderNo = word.StoreOrderNo }).Save(store);
        return true;
    }

    // The game may have ended between the store and its request for the grant, or the store's confirmation came late.
    private static void GrantPaidOrders(Turn turn)
    {
        foreach (var order in RubyOrder.PaidButNotGranted(turn.Store, turn.Player.UserNo))
            Grant(turn, order);
    }

    private static IMessage Enter(Turn turn, VORNA_REQ_EnterRubyShop request)
    {
        GrantPaidOrders(turn);
        return new VORNA_RES_EnterRubyShop { shopId = PresentShopId(turn), productList = Products(turn) };
    }

    private static IMessage OpenOrder(Turn turn, VORNA_REQ_OrderBuyRubyInShop request)
    {
        if (request.shopId != ShopId) throw new Refusal(VORNA_ENUM_ErrCode.ERR_INVALID_SHOP_ID);
        var product = Product.Find(turn.Rules, VORNA_ENUM_Shop.RUBY, request.productId);
        // An unpaid order doesn't count, so a player who gave up a purchase can open another the
        // same day.
        if (HasHadParcel(turn)) throw new Refusal(VORNA_ENUM_ErrCode.ERR_ALREADY_REWARDED);
        // Checked before any money is paid, because Grant doesn't repeat it.
        product.CheckRoom(turn);

        int today = Calendar.DayNumber(turn.Player.Day);
        // The lengths count hex digits, not bytes. Only the hash of the return parameter is saved,
        // so this answer is the one place where it can be handed out.
        string id = RandomNumberGenerator.GetHexString(20), returnParam = RandomNumberGenerator.GetHexString(32);
        new RubyOrder(id, turn.Player.UserNo, product.ProductId, RubyOrder.SecretOf(returnParam), today, null, false).Save(turn.Store);
        return new VORNA_RES_OrderBuyRubyInShop
        {
            cpId = Seller,
            shopOrderId = id,
            serviceUrl = new Uri(new Uri(turn.Options.ContentAddress()), StoreEndpoint.Path).AbsoluteUri,
            returnParam = returnParam,
            comment = "",
        };
    }

    // A repeat of a granted order gets the same answer and grants nothing.
    private static IMessage Buy(Turn turn, VORNA_REQ_BuyRubyInShop request)
    {
        if (request.shopId != ShopId) throw new Refusal(VORNA_ENUM_ErrCode.ERR_INVALID_SHOP_ID);
        // Price and currency are checked too, unless the server serves developers. The price is
        // compared as a number, so "5.00" matches 5, while signs, spaces and thousands separators
        // fail to parse.
        if (RubyOrder.Find(turn.Store, request.shopOrderId, request.returnParam) is not { } order
            || order.UserNo != turn.Player.UserNo || order.ProductId != request.productId || !IsPriceOf(turn, order, request))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_ITEM_INVALID_PURCHASE_REQUEST);
        if (order.StoreOrderNo == null)
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_QUIB_PURCHASE_CONFIRM_ERROR);
        if (!order.IsGranted)
            Grant(turn, order);
        return new VORNA_RES_BuyRubyInShop { shopId = PresentShopId(turn), productList = Products(turn) };
    }

    // Developers may buy from the game's test store, which has prices of its own.
    private static bool IsPriceOf(Turn turn, RubyOrder order, VORNA_REQ_BuyRubyInShop request) => turn.Options.ServesDevelopers
        || request.currency == Currency
        && decimal.TryParse(request.price, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out decimal price)
        && price == Product.Find(turn.Rules, VORNA_ENUM_Shop.RUBY, order.ProductId).Price;

    /// <summary>
    /// Checks neither payment nor IsGranted: callers must pass a paid order that hasn't been
    /// granted, or the rubies are given again.
    /// </summary>
    private static void Grant(Turn turn, RubyOrder order)
    {
        Product.Find(turn.Rules, VORNA_ENUM_Shop.RUBY, order.ProductId).Deliver(turn);
        (order with { IsGranted = true }).Save(turn.Store);
    }

    private static bool HasHadParcel(Turn turn) => RubyOrder.IsAnyPaid(turn.Store, turn.Player.UserNo, Calendar.DayNumber(turn.Player.Day));

    // With the parcel the shop changes its id, and so the game clears the shelf.
    private static int PresentShopId(Turn turn) => HasHadParcel(turn) ? ShopIdAfterParcel : ShopId;

    private static List<VORNA_ST_RubyProduct> Products(Turn turn) => HasHadParcel(turn) ? [] :
    [
        .. Product.Of(turn.Rules, VORNA_ENUM_Shop.RUBY).Select(product => new VORNA_ST_RubyProduct
        {
            productId = product.ProductId,
            iconName = product.Icon,
            baseRewardList = [new() { baseReward = product.BaseReward(turn.Rules), bonusRewardList = product.BonusRewards(turn.Rules) }],
            extraRewardList = product.ExtraRewards(turn.Rules),
            productPrice = new VORNA_ST_PaymentProductPrice
            {
                eventType = (int)product.Mark,
                priceType = (int)VORNA_ENUM_ProductPrice.CASH,
                price = product.Price,
                orgPrice = product.Price,
                paymentCode = product.PaymentCode,
            },
        }),
    ];
}
