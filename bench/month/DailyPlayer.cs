/*
 * Plays a whole day against a local server of its own, whose clock it sets, so that a month passes
 * without waiting. PlayDay splits the stages into sittings; each logs in, enters the lobby,
 * exchanges hearts and then alternates between looking after things and playing a stage. The first
 * sitting ever also plays the tutorial, which fixes the favourite. State lives partly here (_day,
 * _stages, _favouriteId) and partly in the newest pushes held by the connection. Call PlayDay or
 * StayAway once per day, in order, and Dispose at the end.
 */
using Vorna.Protocol;
using Vorna.Server;

namespace Vorna.Bench;

/// <summary>
/// Somebody who comes every day, plays five stages at a sitting, keeps the first toy as the favourite and takes all that the game
/// offers. They know only what the server tells them, and ask only for what that allows.
/// </summary>
public sealed partial class DailyPlayer : IDisposable
{
    /// <summary>
    /// The last three count stages over the player's whole life, not per day: a booster is
    /// considered at stages 4, 8, 12, a pause comes at 35, 70, and a continue at 50, 100.
    /// </summary>
    private const int StagesAtASitting = 5, StagesToABooster = 4, StagesToAContinue = 50, StagesToAPause = 35;
    private static readonly TimeSpan FirstSitting = TimeSpan.FromHours(9), BetweenSittings = TimeSpan.FromHours(4);
    private static readonly TimeSpan StageLength = TimeSpan.FromMinutes(2.3);

    /// <summary>
    /// Handed to the server as its source of time, so setting Now moves the server's day as well.
    /// The local zone is UTC, which keeps day boundaries the same on every machine.
    /// </summary>
    private sealed class SetClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; }
        public override DateTimeOffset GetUtcNow() => Now;
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
    }

    private readonly SetClock _clock = new();
    private readonly Random _chance;
    private readonly LocalServer _local;
    private readonly Connection _server;
    /// <summary>
    /// Midnight of the day to be played next; the sittings' hours are added to it.
    /// </summary>
    private DateTimeOffset _day;
    /// <summary>
    /// A favourite of 0 means that the tutorial has not been played yet.
    /// </summary>
    private int _favouriteId, _stages, _daysPlayed;

    /// <param name="seed">Also picks the first day, so that players meet different weekdays, themes and events.</param>
    public DailyPlayer(string folder, int seed)
    {
        _chance = new Random(seed);
        // Steps of five days within six weeks: seed 3 starts 15 days after the base and seed 9
        // starts 3 days after it (45 % 42). As 5 and 42 share no factor, 42 seeds in a row get 42
        // different first days.
        _day = new DateTimeOffset(2026, 3, 2, 0, 0, 0, TimeSpan.Zero).AddDays(seed * 5 % 42);
        // Has to be set before the server starts, which may read the time at once.
        _clock.Now = _day + FirstSitting;
        _local = LocalServer.Start(folder, new ServerOptions { Seed = seed, Time = _clock, SkipsTutorial = false });
        _server = new Connection(_local);
    }

    /// <summary>The names of the requests that were answered so far.</summary>
    public IReadOnlySet<string> Asked => _server.Asked;

    /// <summary>The kinds of gift mail that were opened so far.</summary>
    public HashSet<VORNA_ENUM_Mail> GiftsOpened { get; } = [];

    private List<VORNA_ST_Character> Toys => _server.Newest<VORNA_PUSH_CharacterInfo>().characterList;
    private VORNA_ST_Character Favourite => Toys.Single(toy => toy.id == _favouriteId);
    /// <summary>
    /// A count of 0 is no hindrance while a time-limited heart is running.
    /// </summary>
    private bool IsOutOfHearts => _server.Newest<VORNA_PUSH_HeartInfo>() is { count: 0, isTimeLimitedHeart: false };

    /// <summary>
    /// Needs at least one stage, as TakeStock takes a median of the scores.
    /// </summary>
    public Evening PlayDay(int stages)
    {
        var scores = new List<int>();
        _daysPlayed++;
        // Fifteen stages make three sittings, at 9, 13 and 17 o'clock; four sittings fit before
        // midnight.
        foreach (var (number, sitting) in Enumerable.Range(0, stages).Chunk(StagesAtASitting).Index())
        {
            // Set from the day and not added to the clock, so the minutes spent on stages do not
            // shift later sittings. Five stages take 11.5 minutes, well within the four hours.
            _clock.Now = _day + FirstSitting + number * BetweenSittings;
            LogIn();
            if (_favouriteId == 0)
                PlayTutorial();
            EnterLobby();
            if (number == 0)
                RunDailyErrands();
            ExchangeHearts();
            foreach (int _ in sitting)
            {
                // Done before each stage and once more after the last, so that what a stage
                // brought in is spent before the next one or before the sitting ends.
                LookAfterThings();
                scores.Add(PlayStage());
                EnterLobby();
            }
            LookAfterThings();
            _server.Ask(new VORNA_REQ_Ping());
        }
        // The clock stays at the last sitting, so the ranking that TakeStock asks for is still
        // that of the evening.
        _day = _day.AddDays(1);
        return TakeStock(scores);
    }

    /// <summary>
    /// Sends nothing and leaves the clock alone; the server notices the gap when the next PlayDay
    /// sets the time.
    /// </summary>
    public void StayAway() => _day = _day.AddDays(1);

    public void Dispose()
    {
        // The connection was made on top of the local server, so it goes first.
        _server.Dispose();
        _local.Dispose();
    }

    private void PlayTutorial()
    {
        _server.Ask(new VORNA_REQ_ChangeNickname { nickname = "Mila" });
        var candidates = _server.Ask<VORNA_RES_EnterTutorialLobby>(new VORNA_REQ_EnterTutorialLobby()).candidateCharacterList;
        // Drawn from the seeded generator, so the same seed meets the same choice given the same
        // candidates. From here on PlayDay skips the tutorial.
        _favouriteId = candidates[_chance.Next(candidates.Count)];
        _server.Ask(new VORNA_REQ_SelectTutorialCharacter { characterId = _favouriteId });
        var practice = _server.Ask<VORNA_RES_PlayPracticeTutorialStage>(new VORNA_REQ_PlayPracticeTutorialStage());
        _server.Ask(new VORNA_REQ_ClearPracticeTutorialStage { stageSeq = practice.stageSeq });
        var stage = _server.Ask<VORNA_RES_PlayTutorialStage>(new VORNA_REQ_PlayTutorialStage());
        var report = OrdinaryStage.Report(stage.stageSeq, [stage.equippedCharacter, .. stage.characterList], null, _chance);
        _server.Ask(new VORNA_REQ_ClearTutorialStage
        {
            stageSeq = stage.stageSeq,
            stageState = report.stageState,
            stageScore = report.stageScore,
            stageCharacterStateList = report.stageCharacterStateList,
        });
        _server.Ask(new VORNA_REQ_RequestTutorialReward());
    }

    // Without the tables' versions every entry would bring all tables again.
    private void EnterLobby() => _server.Ask(new VORNA_REQ_EnterLobby { versionDict = _server.TableVersions });

    private void LookAfterThings()
    {
        // The order matters: mail and events can bring in coins and tickets, gates take their
        // coins before capsules do, and tickets are used on the toys owned after the capsules.
        ReadMail();
        LookAfterEvents();
        PayAtGates();
        TurnCapsules();
        UseTickets();
        BuildHomes();
    }

    private int PlayStage()
    {
        if (IsOutOfHearts)
            BuyHearts();
        EquipToy();
        var shop = _server.Ask<VORNA_RES_EnterBoosterShop>(new VORNA_REQ_EnterBoosterShop());
        var booster = shop.productList[_chance.Next(shop.productList.Count)];
        // The count goes up for each stage because it stands left of the &&; the price is looked
        // at on every fourth stage alone.
        bool isBoosted = ++_stages % StagesToABooster == 0 && CanPay(booster.productPrice);
        var stage = _server.Ask<VORNA_RES_PlayStage>(
            new VORNA_REQ_PlayStage { boosterShopId = shop.shopId, boosterProductIdList = isBoosted ? [booster.productId] : [] });
        // Along takes no request as an argument, so it is read right after the answer it belongs
        // to, before a pause or a continue sends more.
        var collect = _server.Along<VORNA_RES_MissionCollectItemInfoOnPlayStage>();
        // Moved before the stage is reported, so that the server sees the time of play as passed.
        _clock.Now += StageLength;
        if (_stages % StagesToAPause == 0)
        {
            _server.Ask(new VORNA_REQ_PauseStage { stageSeq = stage.stageSeq });
            _server.Ask(new VORNA_REQ_ContinueStage { stageSeq = stage.stageSeq });
        }
        if (_stages % StagesToAContinue == 0)
            Continue(stage.stageSeq);
        var result = _server.Ask<VORNA_RES_ClearStage>(
            OrdinaryStage.Report(stage.stageSeq, [stage.equippedCharacter, .. stage.characterList], collect, _chance));
        // Read before the store review is answered, for the same reason as the collect item above.
        var passed = _server.Along<VORNA_PUSH_FriendRankOverTakeNotify>();
        if (_server.Along<VORNA_PUSH_StoreReviewNotify>() != null)
            _server.Ask(new VORNA_REQ_DoStoreReview());
        // Matches when a friend was overtaken and at least one title is offered; the first title
        // is used.
        if (passed is { showOffTitleList: [var boast, ..] })
        {
            _server.Ask(new VORNA_REQ_ShowOffFriendRanking
            {
                stageSeq = stage.stageSeq,
                friendUserKey = passed.targetRank.userKey,
                messageTitleKey = boast,
            });
        }
        return result.stageScoreResult.totalScore;
    }

    /// <summary>
    /// Starts a stage without boosters and quits it. It neither counts in _stages nor moves the
    /// clock, so the rhythm of boosters, pauses and continues is unchanged.
    /// </summary>
    private void GiveUpStage()
    {
        if (IsOutOfHearts)
            BuyHearts();
        var shop = _server.Ask<VORNA_RES_EnterBoosterShop>(new VORNA_REQ_EnterBoosterShop());
        var stage = _server.Ask<VORNA_RES_PlayStage>(new VORNA_REQ_PlayStage { boosterShopId = shop.shopId });
        _server.Ask(new VORNA_REQ_QuitStage { stageSeq = stage.stageSeq });
    }

    /// <summary>The favourite, unless another toy wishes to be played with.</summary>
    private void EquipToy()
    {
        // Find gives null when no toy has an open wish of this kind, and the ?? then falls back to
        // the favourite.
        int id = _server.Newest<VORNA_PUSH_ToyMissionInfo>().missionList
            .Find(wish => wish.mission is { missionType: (int)VORNA_ENUM_Mission.INGAME_TOTAL_PLAY_CHARACTER, isAccomplished: false })
            ?.characterId ?? _favouriteId;
        if (id != _server.Newest<VORNA_PUSH_CharacterInfo>().equippedCharacterId)
            _server.Ask(new VORNA_REQ_EquipCharacter { characterId = id });
    }

    private void Continue(long stageSeq)
    {
        var offer = _server.Ask<VORNA_RES_EnterStageContinueShop>(new VORNA_REQ_EnterStageContinueShop { stageSeq = stageSeq }).product;
        if (CanPay(offer.productPrice))
            _server.Ask(new VORNA_REQ_BuyStageContinueProduct { stageSeq = stageSeq, productId = offer.productId });
    }

    // A price in tickets is only shown to whoever has them.
    private bool CanPay(VORNA_ST_ProductPrice price) => (VORNA_ENUM_ProductPrice)price.priceType switch
    {
        VORNA_ENUM_ProductPrice.COIN => _server.Coins >= price.price,
        VORNA_ENUM_ProductPrice.RUBY => _server.Rubies >= price.price,
        _ => true,
    };

    /// <summary>
    /// Throws, which ends this player's month and with it the benchmark, instead of printing
    /// figures from a wrong course.
    /// </summary>
    private static void Expect(bool isTrue, string expected)
    {
        if (!isTrue) throw new InvalidOperationException("Expected: " + expected);
    }

    private Evening TakeStock(List<int> scores)
    {
        var ranking = _server.Ask<VORNA_RES_EnterRankingLobby>(new VORNA_REQ_EnterRankingLobby()).friendRankingInfo;
        // The median is the element at half the count: the third of five scores, the upper middle
        // one of an even number. Homes start at step 1, so steps 1, 2 and 4 add up to 0 + 1 + 3 =
        // 4 built. Rank 3 of 41 gives 100 * 2 / 40 = 5 per cent of friends ahead; a ranking with
        // the player alone would divide by zero.
        return new Evening(
            _server.Newest<VORNA_PUSH_UserInfo>().level,
            Toys.Count,
            Favourite.curLevel,
            HasPerfectTrick: Toys.Exists(toy => toy.skill.curLevel == toy.skill.maxLevel),
            HomeStep: Toys.Max(toy => toy.diorama.curStep),
            Steps: Toys.Sum(toy => toy.diorama.curStep - 1),
            _ordersDone,
            Score: scores.Order().ElementAt(scores.Count / 2),
            FriendsAhead: 100 * (ranking.myRank.rank - 1) / (ranking.totalCount - 1),
            AtGate: Toys.Count(toy => toy.unlockLevelCoin > 0),
            _server.Newest<VORNA_PUSH_HeartInfo>().count,
            _server.CoinsGained,
            _server.RubiesGained);
    }
}
