/*
 * Makes up the data of the timed events: the lobby's banners, the collecting event, the login
 * card, the stamp card and the level gifts. For collecting, progress comes in as a plain number,
 * from which Collecting works out the steps already rewarded and the one in progress.
 * CollectedInStage builds two such states and reports the difference. The dates count from one
 * common begin.
 */
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

public static partial class MadeUp
{
    /// <summary>
    /// In seconds. The begin is fixed and not taken from the clock, so the dates are the same in
    /// each run.
    /// </summary>
    private const long EventBegin = 1797850800, EventWeek = 7 * 24 * 3600;

    /// <summary>
    /// Locking closes the company missions and the collecting event together, and takes away the
    /// mark for an unreceived reward.
    /// </summary>
    public static EnterEventLobby EventLobby(bool isLocked = false)
    {
        // Only this banner carries an attribute, so it is made apart from the list.
        var collecting = Banner(VORNA_ENUM_Event.MISSION_COLLECT_ITEM, 1, "Event_CollectEvent_Title_001_EventPagePopUp",
            "Event_CollectEvent_Desc_001_EventPagePopUp", "Icon_EventList_Collect_001");
        collecting.eventBannerAttribute = new MissionCollectItemEventBannerAttribute { isLock = isLocked };
        return new()
        {
            companyMissionBannerInfo = new() { isLock = isLocked, isRemainUnreceivedReward = !isLocked },
            eventBannerInfoList =
            [
                Banner(VORNA_ENUM_Event.LOGIN_PRESENCE, 4, "Event_LoginCard_Title", "Event_LoginCard_Desc", "Icon_EventList_Login_001"),
                Banner(VORNA_ENUM_Event.ACHIEVEMENT_LEVEL, 4, "Event_Levels_Title", "Event_Levels_Desc", "Icon_EventList_Levels_001"),
                Banner(VORNA_ENUM_Event.MISSION_QUIB_STAMP, 2, "Event_Stamp_Title", "Event_Stamp_Desc", "Icon_EventList_Stamp_001"),
                collecting,
            ],
        };

        static EventBannerInfo Banner(VORNA_ENUM_Event kind, int weeks, string title, string description, string icon) => new()
        {
            eventType = kind,
            beginDate = EventBegin,
            endDate = EventBegin + weeks * EventWeek,
            title = title,
            description = description,
            icon = icon,
        };
    }

    /// <param name="number">Which of the three, from 1.</param>
    public static MissionCollectItemEventInfo Collecting(int number, int collected, bool isJoined = true)
    {
        (int Needed, Reward Reward)[] ladder =
            [(10, Item(1, 300)), (30, Item(31, 3)), (60, Item(2, 10)), (100, Item(1, 1500)), (150, Item(32, 3)), (210, Item(33))];
        // A step counts as rewarded as soon as its number is reached, so 60 collected covers steps
        // 1 to 3.
        var steps = ladder.Select((row, i) => new MissionCollectItemReward
        {
            step = i + 1,
            conditionCount = row.Needed,
            isRewarded = collected >= row.Needed,
            reward = row.Reward,
        }).ToList();
        // The step also becomes the reward's id, so two rewards of the same item can be told
        // apart.
        steps.ForEach(step => step.reward.rewardId = step.step);
        // The step in progress is the first without its reward: with 60 collected, step 4, which
        // needs 100. From 210 on there is none, so the last step is used and marks the event as
        // completed.
        var now = steps.Find(step => !step.isRewarded) ?? steps[^1];
        // One row for each event, read with number - 1; a number outside 1 to 3 throws.
        int[][] toys = [[1, 10, 4], [6, 9, 8], [1, 3, 5]];
        return new()
        {
            isJoined = isJoined,
            isCompleted = now.isRewarded,
            beginDate = EventBegin,
            endDate = EventBegin + 2 * EventWeek,
            title = $"Event_CollectEvent_Title_00{number}_EventPagePopUp",
            description = $"Event_CollectEvent_Desc_00{number}_EventPagePopUp",
            assetBundle = $"CollectEvent_00{number}",
            maxStep = steps.Count,
            mission = new() { accomplishedCount = collected, conditionCount = now.conditionCount, reward = now.reward },
            rewardInfo = new() { step = now.step, collectCount = collected, rewardList = steps },
            recommendCharacterList = [.. toys[number - 1].Select(id => new MissionCollectItemCharacter { characterId = id })],
        };
    }

    /// <summary>
    /// The results are the steps above the count before and up to the count after. From 25 to 65,
    /// preStep is 2 and the results are steps 2 and 3, at 30 and 60.
    /// </summary>
    public static MissionCollectItemInfoOnClearStage CollectedInStage(int before, int after)
    {
        var (was, info) = (Collecting(1, before), Collecting(1, after));
        return new()
        {
            preStep = was.rewardInfo.step,
            preAccomplishedCount = before,
            curAccomplishedCount = after,
            eventInfo = info,
            rewardResultList =
            [
                .. info.rewardInfo.rewardList.Where(step => step.isRewarded && step.conditionCount > before)
                    .Select(step => new MissionCollectItemRewardResult { step = step.step, reward = step.reward }),
            ],
        };
    }

    /// <summary>
    /// The seven rewards repeat, so round 8 brings the same as round 1. More stamps than days just
    /// fill the card.
    /// </summary>
    public static LoginPresenceEventInfo LoginCard(int days, int stamps)
    {
        Reward[] week = [Item(1, 500), Item(31, 2), Item(2, 10), Item(1, 1000), Item(32, 2), Item(2, 10), Item(33)];
        return new()
        {
            beginDate = EventBegin,
            endDate = EventBegin + 4 * EventWeek,
            accumulateType = VORNA_ENUM_EventAccumulate.ACCUMULATE,
            title = "Event_LoginCard_Title",
            description = "Event_LoginCard_Desc",
            rewardList =
            [
                .. Enumerable.Range(0, days).Select(i =>
                    new LoginPresenceReward { round = i + 1, isRewarded = i < stamps, rewardList = [week[i % week.Length]] }),
            ],
        };
    }

    /// <summary>
    /// Only the first mission follows the argument; the second is fixed.
    /// </summary>
    public static DResponse StampCard(int stages) => Answer(new GetMissionQuibStampEventInfo
    {
        eventInfo = new()
        {
            beginDate = EventBegin,
            endDate = EventBegin + EventWeek,
            title = "Event_Stamp_Title",
            description = "Event_Stamp_Desc",
            stampId = "",
            missionList = [Mission("Mission_Measure_Play", stages, 20), Mission("Mission_Measure_GiveHearts", 5, 5)],
        },
    });

    public static DResponse LevelGifts()
    {
        return Answer(new GetAchievementLevelEventInfo
        {
            eventInfo = new()
            {
                beginDate = EventBegin,
                endDate = EventBegin + 4 * EventWeek,
                title = "Event_Levels_Title",
                description = "Event_Levels_Desc",
                rewardList =
                    [At(2, Item(33)), At(5, Item(33)), At(8, Item(2, 20)), At(12, Item(33, 2), Item(1, 1500)), At(16, ToyReward(7))],
            },
        });

        // Levels 2 and 5 are already received, 8 and above still open, whatever level the player
        // has.
        static AchievementLevelReward At(int level, params List<Reward> rewards) =>
            new() { level = level, isRewarded = level < 8, rewardList = rewards };
    }
}
