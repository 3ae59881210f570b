/*
 * Serves the capsule machine: entering the shop, showing a product's odds and buying a draw. Ratio
 * and Buy both resolve their product through OfferOf, which refuses shops and offers that no
 * longer run, while CapsuleOdds decides what a kind of capsule can still yield. Shop ids come from
 * the player's week, and star capsules follow a longer cycle that LastRefill computes. The cycle's
 * state is kept on the player: StarsDrawn is emptied after a refill, and CapsulesSeen is set on
 * entering so that the mark on the machine goes out.
 */
using Vorna.Protocol;
using XDR;
using static Vorna.Protocol.VORNA_ENUM_CharacterGacha;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;

namespace Vorna.Server;

/// <summary>The capsule machine: its products, its odds and drawing from it.</summary>
sealed class Capsules : Feature
{
    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_EnterCharacterGachaShop>(Enter);
        requests.On<VORNA_REQ_CharacterGachaRatio>(Ratio);
        requests.On<VORNA_REQ_DoCharacterGachaInShop>(Buy);
    }

    /// <summary>
    /// Compares with the refill date rather than counting weeks, so a player who was away for
    /// several weeks still gets the stars back. When lastWeek is null the comparison is false and
    /// nothing is cleared.
    /// </summary>
    public override void OnNewWeek(Turn turn, DateTime? lastWeek)
    {
        if (lastWeek < LastRefill(turn))
            turn.Player.StarsDrawn.Clear();
    }

    // The mark on the capsule machine: a token to use, or a refilled star capsule that the player hasn't seen yet.
    public override void Describe(Turn turn, PlayerState state) => state.Events.isGachaEvent =
        turn.Player.Items.GetValueOrDefault(Token(turn)) > 0
        || (turn.Player.Week == LastRefill(turn) && turn.Player.CapsulesSeen < turn.Player.Week);

    /// <summary>Each week has its own shop, so that nobody pays for last week's chosen toys and gets this week's.</summary>
    private static int ShopId(Turn turn) => ShopIdOf(turn.Player.Week);

    /// <summary>
    /// Adding 1 makes week number 0 shop 1, the lowest id that OfferOf accepts.
    /// </summary>
    private static int ShopIdOf(DateTime week) => Calendar.WeekNumber(week) + 1;

    /// <summary>
    /// Goes back from this Monday by the weeks that have passed in the current cycle. With
    /// StarWeeks at 4, week number 9 gives 9 % 4 = 1, so the last refill was one week ago, in week
    /// 8. StarWeeks must not be 0.
    /// </summary>
    private static DateTime LastRefill(Turn turn)
    {
        var monday = Calendar.MondayOf(Calendar.Today(turn));
        return monday.AddDays(-7 * (Calendar.WeekNumber(monday) % turn.Rules.CapsuleRule.StarWeeks));
    }

    private static IMessage Enter(Turn turn, VORNA_REQ_EnterCharacterGachaShop request)
    {
        turn.Player.CapsulesSeen = turn.Player.Week;
        return new VORNA_RES_EnterCharacterGachaShop
        {
            shopId = ShopId(turn),
            noticeList = PlayerState.Of(turn).Notices.noticeList.FindAll(notice => notice.showGacha),
            productList = Products(turn),
        };
    }

    /// <summary>
    /// For PICKUP, pickMax is 1 only while the toy still has odds above 0, so a star with no odds
    /// left is listed with 0.
    /// </summary>
    private static IMessage Ratio(Turn turn, VORNA_REQ_CharacterGachaRatio request)
    {
        var kind = OfferOf(turn, request.shopId, request.productId).Kind;
        return new VORNA_RES_CharacterGachaRatio
        {
            itemList = CapsuleOdds.Of(turn, kind).ConvertAll(toy => new VORNA_ST_GachaItem
            {
                gachaType = (int)VORNA_ENUM_ItemGacha.RANDOM,
                pickMax = kind == PICKUP && toy.Odds > 0 ? 1 : 0,
                ratio = toy.Odds,
                reward = new()
                {
                    rewardType = (int)VORNA_ENUM_Reward.CHARACTER,
                    idValue = toy.ToyId,
                    rewardAmount = 1,
                    rewardAttribute = "",
                },
            }),
        };
    }

    private static IMessage Buy(Turn turn, VORNA_REQ_DoCharacterGachaInShop request)
    {
        var (player, rule) = (turn.Player, turn.Rules.CapsuleRule);
        var offer = OfferOf(turn, request.shopId, request.productId);
        // Checked before Pay, so that an empty machine refuses without charging.
        if (CapsuleOdds.IsEmpty(turn, offer.Kind)) throw new Refusal(ERR_EVENT_FINISHED);
        Pay(turn, offer);

        var drawn = Toys.Draw(turn, CapsuleOdds.Draw(turn, offer.Kind));
        // Counts PREMIUM draws in a row that brought no new toy: new, double, double leaves 2, and
        // the next new toy sets it back to 0. Other kinds leave it alone.
        if (offer.Kind == PREMIUM)
            player.DoublesInARow = drawn.isNew ? 0 : player.DoublesInARow + 1;
        // The order of the conditions matters: Add records the star first and is false for one
        // already recorded, so only the draw that adds the final star sends the gift.
        if (offer.Kind == PICKUP && player.StarsDrawn.Add(drawn.id) && CapsuleOdds.IsEmpty(turn, PICKUP))
            Mail.SendGift(turn, VORNA_ENUM_Mail.GACHA_REWARD, rule.LastStarRewardId, rule.LastStarAmount);
        // The skill was already at its maximum before this draw, so the double can't raise it and
        // tickets are given in its place.
        if (drawn.gachaSkill.preLevel == drawn.gachaSkill.maxLevel)
            Toys.GiveTicketsInstead(turn, drawn.id, ERR_MAX_CHARACTER_SKILL_LEVEL);
        return new VORNA_RES_DoCharacterGachaInShop { character = drawn, productList = Products(turn) };
    }

    /// <summary>
    /// An id from 1 up to the current shop is valid, but how old it may be depends on the kind. In
    /// shop 10 with StarWeeks at 4, the last refill was in shop 9: SELECT accepts only 10, PICKUP
    /// accepts 9 and 10, and the others accept 1 to 10. Anything older is refused as finished.
    /// </summary>
    private static CapsuleOffer OfferOf(Turn turn, int shopId, long productId)
    {
        if (shopId < 1 || shopId > ShopId(turn)) throw new Refusal(ERR_INVALID_SHOP_ID);
        var offer = Array.Find(turn.Rules.CapsuleOffers, offer => offer.ProductId == productId)
            ?? throw new Refusal(ERR_INVALID_PRODUCT_ID);
        int since = offer.Kind switch
        {
            SELECT => ShopId(turn),
            PICKUP => ShopIdOf(LastRefill(turn)),
            _ => 1,
        };
        return shopId >= since ? offer : throw new Refusal(ERR_EVENT_FINISHED);
    }

    private static void Pay(Turn turn, CapsuleOffer offer)
    {
        if (offer.PriceType != VORNA_ENUM_ProductPrice.PREMIUM_GACHA_TICKET)
            Rewards.Pay(turn, offer.PriceType, offer.Price);
        else if (!Rewards.TakeItem(turn, Token(turn), offer.Price))
            throw new Refusal(ERR_NOT_ENOUGH_TICKET);
    }

    /// <summary>
    /// First throws when the rules hold no such item, so the item table must contain one.
    /// </summary>
    private static int Token(Turn turn) =>
        turn.Rules.Items.First(item => item.Value.itemType == (int)VORNA_ENUM_Item.PREMIUM_GACHA_TICKET).Key;

    /// <summary>
    /// Lists one offer per kind. DistinctBy keeps the first that passes IsOffered, so the order of
    /// CapsuleOffers matters: a token offer placed before another of its kind replaces it as soon
    /// as the player holds enough tokens.
    /// </summary>
    private static List<VORNA_ST_CharacterGachaProduct> Products(Turn turn)
    {
        int tokens = turn.Player.Items.GetValueOrDefault(Token(turn));
        return [.. turn.Rules.CapsuleOffers.Where(IsOffered).DistinctBy(offer => offer.Kind).Select(offer => Product(turn, offer))];

        bool IsOffered(CapsuleOffer offer) => offer.PriceType != VORNA_ENUM_ProductPrice.PREMIUM_GACHA_TICKET || tokens >= offer.Price;
    }

    private static VORNA_ST_CharacterGachaProduct Product(Turn turn, CapsuleOffer offer)
    {
        bool isActive = !CapsuleOdds.IsEmpty(turn, offer.Kind);
        (VORNA_ENUM_CharacterGachaEventSticker Words, DateTime? Until) sticker = offer.Kind switch
        {
            SELECT => (VORNA_ENUM_CharacterGachaEventSticker.PERIOD_LIMITED, turn.Player.Week.AddDays(7)),
            PICKUP when isActive =>
                (VORNA_ENUM_CharacterGachaEventSticker.EVENT, LastRefill(turn).AddDays(7 * turn.Rules.CapsuleRule.StarWeeks)),
            _ => (VORNA_ENUM_CharacterGachaEventSticker.NONE, null),
        };
        var price = Rewards.Price(offer.PriceType, offer.Price);
        // Only offers with an end get a remaining time. For SELECT that is the end of the player's
        // week; for a star capsule with StarWeeks at 4 it is 28 days after the refill.
        if (sticker.Until is { } until)
            price.remainTime = (long)(Calendar.StartOf(turn, until) - turn.Now).TotalSeconds;
        return new()
        {
            productId = offer.ProductId,
            gachaType = (int)offer.Kind,
            eventSticker = (int)sticker.Words,
            isActive = isActive,
            productPrice = price,
        };
    }
}
