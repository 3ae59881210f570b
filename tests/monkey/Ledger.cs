/*
 * Keeps a second set of accounts, worked out from requests and answers alone, to compare with the
 * server's. Write takes one answered request: it opens an account from a player's first answer, or
 * else has Count book what was bought and given. Each answer also refreshes the offers, from which
 * later purchases get their price. Ruby orders wait in the account until AssertBalance finds them
 * granted, books them and compares the totals. Both entry points lock _accounts, which guards the
 * rest of the state too.
 */
using Vorna.Bench;
using Vorna.Protocol;
using Vorna.Server;
using XDR;

namespace Vorna.Tests;

/// <summary>
/// The coins, rubies and tokens that each player should have: what the first login brought, less the prices that the game was shown for
/// what was bought, plus what each reward said it gave. It reads only the messages, and counts the retries of a request once.
/// </summary>
internal sealed class Ledger
{
    /// <summary>By their numbers as items.</summary>
    private enum Money { Coins = 1, Rubies = 2, Tokens = 33 }

    private enum Shelf { Hearts, Coins, Rubies, Capsules, Boosters, MoreTime, LevelGates }

    /// <summary>
    /// Gives holds just what the offer itself promises as goods. It is empty for hearts, capsules,
    /// boosters, more time and level gates; whatever money those bring has to come from the answer,
    /// through Given.
    /// </summary>
    private sealed record Offer(VORNA_ENUM_ProductPrice Currency, int Price, params List<VORNA_ST_Reward> Gives);

    private sealed class Account(int coins, int rubies, int tokens)
    {
        /// <summary>
        /// AssertBalance compares two of these with SequenceEqual, which depends on the order of
        /// the entries. It holds because both are filled in the same order and Add changes only the
        /// values of existing keys.
        /// </summary>
        public readonly Dictionary<Money, int> Has = new()
        {
            [Money.Coins] = coins,
            [Money.Rubies] = rubies,
            [Money.Tokens] = tokens,
        };
        public readonly List<string> Entries = [];
        public readonly Dictionary<(Shelf, long Id), Offer> Offers = [];
        /// <summary>
        /// Keyed by shopOrderId. Holds the offer as it stood when the order was made, so later
        /// changes to the shop don't alter what the order brings.
        /// </summary>
        public readonly Dictionary<string, Offer> RubyOrders = [];
    }

    private readonly Dictionary<long, Account> _accounts = [];
    private readonly HashSet<string> _counted = [];

    public void Write(string name, string key, byte[] body, byte[] answer)
    {
        var reader = new MessageReader(answer);
        // Loaded only to move the reader past the header to the messages.
        new VORNA_RES_Header().Load(reader);
        var messages = Connection.ReadMessages(reader);
        // Returns before the key is recorded, so if a retry under the same key succeeds, it is
        // still counted.
        if (!messages.Exists(message => message.GetName().StartsWith("VORNA_RES_", StringComparison.Ordinal))) return;   // it was refused
        var (header, request) = RequestReader.Read(name, body);
        lock (_accounts)
        {
            // Add returns false for a key seen before. It runs under the lock, so two answers to
            // the same request can't both be counted.
            if (!_counted.Add(key)) return;
            // A login's answer names the player; for other requests the number comes from the
            // request's header.
            long player = messages.OfType<VORNA_RES_Login>().SingleOrDefault()?.userNo ?? header.userNo;
            // A player's first answer must carry all three pushes, or Single throws. Its amounts
            // become the opening balance, and nothing else in it is booked. A later login of the
            // same player goes through Count like any other request.
            if (_accounts.TryGetValue(player, out var account))
                Count(account, request, messages);
            else
                _accounts[player] = account = new Account(
                    messages.OfType<VORNA_PUSH_CoinInfo>().Single().count,
                    messages.OfType<VORNA_PUSH_RubyInfo>().Single().count,
                    messages.OfType<VORNA_PUSH_TicketInfo>().Single().premiumGachaTicket);
            // Must come after Count: the answer to a purchase can list the shop anew, and the
            // purchase has to be booked at the offer that was shown before it.
            foreach (var (shelf, id, offer) in messages.SelectMany(Shown))
                account.Offers[(shelf, id)] = offer;
        }
    }

    public void AssertBalance(Turn server)
    {
        var player = server.Player;
        // Whether an order was granted isn't told when that happens later than usual. So take the server's word for this alone.
        var granted = server.Store.Rows("SELECT orderId FROM rubyOrders WHERE userNo = $1 AND isGranted",
            row => row.GetString(0), player.UserNo);
        lock (_accounts)
        {
            var account = _accounts[player.UserNo];
            foreach (string order in granted)
            {
                // The query returns old orders at each call. Remove takes an order out when it is
                // booked, so it is given once, and orders that this ledger doesn't know are passed
                // over.
                if (account.RubyOrders.Remove(order, out var parcel))
                    Give(account, parcel.Gives, "order " + order);
            }
            var kept = new Account(player.Coins, player.Rubies, player.Items.GetValueOrDefault((int)Money.Tokens));
            Assert.True(kept.Has.SequenceEqual(account.Has),
                $"The player has {string.Join(", ", kept.Has)}, and should have {string.Join(", ", account.Has)}:\n"
                + string.Join('\n', account.Entries));
            // Reached only when the balance was right, so a failure lists just the entries since
            // the last good check.
            account.Entries.Clear();
        }
    }

    private static void Count(Account account, IMessage request, List<IMessage> answer)
    {
        string name = request.GetName()["VORNA_REQ_".Length..];
        foreach (var (shelf, id) in Bought(request))
        {
            // Throws if something is bought that was never shown. Coins are charged at the lowest
            // of the shown price and those in the answer: shown at 100 and answered with 80, they
            // cost 80; answered with 120, they still cost 100. The goods are those of the earlier
            // offer.
            var offer = account.Offers[(shelf, id)];
            // A sale may have begun since the price was shown.
            int price = answer.SelectMany(Shown).Where(shown => shelf == Shelf.Coins && (shown.Shelf, shown.Id) == (shelf, id))
                .Select(shown => shown.Offer.Price).Append(offer.Price).Min();
            // Prices in other currencies, such as cash, give null and are not booked.
            if (MoneyOf(offer.Currency) is { } money) Add(account, money, -price, $"{name} {id}");
            Give(account, offer.Gives, name);
        }
        Give(account, [.. answer.SelectMany(Given)], name);
        // Nothing is given yet: the offer is set aside under the order's number until
        // AssertBalance sees that it was granted.
        if (request is VORNA_REQ_OrderBuyRubyInShop order)
        {
            string number = answer.OfType<VORNA_RES_OrderBuyRubyInShop>().Single().shopOrderId;
            account.RubyOrders[number] = account.Offers[(Shelf.Rubies, order.productId)];
        }
    }

    private static Money? MoneyOf(VORNA_ENUM_ProductPrice currency) => currency switch
    {
        VORNA_ENUM_ProductPrice.COIN => Money.Coins,
        VORNA_ENUM_ProductPrice.RUBY => Money.Rubies,
        VORNA_ENUM_ProductPrice.PREMIUM_GACHA_TICKET => Money.Tokens,
        _ => null,
    };

    /// <summary>
    /// Any number can be cast to Money, so ContainsKey does the filtering: an item reward with
    /// idValue 33 adds tokens, one with 34 is skipped.
    /// </summary>
    private static void Give(Account account, List<VORNA_ST_Reward> rewards, string reason)
    {
        foreach (var reward in rewards.Where(reward => reward.rewardType == (int)VORNA_ENUM_Reward.ITEM))
        {
            if (account.Has.ContainsKey((Money)reward.idValue)) Add(account, (Money)reward.idValue, reward.rewardAmount, reason);
        }
    }

    /// <summary>
    /// The currency must already be a key of Has. An amount of 120 for ClearStage is noted as "+120
    /// Coins: ClearStage", and a price keeps its minus sign.
    /// </summary>
    private static void Add(Account account, Money money, int amount, string reason)
    {
        account.Has[money] += amount;
        account.Entries.Add($"  {amount:+0;-0;0} {money}: {reason}");
    }

    /// <summary>
    /// Pairs must match the keys that Shown produces, or Count finds no offer. Level gates go by
    /// characterId, having no product. One PlayStage can buy several boosters, each charged
    /// separately.
    /// </summary>
    private static IEnumerable<(Shelf, long)> Bought(IMessage request) => request switch
    {
        VORNA_REQ_BuyHeartInShop buy => [(Shelf.Hearts, buy.productId)],
        VORNA_REQ_BuyCoinInShop buy => [(Shelf.Coins, buy.productId)],
        VORNA_REQ_DoCharacterGachaInShop buy => [(Shelf.Capsules, buy.productId)],
        VORNA_REQ_BuyStageContinueProduct buy => [(Shelf.MoreTime, buy.productId)],
        VORNA_REQ_UnlockCharacterLevel buy => [(Shelf.LevelGates, buy.characterId)],
        VORNA_REQ_PlayStage play => play.boosterProductIdList.Select(id => (Shelf.Boosters, (long)id)),
        _ => [],
    };

    /// <summary>
    /// A booster with isTimeBuff set is recorded at 0 coins, so playing with it charges nothing.
    /// The price of a level gate is taken from the pushed toy list, not from a shop.
    /// </summary>
    private static IEnumerable<(Shelf Shelf, long Id, Offer Offer)> Shown(IMessage message) => message switch
    {
        VORNA_RES_EnterHeartShop shop => shop.productList.Select(Hearts),
        VORNA_RES_BuyHeartInShop shop => shop.productList.Select(Hearts),
        VORNA_RES_EnterCoinShop shop => shop.productList.Select(Coins),
        VORNA_RES_BuyCoinInShop shop => shop.productList.Select(Coins),
        VORNA_RES_EnterRubyShop shop => shop.productList.Select(Rubies),
        VORNA_RES_EnterCharacterGachaShop shop => shop.productList.Select(Capsule),
        VORNA_RES_DoCharacterGachaInShop shop => shop.productList.Select(Capsule),
        VORNA_RES_EnterStageContinueShop shop => [(Shelf.MoreTime, shop.product.productId, Priced(shop.product.productPrice))],
        VORNA_RES_EnterBoosterShop shop => shop.productList.Select(booster => (Shelf.Boosters, (long)booster.productId,
            booster.isTimeBuff ? new Offer(VORNA_ENUM_ProductPrice.COIN, 0) : Priced(booster.productPrice))),
        VORNA_PUSH_CharacterInfo toys => toys.characterList.Select(toy =>
            (Shelf.LevelGates, (long)toy.id, new Offer(VORNA_ENUM_ProductPrice.COIN, toy.unlockLevelCoin))),
        _ => [],
    };

    private static (Shelf, long, Offer) Hearts(VORNA_ST_HeartProduct product) =>
        (Shelf.Hearts, product.productId, Priced(product.productPrice));

    /// <summary>
    /// Given has no arm for BuyCoinInShop, so the coins are booked from this offer alone. Adding
    /// such an arm there would count them twice.
    /// </summary>
    private static (Shelf, long, Offer) Coins(VORNA_ST_CoinProduct product) =>
        (Shelf.Coins, product.productId, Priced(product.productPrice, [product.baseReward, .. product.bonusRewardList]));

    /// <summary>
    /// Joins each part's base reward and bonuses into one list. CASH is not a tracked currency, so
    /// an order never lowers a balance.
    /// </summary>
    private static (Shelf, long, Offer) Rubies(VORNA_ST_RubyProduct product) =>
        (Shelf.Rubies, product.productId, new Offer(VORNA_ENUM_ProductPrice.CASH, product.productPrice.price,
            [.. product.baseRewardList.SelectMany(part => part.bonusRewardList.Prepend(part.baseReward))]));

    private static (Shelf, long, Offer) Capsule(VORNA_ST_CharacterGachaProduct product) =>
        (Shelf.Capsules, product.productId, Priced(product.productPrice));

    private static Offer Priced(VORNA_ST_ProductPrice price, params List<VORNA_ST_Reward> gives) =>
        new((VORNA_ENUM_ProductPrice)price.priceType, price.price, gives);

    /// <summary>The rewards that a message says were given, and not only promised or sent by mail.</summary>
    private static IEnumerable<VORNA_ST_Reward> Given(IMessage message) => message switch
    {
        VORNA_RES_ClearStage clear => [clear.stageStateResult.coinReward, .. clear.eventRewardList],
        VORNA_RES_ClearTutorialStage clear => [clear.stageStateResult.coinReward],
        VORNA_RES_MissionCollectItemInfoOnClearStage collected => collected.rewardResultList.Select(step => step.reward),
        VORNA_RES_RequestTutorialReward present => present.rewardList,
        VORNA_RES_ReadFriendMail mail => mail.rewardList,
        VORNA_RES_ReadFriendMails mail => mail.rewardList,
        VORNA_RES_ReadGiftMail mail => mail.rewardList,
        VORNA_RES_ReadGiftMails mail => mail.rewardList,
        VORNA_RES_RequestCompanyMissionReward boxes => boxes.rewardMap.Values.SelectMany(box => box.rewardList),
        VORNA_RES_RequestCompanyMissionGroupReward lines => lines.rewardMap.Values.SelectMany(line => line.rewardList),
        VORNA_RES_RequestCompanyMissionSetReward order => order.rewardList,
        VORNA_PUSH_UserLevelUpNotify level => level.levelUpResult.rewardList,
        _ => [],
    };
}
