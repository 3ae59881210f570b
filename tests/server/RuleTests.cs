/*
 * Checks the local server's refusals, limits and rewards by sending requests as a player and
 * reading back both the answer and the client's User data. Each test starts its own server with
 * Serve, logs in, and uses Play and Clear to begin and end stages. Expected amounts come from
 * Rules where a reward is computed, and are written as plain numbers where a limit is meant.
 * Several tests repeat a request, because a repeat must neither charge nor reward twice. The clock
 * in Time is moved by hand.
 */
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;
using XDR;

namespace Vorna.Tests;

/// <summary>The local server's checks and rewards.</summary>
public sealed class RuleTests : ServerTest
{
    private const int Invalid = (int)VORNA_ENUM_ErrCode.ERR_REQUEST_PARAM_VALIDATE_FAIL;

    [Fact]
    public void Only_the_one_who_is_logged_in_is_served()
    {
        Serve();
        Assert.Equal(20056, Ask(new VORNA_REQ_EnterLobby()).ErrorCode);
        LogIn();
        var stage = Play();
        LogIn("somebody else");
        Assert.Equal(40002, Ask(Clear(stage, 100)).ErrorCode);
        Play();
        // The second player has a stage of their own by now, but the number sent is the first
        // player's and is refused as unknown.
        Assert.Equal(40002, Ask(new VORNA_REQ_PauseStage { stageSeq = stage.stageSeq }).ErrorCode);
    }

    /// <summary>
    /// Each row holds a label, a request and the code expected. The rows rely on what
    /// A_refusal_changes_nothing sets up: a player named "Ärger", an open visit to shop 2 and coins
    /// already spent on boosters. The names test both ends of the length, with 1 and 13 letters,
    /// and case beyond ASCII, as "äRGER" counts as taken. U+0301 is a combining accent without a
    /// letter, and U+3164 is a letter that shows as blank.
    /// </summary>
    public static TheoryData<string, IMessage, int> Refused => new()
    {
        { "no name", new VORNA_REQ_ChangeNickname { nickname = "" }, 20007 },
        { "a short name", new VORNA_REQ_ChangeNickname { nickname = "a" }, 20006 },
        { "a long name", new VORNA_REQ_ChangeNickname { nickname = "abcdefghijklm" }, 20005 },
        { "signs in a name", new VORNA_REQ_ChangeNickname { nickname = "a<b" }, 20004 },
        { "somebody's name", new VORNA_REQ_ChangeNickname { nickname = "äRGER" }, 20003 },
        { "a name of marks", new VORNA_REQ_ChangeNickname { nickname = "\u0301\u0301" }, 20004 },
        { "a blank name", new VORNA_REQ_ChangeNickname { nickname = "\u3164\u3164" }, 20004 },
        { "a huge key", new VORNA_REQ_Login { userKey = new string('k', 5000) }, (int)VORNA_ENUM_ErrCode.ERR_INVALID_USERKEY },
        { "a huge report", new VORNA_REQ_SystemDumpLog { memory = { location = new string('x', 50_000) } }, Invalid },
        { "an old visit to the shop", new VORNA_REQ_PlayStage { boosterShopId = 77 }, 20008 },
        { "boosters without a shop", new VORNA_REQ_PlayStage { boosterProductIdList = [1] }, 20008 },
        { "no such booster", new VORNA_REQ_PlayStage { boosterShopId = 2, boosterProductIdList = [77] }, 20034 },
        { "boosters for more than there is", new VORNA_REQ_PlayStage { boosterShopId = 2, boosterProductIdList = [4, 5] }, 20021 },
        { "a toy that isn't theirs", new VORNA_REQ_EquipCharacter { characterId = 2 }, 20059 },
        { "no stage to end", new VORNA_REQ_ClearStage { stageSeq = 77 }, 40002 },
        { "the tutorial twice", new VORNA_REQ_PlayTutorialStage(), 40001 },
        { "the tutorial's present twice", new VORNA_REQ_RequestTutorialReward(), 20054 },
    };

    [Theory]
    [MemberData(nameof(Refused))]
    public void A_refusal_changes_nothing(string what, IMessage request, int code)
    {
        Serve();
        LogIn("somebody else");
        Ask<ChangeNickname>(Client.ReqChangeNickname("Ärger"));
        LogIn();
        // This uses up the first shop visit and some coins, so the visit opened next is number 2
        // and two more boosters cost too much.
        Play(1, 2);
        Ask<EnterBoosterShop>(Client.ReqEnterBoosterShop([]));
        var before = Wealth();
        // The label is compared along with the code, so a failure names the row.
        Assert.Equal((what, code), (what, Ask(request).ErrorCode));
        // A new login fills User from the server, so the comparison is with what is stored and not
        // with what the client remembers.
        LogIn();
        Assert.Equal(before, Wealth());

        static (int Hearts, int Coins, int Tickets) Wealth() => (User.RPHeartInfo.CurrentValue.count,
            User.RPCoinInfo.CurrentValue.count, User.RPTicketInfo.CurrentValue.GetBoosterItemTicket(4));
    }

    [Fact]
    public void A_visit_to_the_shop_opens_one_stage_however_often_it_is_asked()
    {
        Serve();
        LogIn();
        var shop = Ask<EnterBoosterShop>(Client.ReqEnterBoosterShop([]));
        // Both requests name the same visit, so the second gets the stage of the first. Of five
        // hearts, one is spent.
        long[] stages = [.. Enumerable.Range(0, 2).Select(_ => Ask<PlayStage>(Client.ReqPlayStage(shop.shopId, [], [])).stageSeq)];
        Assert.Equal(stages[0], stages[1]);
        Assert.Equal(4, User.RPHeartInfo.CurrentValue.count);
        Assert.NotEqual(stages[0], Play().stageSeq);
    }

    [Fact]
    public void A_stage_has_five_toys_in_five_colours_and_the_players_own_come_first()
    {
        Serve(new ServerOptions { ServesDevelopers = true });
        LogIn();
        // Rewards 10102 to 10106 are the toys 2 to 6. The request depends on the developers'
        // option set above.
        for (int toy = 2; toy <= 6; toy++) Ask(new VORNA_REQ_AppendReward { rewardId = 10100 + toy, rewardAmount = 1 });
        for (int i = 0; i < 5; i++)
        {
            var stage = Play();
            AppearCharacterInGame[] party = [stage.equippedCharacter, .. stage.characterList];
            Assert.Equal(5, party.DistinctBy(toy => toy.colorId).Count());
            Assert.Equal(5, party.DistinctBy(toy => toy.slot).Count());
            Assert.Equal(5, party.DistinctBy(toy => toy.characterId).Count());
            Assert.Equal(User.EquippedCharacterId, party[0].characterId);
            // The sort by ownership is stable, so toys that are equally owned keep their order.
            // Both sorts agree only if owned toys have the lower slots.
            Assert.Equal(party.OrderByDescending(toy => toy.isOwned), party.OrderBy(toy => toy.slot));
        }
        // The five stages above have used the five hearts, so a sixth is refused.
        Assert.Equal(20020, Ask(new VORNA_REQ_PlayStage()).ErrorCode);
    }

    [Fact]
    public void Hearts_come_back_with_time_up_to_five()
    {
        Serve();
        LogIn();
        Play();
        Play();
        Time.Now += TimeSpan.FromMinutes(14);
        Ask<RefreshHeartInfo>(Client.ReqRefreshHeartInfo());
        var hearts = User.RPHeartInfo.CurrentValue;
        Assert.Equal(4, hearts.count);
        // A heart takes 600 seconds. Two were spent, leaving 3, and 14 minutes are 840 seconds:
        // one heart comes back, 240 seconds count towards the next, and 360 remain.
        Assert.Equal(600, hearts.intervalTime);
        Assert.Equal(360, hearts.remainTime);
        Time.Now += TimeSpan.FromDays(1);
        Ask<RefreshHeartInfo>(Client.ReqRefreshHeartInfo());
        // A day would bring far more than is missing. The count stops at five, and with full
        // hearts no time is left to wait.
        Assert.Equal((5, 0), (User.RPHeartInfo.CurrentValue.count, User.RPHeartInfo.CurrentValue.remainTime));
    }

    [Fact]
    public void A_stage_is_continued_once_and_for_rubies()
    {
        Serve();
        LogIn();
        Play();
        // Buying needs a visit to the continue shop first.
        Assert.Equal(60006, Ask(Client.ReqBuyStageContinueProduct(1)).ErrorCode);
        Ask<EnterStageContinueShop>(Client.ReqEnterStageContinueShop());
        Ask<BuyStageContinueProduct>(Client.ReqBuyStageContinueProduct(1));
        Ask<BuyStageContinueProduct>(Client.ReqBuyStageContinueProduct(1));
        // The purchase was sent twice and answered twice, but the price is taken off once.
        Assert.Equal(AtStart(RubyReward) - Rules.Continue.Price, User.RPRubyInfo.CurrentValue.count);
        Assert.Equal(60006, Ask(Client.ReqEnterStageContinueShop()).ErrorCode);
    }

    [Fact]
    public void A_cleared_stage_makes_player_and_toy_grow()
    {
        Serve();
        LogIn();
        using var notices = DNetworkClient.ObservableNotificationStream.Subscribe(notice => Recorded.Add(notice.GetType().Name));
        var result = Ask<ClearStage>(Clear(Play(1, 3), points: 990_000, exp: 10_000, purity: 31));

        // The boosters add to the points, and to the experience, which brings a level and its coins.
        int bonus = 990_000 * Rules.Buffs[1].buffValue / 100;
        // The 10,000 sent are first cut to MostExp and then raised by the booster's percentage.
        // The other way round, the booster would add nothing to a stage at its limit.
        int exp = Rules.Stage.MostExp * (100 + Rules.Buffs[3].buffValue) / 100;
        Assert.Equal(990_000 + bonus, result.stageScoreResult.totalScore);
        Assert.Equal((bonus, 0), (result.stageScoreResult.itemBonus, result.stageScoreResult.levelBonus));
        Assert.Equal(exp, result.stageStateResult.expReward.rewardAmount);
        var (user, reached) = (User.RPUserInfo.CurrentValue, Rules.UserLevels[1]);
        // Experience starts again at each level: what the first level needed is taken off, and the
        // rest counts towards the next.
        Assert.Equal((2, exp - Rules.UserLevels[0].Exp), (user.level, user.exp));
        Assert.Equal((CoinReward, reached.ScoreBonus), (reached.RewardId, user.scoreBonus));
        int spent = PriceOfBooster(1) + PriceOfBooster(3);
        // Three parts make up the sum: the coins at the start, less both boosters, plus the coins
        // for reaching the second level.
        Assert.Equal(AtStart(CoinReward) - spent + reached.RewardAmount, User.RPCoinInfo.CurrentValue.count);
        Assert.Equal(Rules.Heart.Charged, User.RPHeartInfo.CurrentValue.count);
        Assert.Equal(
        [
            nameof(UserLevelUpNotify), nameof(AchievementLevelEventRewardNotify), nameof(AchieveBestScoreNotify),
            nameof(FriendRankOverTakeNotify),
        ], Recorded);

        // The toy has stopped at its first level gate with a full gauge.
        var toy = result.equippedCharacter!.characterResult;
        // A gate is a level that costs coins to leave. Experience beyond it is not carried over,
        // so the toy stands at the first gate with current and greatest experience equal.
        var gates = Rules.CharacterLevels.Where(level => level.Value.levelUpUnlockCoin > 0).ToList();
        Assert.Equal((1, gates[0].Key), (toy.preLevel, toy.curLevel));
        Assert.Equal((gates[0].Value.exp, gates[0].Value.exp), (toy.curExp, toy.maxExp));
        var waiting = User.GetCharacter(toy.id)!;
        Assert.Equal((gates[0].Value.levelUpUnlockCoin, gates[1].Key), (waiting.unlockLevelCoin, waiting.nextUnlockLevel));
        int stone = result.stageStateResult.rewardList.Single().idValue;
        // One stone is given in any case and one more for each full Purity. The division drops the
        // remainder.
        Assert.Equal(1 + 31 / Rules.Stage.Purity, User.GetDioramaElement(stone).CurrentValue.count);

        Recorded.Clear();
        Time.Now += TimeSpan.FromDays(7);
        Assert.Equal(0, Play().weeklyBestScore);
        Ask<Ping>(Client.ReqPing());
        // The second ping is there to show that neither message comes twice.
        Ask<Ping>(Client.ReqPing());
        Assert.Equal([nameof(DailyResetNotify), nameof(ForceExecuteAllMessageNotify)], Recorded);
    }

    [Fact]
    public void A_stage_counts_no_more_than_a_stage_can_bring_and_stones_have_their_toys_colour()
    {
        Serve();
        LogIn();
        var toy = Play().equippedCharacter;
        const int Most = int.MaxValue;
        // The largest int is sent for each gain, so a sum made before the limit is applied would
        // overflow. The colour sent is the next one round, for example 5 becomes 1, and so never
        // the toy's own.
        var result = Ask<ClearStage>(Client.ReqClearStage(new() { gainCoin = Most, gainBlockExp = Most }, new() { totalScore = Most },
            new(), [new() { characterId = toy.characterId, colorId = toy.colorId % 5 + 1, totalPurity = Most }], null, null));
        var gains = result.stageStateResult;
        Assert.Equal(99_999_999, result.bestScore);
        Assert.Equal(5000, gains.coinReward.rewardAmount);
        Assert.Equal(160, gains.expReward.rewardAmount);
        Ask<EnterLobby>(Client.ReqEnterLobby());
        // The stone is looked up by the toy's real colour, which must win over the one reported.
        var stone = GameData.ItemDescriptorManager.GetElement(toy.colorId)!;
        Assert.Equal((stone.ItemId, 40), (gains.rewardList[0].idValue, gains.rewardList[0].rewardAmount));
    }

    [Fact]
    public void A_stage_without_a_shop_is_begun_and_left_once_however_often_that_is_repeated()
    {
        Serve();
        LogIn();
        var play = new VORNA_REQ_PlayStage();
        Ask<PlayStage>(Client.SendRequest(play));
        // The very same request is sent again, as after a lost answer. There is no shop visit to
        // recognise it by, yet it costs one heart in all.
        Ask<PlayStage>(Client.ReqRetryRequest(play));
        Assert.Equal(4, User.RPHeartInfo.CurrentValue.count);
        Ask<QuitStage>(Client.ReqQuitStage());
        // Leaving again after the stage has ended must be answered too.
        Ask<QuitStage>(Client.ReqQuitStage());
    }

    [Fact]
    public void A_tutorial_ends_phase_by_phase()
    {
        Serve(new ServerOptions { SkipsTutorial = false });
        LogIn();
        // Counts the phases still to do. It goes from 4 to 3 with the choice of a toy, to 1 after
        // the practice and tutorial stages, and to 0 with the present.
        int Left()
        {
            var left = User.RPNecessaryTutorialInfo.CurrentValue!;
            return new[] { left.remainPhase1, left.remainPhase2, left.remainPhase3, left.remainPhase4 }.Count(phase => phase);
        }
        Assert.Equal((4, -1), (Left(), User.EquippedCharacterId));
        Assert.Equal(Invalid, Ask(Client.ReqRequestTutorialReward()).ErrorCode);
        // The second candidate is taken, so a server that hands out the first one whatever was
        // chosen would fail.
        int choice = Ask<EnterTutorialLobby>(Client.ReqEnterTutorialLobby()).candidateCharacterList[1];
        Assert.Equal(choice, Ask<SelectTutorialCharacter>(Client.ReqSelectTutorialCharacter(choice)).character.id);
        Assert.Equal((3, choice), (Left(), User.EquippedCharacterId));
        Ask<EquipCharacter>(Client.ReqEquipCharacter(choice));
        Ask<PlayPracticeTutorialStage>(Client.ReqPlayPracticeTutorialStage());
        Ask<ClearPracticeTutorialStage>(Client.ReqClearPracticeTutorialStage());
        Ask<PlayTutorialStage>(Client.ReqPlayTutorialStage());
        Ask<ClearTutorialStage>(Client.ReqClearTutorialStage(new(), new(), new(), []));
        Assert.Equal(1, Left());
        int coins = User.RPCoinInfo.CurrentValue.count;
        // Both requests get the full list of three rewards, but the coins checked below are added
        // once.
        for (int i = 0; i < 2; i++)
            Assert.Equal(3, Ask<RequestTutorialReward>(Client.ReqRequestTutorialReward()).rewardList.Count);
        Assert.Equal((0, coins + InPresent(CoinReward)), (Left(), User.RPCoinInfo.CurrentValue.count));
    }
}
