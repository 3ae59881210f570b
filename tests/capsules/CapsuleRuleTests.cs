/*
 * Checks the rules of capsules, tickets and levels by sending requests to the server and comparing
 * the answers, and the account afterwards, with the tables in Rules. Expected figures are worked
 * out from those tables where possible, so tuning them need not break a test. Time.Now is moved by
 * hand to reach another week. A refused request must leave the account as it was, which several
 * tests prove by the amounts left at the end.
 */
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network;
using VORNA.Network.Request;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;

namespace Vorna.Tests;

public sealed class CapsuleRuleTests : CollectorTest
{
    /// <summary>
    /// Each read is a new request, so it shows the shop as of now. It also counts as a visit, which
    /// takes the mark off the machine.
    /// </summary>
    private static EnterCharacterGachaShop Shop => Ask<EnterCharacterGachaShop>(Client.ReqEnterCharacterGachaShop());

    /// <summary>
    /// Reads the shop first and so buys with the id of the current week. A test that needs an old
    /// or wrong id sends the request itself.
    /// </summary>
    private static DResponse Buy(int product) => Ask(Client.ReqDoCharacterGachaInShop(Shop.shopId, product));
    private static GachaCharacter Pull(int product) => Buy(product).GetResponseMessage<DoCharacterGachaInShop>()!.character;
    private static void Refused(VORNA_ENUM_ErrCode code, DResponse answer) => Assert.Equal(code, (VORNA_ENUM_ErrCode)answer.ErrorCode);

    private static Dictionary<int, double> Odds(int product) =>
        Ask<CharacterGachaRatio>(Client.ReqCharacterGachaRatio(Shop.shopId, product))
        .itemList.ToDictionary(item => item.reward.idValue, item => item.ratio);

    /// <summary>The levels at which a toy waits until it is let past.</summary>
    private static int[] Gates => [.. Rules.CharacterLevels.Where(level => level.Value.levelUpUnlockCoin > 0).Select(level => level.Key)];

    /// <summary>
    /// Single makes a toy without a grade row, or with two, fail at once.
    /// </summary>
    private static CapsuleGrade GradeOf(int toy) => Rules.CapsuleGrades.Single(row => row.Grade == Rules.Characters[toy].grade);

    [Fact]
    public void The_odds_that_are_shown_are_the_odds_that_are_drawn()
    {
        // With all twelve toys owned there is nothing new left to favour, so the odds depend on
        // the grades' weights alone. Two toys must then differ by the ratio of their weights.
        GiveToys(upTo: 12);
        var shown = Odds(ByCoins);
        Assert.Equal(1, shown.Values.Sum(), tolerance: 1e-9);
        Assert.All(shown, toy => Assert.Equal(GradeOf(toy.Key).Weight / GradeOf(1).Weight, toy.Value / shown[1], tolerance: 1e-9));

        const int draws = 20_000;
        // This owner is built by hand with the same toys, so that the draws can be made directly,
        // without payment or the server.
        var owner = new Vorna.Server.Player { Toys = [.. shown.Keys.Select(id => new Vorna.Server.Toy { Id = id })] };
        var turn = new Turn(owner, Time.Now, Rules, new Random(1), null!, new ServerOptions());
        var drawn = Enumerable.Range(0, draws).CountBy(_ => CapsuleOdds.Draw(turn, VORNA_ENUM_CharacterGacha.PREMIUM)).ToDictionary();
        // Chance has a fixed seed, so the outcome repeats. For a toy with odds of 1 in 12 the
        // spread over 20,000 draws is about 0.002, well within the tolerance. A toy that is never
        // drawn fails on the missing key.
        Assert.All(shown, toy => Assert.Equal(toy.Value, drawn[toy.Key] / (double)draws, tolerance: 0.007));
    }

    [Fact]
    public void Toy_capsules_bring_all_twelve_and_never_too_many_doubles_in_a_row_before()
    {
        int coins = 50 * PriceOf(ByCoins);
        Give(Coins, coins);
        string story = "";
        // The coins pay for 50 pulls, so the loop can't go on for ever if the twelfth toy doesn't
        // come.
        while (Toys.Count < 12)
        {
            // Read before the pull, because each pull may change the odds of the next. What is
            // drawn must have been among the odds shown just before.
            var odds = Odds(ByCoins);
            var drawn = Pull(ByCoins);
            Assert.Equal(1, odds.Values.Sum(), tolerance: 1e-9);
            Assert.Contains(drawn.id, odds.Keys);
            story += drawn.isNew ? "N" : "d";
        }
        string mostDoubles = new('d', Rules.CapsuleRule.Doubles);
        // The player starts with one toy, so reaching FewToys takes FewToys - 1 pulls, and each
        // must be new. After that, if Doubles were 3, dddN would have to occur and dddd must not.
        Assert.StartsWith(new string('N', Rules.CapsuleRule.FewToys - 1), story);
        Assert.Contains(mostDoubles + "N", story);
        Assert.DoesNotContain(mostDoubles + "d", story);
        Assert.Equal(coins - story.Length * PriceOf(ByCoins), CoinCount);
    }

    [Fact]
    public void A_token_is_offered_while_one_is_held_and_nothing_is_sold_unpaid_or_from_another_week()
    {
        Give(Tokens);
        Assert.Contains(Shop.productList, product => product.productId == ByToken);
        var after = Buy(ByToken).GetResponseMessage<DoCharacterGachaInShop>()!.productList;
        // The token is spent, so the capsule for coins takes the place of the one for a token.
        Assert.Equal([ByCoins, Chosen, Star], after.Select(product => (int)product.productId));

        Refused(ERR_NOT_ENOUGH_TICKET, Buy(ByToken));
        Refused(ERR_NOT_ENOUGH_COIN, Buy(ByCoins));
        Refused(ERR_NOT_ENOUGH_RUBY, Buy(Chosen));
        Refused(ERR_INVALID_PRODUCT_ID, Buy(9));
        // With the price in hand, the refusals of the chosen capsule below can't be for lack of
        // rubies.
        Give(Rubies, PriceOf(Chosen));
        var (shopId, theme) = (Shop.shopId, Odds(Chosen).Keys);
        Refused(ERR_INVALID_SHOP_ID, Ask(Client.ReqDoCharacterGachaInShop(shopId + 1, Chosen)));
        // The old shop id no longer buys the chosen capsule, whose toys have changed. The capsule
        // for coins does not change with the week, so there the old id passes and only the coins
        // are missing.
        Time.Now += TimeSpan.FromDays(7);
        Refused(ERR_EVENT_FINISHED, Ask(Client.ReqDoCharacterGachaInShop(shopId, Chosen)));
        Refused(ERR_NOT_ENOUGH_COIN, Ask(Client.ReqDoCharacterGachaInShop(shopId, ByCoins)));   // the same as last week
        Assert.Empty(Odds(Chosen).Keys.Intersect(theme));
        // The first toy and the one for the token; the rubies are untouched by the refusals.
        Assert.Equal((2, PriceOf(Chosen)), (Toys.Count, RubyCount));
    }

    [Fact]
    public void The_star_capsule_gives_each_rare_toy_once_then_a_gift_and_is_refilled_every_four_weeks()
    {
        int[] stars = [.. Rules.Characters.Keys.Where(id => GradeOf(id).IsStar)];
        // One price more than there are rare toys, so that the refusal after the last one is about
        // the empty capsule and not about rubies. The same rubies pay for the pull after the
        // refill.
        Give(Rubies, PriceOf(Star) * (stars.Length + 1));
        int mails = User.RPMailInfo.CurrentValue.giftMailCount;
        // Put in order, the pulls must be exactly the rare toys, each once. The gift arrives as
        // one more mail.
        Assert.Equal(stars, stars.Select(_ => Pull(Star).id).Order());
        Assert.Equal(mails + 1, User.RPMailInfo.CurrentValue.giftMailCount);
        Refused(ERR_EVENT_FINISHED, Buy(Star));

        Time.Now += TimeSpan.FromDays(7);   // week 127
        Assert.False(Shop.productList[^1].isActive);
        Time.Now += TimeSpan.FromDays(14);   // the player missed the week of the refill
        // The capsule is full again though nobody looked in the week it was refilled. The rare
        // toys are all owned, so the pull is a double.
        Assert.False(Pull(Star).isNew);
    }

    [Fact]
    public void The_machine_is_marked_from_a_refill_until_it_is_opened_and_while_there_is_a_token()
    {
        Time.Now += TimeSpan.FromDays(14);
        Ask(Client.ReqEnterLobby());
        Assert.True(User.RPEventInfo.CurrentValue.isGachaEvent);
        // The visit itself is what matters here; its answer is not used. It clears the mark, but
        // with a token in hand the next visit leaves it on.
        _ = Shop;
        Assert.False(User.RPEventInfo.CurrentValue.isGachaEvent);
        Give(Tokens);
        _ = Shop;
        Assert.True(User.RPEventInfo.CurrentValue.isGachaEvent);
    }

    [Fact]
    public void Tickets_stop_at_a_gate_that_opens_for_coins_and_bound_ones_go_first()
    {
        const int many = 600;
        Give(Practice, many);
        Give(NubosPractice, 2);
        // Refused although 602 tickets are held: while tickets bound to this toy are left, a
        // request can't ask for more than those. The two are then used alone, and the 600 stay
        // whole.
        Refused(ERR_NOT_ENOUGH_TICKET, Ask(Client.ReqUseCharacterExpTicket(1, 3)));
        Refused(ERR_REQUEST_PARAM_VALIDATE_FAIL, Ask(Client.ReqUseCharacterExpTicket(1, -1)));
        Refused(ERR_CHARACTER_NOT_FOUND, Ask(Client.ReqUseCharacterExpTicket(2, 1)));
        Refused(ERR_ITEM_LEVEL_UP_INVAILD, Ask(Client.ReqUnlcokCharacterLevel(1)));
        Ask(Client.ReqUseCharacterExpTicket(1, 2));
        Assert.Equal((many, 0), (Tickets.characterExpTicket, Tickets.characterExpTicketDict[1]));

        var levels = Rules.CharacterLevels;
        // All 600 are offered, but only as many are taken as the toy needs to reach the gate.
        Ask(Client.ReqUseCharacterExpTicket(1, many));
        Assert.Equal(Gates[0], Nubo.curLevel);
        int given = (many + 2 - Tickets.characterExpTicket) * Rules.Items[31].itemParam;
        int needed = levels.Where(level => level.Key < Gates[0]).Sum(level => level.Value.exp);
        // Experience given may pass what the gate needs by less than one ticket's worth; a whole
        // ticket too many would be out of range.
        Assert.InRange(given, needed, needed + Rules.Items[31].itemParam - 1);
        Refused(ERR_MAX_CHARACTER_LEVEL, Ask(Client.ReqUseCharacterExpTicket(1, 1)));
        Refused(ERR_NOT_ENOUGH_COIN, Ask(Client.ReqUnlcokCharacterLevel(1)));

        // Exactly the price of all gates together. The loop opens a gate and trains up to the next
        // until an unlock is refused, which must be at the highest level with no coins left.
        Give(Coins, levels.Values.Sum(level => level.levelUpUnlockCoin));
        while (!Ask(Client.ReqUnlcokCharacterLevel(1)).HasError) Ask(Client.ReqUseCharacterExpTicket(1, Tickets.characterExpTicket));
        Assert.Equal((levels.Keys.Max(), 0), (Nubo.curLevel, CoinCount));

        // Rounded up, as a part of a ticket can't be used. One more than needed is given and asked
        // for, and that one has to be left over.
        int lessons = (int)Math.Ceiling(Rules.SkillLevels.Sum(level => level.Exp) / (double)Rules.Items[32].itemParam);
        Give(Tricks, lessons + 1);
        Ask(Client.ReqUseCharacterSkillExpTicket(1, lessons + 1));
        Assert.Equal((Nubo.skill.maxLevel, 1), (Nubo.skill.curLevel, Tickets.characterSkillExpTicket));
        Assert.Equal(Rules.Characters[1].skillDataList[^1].skillId, Nubo.skill.id);
    }

    [Fact]
    public void Developer_commands_change_the_account_but_only_on_a_server_for_developers()
    {
        Give(Toy + 2);
        // Far more than the gate needs, and yet the toy waits there. The level up that follows
        // carries it past, so it stands one above the first gate, with the second as its new
        // limit.
        Ask(new VORNA_REQ_AppendExp { characterId = 1, exp = 100_000 });
        Ask(new VORNA_REQ_LevelUp { characterId = 1 });
        Ask(new VORNA_REQ_SkillLevelUp { characterId = 1 });
        Assert.Equal(Gates[0] + 1, Nubo.curLevel);
        Assert.Equal(Gates[1], Nubo.maxLevel);
        Assert.Equal(2, Nubo.skill.curLevel);
        Ask(new VORNA_REQ_LevelDown { characterId = 1 });
        Ask(new VORNA_REQ_SkillLevelDown { characterId = 1 });
        // One level down puts the toy back at the gate, which is locked again.
        Assert.Equal(Gates[0], Nubo.curLevel);
        Assert.True(Nubo.IsLocked());
        Assert.Equal(1, Nubo.skill.curLevel);
        Ask(new VORNA_REQ_ResetAllCharacters());
        Assert.Equal(1, Nubo.curLevel);

        Ask(new VORNA_REQ_AppendDioramaElement { elementId = 11, count = 5 });
        Ask(new VORNA_REQ_SpendDioramaElement { elementId = 11, count = 2 });
        Refused(ERR_NOT_ENOUGH_ITEM, Ask(new VORNA_REQ_SpendDioramaElement { elementId = 11, count = 4 }));
        // 5 - 2 = 3, and the refused request for 4 took nothing.
        Assert.Equal(3, User.GetDioramaElement(11).Value.count);

        Ask(new VORNA_REQ_DeleteCharacter { characterId = 1 });
        // With the toy in use deleted, the other one takes its place. That one can't be deleted,
        // as it is the last.
        Assert.Equal(2, User.EquippedCharacterId);
        Assert.True(Ask(new VORNA_REQ_DeleteCharacter { characterId = 2 }).HasError);

        // A server started without the developers' option, and a new login to it. It has to answer
        // as if these messages did not exist.
        Serve();
        LogIn();
        Refused(ERR_MESSAGE_NOT_FOUND, Ask(new VORNA_REQ_AppendItem { itemType = (int)VORNA_ENUM_Item.RUBY, count = 1 }));
        Refused(ERR_MESSAGE_NOT_FOUND, Ask(new VORNA_REQ_ResetCharacter { characterId = 2 }));
    }
}
