/*
 * Keeps a table from notification class to a factory for a filled-in example. The constructor
 * fills the table through Sample, and both GenerateNotify methods look up a class and run its
 * factory, so each call builds a new object that the caller may change freely. The private Sample
 * methods further down build the nested ranks, rewards, missions and events that several factories
 * need. Nothing is sent from here.
 */
using Vorna;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace VORNA.Dummy;

/// <summary>Creates a sample of every server notification, for previewing how the game shows it.</summary>
public sealed class DummyNotifyGenerator
{
    private readonly Dictionary<Type, Func<IServerMessage>> _messageHandler = [];

    /// <summary>
    /// Only registers the factories; none runs yet. Each class may appear once, because a second
    /// Sample for it would make Add throw and the constructor fail. To support another
    /// notification, add one line here.
    /// </summary>
    public DummyNotifyGenerator()
    {
        Sample(() => new DailyResetNotify());
        Sample(() => new FriendRankChangedNotify { changedRank = 10, friendNickname = "Wren", aheadCount = 2 });
        Sample(() => new FriendRankRewardNotify());
        // Both ranks come from SampleRank, so they are separate objects with equal values: rank 1
        // and score 10 on either side, whatever overTakeCount says.
        Sample(() => new FriendRankOverTakeNotify
        {
            overTakeCount = 3,
            myRank = SampleRank(),
            targetRank = SampleRank(),
            showOffTitleList = [],
            showOffRewardList = [SampleReward(2, 10, 2)],
        });
        Sample(() => new AccomplishToyMissionNotify
        {
            toyMission = new ToyMission { characterId = EquippedCharacterId, mission = SampleMission() },
            characterLevelUpResult = new CharacterLevelUpResult
            {
                isLevelUp = true,
                isDioramaLevelUp = true,
                characterResult = new CharacterResult(),
            },
        });
        Sample(() => new UserLevelUpNotify { levelUpResult = new LevelUpResult { newLevel = 3, scoreBonus = 100, rewardList = [] } });
        Sample(() => new DioramaStepUpNotify { stepUpCount = 4 });
        Sample(() => new CompleteToyMissionNotify());
        Sample(() => new RefreshedToyMissionInfoNotify
        {
            toyMissionInfo = new VORNA.Network.ToyMissionInfo
            {
                isRefreshed = true,
                round = 3,
                remainTime = 100,
                lastRoundReward = SampleReward(2, 10, 2),
            },
        });
        Sample(() => new AchieveBestScoreNotify { bestScore = 10000 });
        Sample(() => new WeeklyHighScoreRewardNotify { weeklyBestScore = 1000, reward = SampleReward(2, 10, 2) });
        Sample(() => new UnlockCompanyMissionNotify());
        Sample(() => new CompleteCompanyMissionNotify());
        Sample(() => new DioramaStepUpTutorialNotify { characterId = EquippedCharacterId });
        Sample(() => new BoosterItemTutorialNotify());
        Sample(() => new ChangeMyToyTutorialNotify());
        Sample(() => new CharacterExpTicketTutorialNotify { characterId = EquippedCharacterId });
        Sample(() => new ToyMissionGuideTutorialNotify());
        Sample(() => new CompanyMissionGuideTutorialNotify());
        Sample(() => new LoginConnectEventRewardNotify { eventTitle = "Welcome back", rewardList = [SampleReward(10001, 1, 1)] });
        Sample(() => new LoginPresenceEventRewardNotify { round = 1, eventInfo = SamplePresence() });
        Sample(() => new AchievementLevelEventRewardNotify { eventTitle = "Level by level", rewardList = [SampleReward(10001, 1, 1)] });
        Sample(() => new MissionQuibStampEventRewardNotify { eventTitle = "Stamp collector", rewardList = [SampleReward(10001, 1, 1)] });
        Sample(() => new StoreReviewNotify());
        Sample(() => new FirstQuibLoginNotify());
        Sample(() => new MissionCollectItemEventGuideTutorialNotify());
        Sample(() => new UnlockMissionCollectItemEventNotify { title = "", description = "", icon = "" });
        Sample(() => new MissionCollectItemEventFinishedNotify());
    }

    /// <summary>
    /// A live view of the table's keys. Passing any of them to GenerateNotify(Type) finds a
    /// factory.
    /// </summary>
    public IReadOnlyCollection<Type> ManagedMessageTypes => _messageHandler.Keys;

    /// <summary>
    /// Read when a factory runs, not at construction, so a sample follows the character equipped at
    /// that moment.
    /// </summary>
    private static int EquippedCharacterId => User.EquippedCharacterId;

    /// <summary>A new notification of that class, or null if there is no sample.</summary>
    public IServerMessage? GenerateNotify(Type type) => _messageHandler.GetValueOrDefault(type)?.Invoke();

    /// <summary>
    /// The cast holds because Sample files each factory under the class it returns. Asking for a
    /// base class or interface gives null, as the lookup is by exact class.
    /// </summary>
    public T? GenerateNotify<T>() where T : class, IServerMessage => (T?)GenerateNotify(typeof(T));

    /// <summary>
    /// T is inferred from the lambda, so `() =&gt; new DailyResetNotify()` is stored under
    /// DailyResetNotify. A lambda whose static type is IServerMessage would be stored under the
    /// interface, and a lookup by its concrete class would miss it.
    /// </summary>
    private void Sample<T>(Func<T> generate) where T : class, IServerMessage => _messageHandler.Add(typeof(T), generate);

    /// <summary>
    /// The three numbers are id, amount and idValue, in that order; since all are int, swapped
    /// arguments still compile. SampleReward(10001, 1800, 1) is 1800 of reward 10001 with idValue
    /// 1.
    /// </summary>
    private static Reward SampleReward(int rewardId, int rewardAmount, int idValue) =>
        new() { rewardId = rewardId, rewardType = VORNA_ENUM_Reward.ITEM, rewardAmount = rewardAmount, idValue = idValue };

    private static RankInfo SampleRank() =>
        new() { rank = 1, characterId = 1020, score = 10, canSendToHeart = true, userKey = "", nickname = "", thumbnailUrl = "" };

    /// <summary>
    /// The accomplished count of 10 is above the condition count of 5, so the sample shows a
    /// mission past its target.
    /// </summary>
    private static Mission SampleMission() => new()
    {
        missionCategory = VORNA_ENUM_MissionCategory.TOY,
        accomplishedCount = 10,
        conditionCount = 5,
        accumulateType = VORNA_ENUM_MissionAccumulate.ACCUMULATE,
        missionCondition = "Condition?",
        missionId = 10000,
        missionIcon = "icon",
        missionTitle = "missionTitle",
        missionType = VORNA_ENUM_Mission.INGAME_BLOCK_BIG_MATCH,
        rewardList = [SampleReward(10001, 1800, 1)],
    };

    /// <summary>
    /// The second argument of Range is a count, so this yields rounds 1 to 7, each with its own
    /// reward list and already marked as rewarded.
    /// </summary>
    private static LoginPresenceEventInfo SamplePresence() => new()
    {
        accumulateType = VORNA_ENUM_EventAccumulate.CONTINUE,
        title = "test title",
        description = "test description",
        rewardList = [.. Enumerable.Range(1, 7).Select(round => new LoginPresenceReward
        {
            isRewarded = true, round = round, rewardList = [SampleReward(10001, 1, 1)],
        })],
    };
}
