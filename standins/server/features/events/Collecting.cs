/*
 * Runs a repeating event in which players who have joined gather items in stages and earn a reward
 * at each step. The player's week gives a period number, from which the event's row, its id and
 * its end all follow. Joining sets IsCollecting; a stage begun after that is stamped with the
 * period, and its items count only if it is cleared in the same one. Collect then adds them, pays
 * the steps that were crossed and ends the participation after the last. Show, Join and Leave
 * first pass CheckAccess, which relies on the period noted when the event list was last entered.
 */
using System.Globalization;
using System.Text.Json;
using Vorna.Protocol;
using XDR;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;

namespace Vorna.Server;

/// <summary>
/// Source, Every and Items go to the game as the condition's type, its number and the item count
/// per stage rule, while Most limits what a single cleared stage can add to the player's total.
/// </summary>
sealed record CollectEvent(string Number, int ItemId, VORNA_ENUM_Mission Source, int Every, int Items, int Most, string Toys)
{
    public string Bundle => $"CollectEvent_{Number}";
    /// <summary>
    /// Parsed anew on each access. Ids must be separated by exactly one space, because an empty
    /// piece makes int.Parse throw.
    /// </summary>
    public List<int> ToyIds => [.. Toys.Split(' ').Select(id => int.Parse(id, CultureInfo.InvariantCulture))];

    public EventHeading Heading => new(VORNA_ENUM_Event.MISSION_COLLECT_ITEM, Collecting.Weeks,
        $"Event_CollectEvent_Title_{Number}_EventPagePopUp", $"Event_CollectEvent_Desc_{Number}_EventPagePopUp",
        $"Icon_EventList_Collect_{Number}");
}

/// <summary>
/// Items is the total needed since the period began, not the amount on top of the previous step.
/// Rows must exist and be in ascending order, since the last one decides when the event is
/// finished.
/// </summary>
sealed record CollectStep(int Items, int RewardId, int Amount);

sealed partial class Rules
{
    public CollectEvent[] CollectEvents => Rows<CollectEvent>();
    public CollectStep[] CollectSteps => Rows<CollectStep>();
}

sealed partial class Player
{
    public bool IsCollecting { get; set; }
    /// <summary>
    /// The total for the current period. Leaving the event keeps it; only a new period sets it back
    /// to 0.
    /// </summary>
    public int Collected { get; set; }
    /// <summary>
    /// Holds the Number of each event already shown, not its period, so an event that comes round
    /// again isn't presented as new.
    /// </summary>
    public SortedSet<string> SeenCollectEvents { get; set; } = [];

    /// <summary>The period in which the game last got the list of events. Its requests name no event, so they mean that one.</summary>
    public int? ListedCollectPeriod { get; set; }
}

sealed partial class Run
{
    /// <summary>The period that this stage collects items for, instead of counting towards an order.</summary>
    public int? CollectPeriod { get; set; }
}

/// <summary>The collecting event: players who have joined it gather items in their stages.</summary>
sealed class Collecting : Feature
{
    /// <summary>
    /// Periods are counted in this unit, also those kept on players and runs, so changing it gives
    /// stored numbers another meaning.
    /// </summary>
    public const int Weeks = 2;
    private const int Kind = (int)VORNA_ENUM_Event.MISSION_COLLECT_ITEM;
    private const string IdStart = "collect-";

    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_GetMissionCollectItemEventInfo>(Show);
        requests.On<VORNA_REQ_JoinMissionCollectItemEvent>(Join);
        requests.On<VORNA_REQ_LeaveMissionCollectItemEvent>(Leave);
        // Runs after the list is answered, so the remembered period is the one the player is
        // looking at. CheckAccess compares later requests with it.
        requests.After<VORNA_REQ_EnterEventLobby, VORNA_RES_EnterEventLobby>((turn, _, _) =>
            turn.Player.ListedCollectPeriod = Period(turn));
        requests.After<VORNA_REQ_EnterBoosterShop, VORNA_RES_EnterBoosterShop>((turn, _, _) => NotifyBoosterShop(turn));
    }

    /// <summary>The event that runs in the player's week.</summary>
    public static CollectEvent Current(Turn turn) => turn.Rules.CollectEvents[Period(turn) % turn.Rules.CollectEvents.Length];

    public static VORNA_ST_EventBannerInfo Banner(Turn turn) => Current(turn).Heading.Banner(turn, new { isLock = IsLocked(turn) });

    public override void OnNewWeek(Turn turn, DateTime? lastWeek)
    {
        // Weeks 10 and 11 both belong to period 5, so going from one to the other keeps the
        // progress, while week 12 starts period 6 and clears it. Without a last week there is
        // nothing to clear.
        if (lastWeek != null && PeriodOf(lastWeek.Value) != Period(turn))
            (turn.Player.IsCollecting, turn.Player.Collected) = (false, 0);
    }

    public override void OnLevelReached(Turn turn, int level)
    {
        // Tests for the exact level, so that later levels don't announce the event again.
        if (level != UnlockLevel(turn)) return;
        var heading = Current(turn).Heading;
        turn.KeepForLobby(
            new VORNA_PUSH_UnlockMissionCollectItemEventNotify
            {
                title = heading.Title,
                description = heading.Description,
                icon = heading.Icon,
            });
    }

    public override void OnStageBegun(Turn turn, Run run, VORNA_REQ_PlayStage request, VORNA_RES_PlayStage answer)
    {
        // The booster popup showed an event that has ended since: refuse before anything is paid.
        if (request.eventIdList.Exists(id => id.StartsWith(IdStart, StringComparison.Ordinal) && id != EventId(turn)))
            throw new Refusal(ERR_EVENT_FINISHED);
        // Comes after the check above, so a stale event id is refused even for a player who hasn't
        // joined.
        if (!turn.Player.IsCollecting) return;
        var current = Current(turn);
        // Kept on the run because the period can change before the stage is cleared;
        // OnStageCleared compares the two.
        run.CollectPeriod = Period(turn);
        answer.appliedEventIdList.Add(EventId(turn));
        turn.ExtraMessages.Add(new VORNA_RES_MissionCollectItemInfoOnPlayStage
        {
            eventType = Kind,
            assetBundle = current.Bundle,
            missionConditionType = (int)current.Source,
            missionConditionNum = current.Every,
            itemId = current.ItemId,
            count = current.Items,
        });
    }

    public override void OnStageCleared(Turn turn, Run run, VORNA_REQ_ClearStage report, VORNA_RES_ClearStage answer)
    {
        // The run's own period decides, not IsCollecting. Begun and cleared in period 5, the items
        // count, and an item missing from the report counts as 0. Begun in 5 and cleared in 6, the
        // player is only told that the event has finished. A run without a period does nothing
        // here.
        if (run.CollectPeriod == Period(turn))
            Collect(turn, report.stageMissionState.collectEventItemCountDict.GetValueOrDefault(Current(turn).ItemId));
        else if (run.CollectPeriod != null)
            turn.ExtraMessages.Add(new VORNA_PUSH_MissionCollectItemEventFinishedNotify());
    }

    public override void Describe(Turn turn, PlayerState state)
    {
        state.Events.isJoinedMissionCollectItem = turn.Player.IsCollecting;
        if (turn.Player.IsCollecting)
            state.Events.eventAttribute = JsonSerializer.Serialize(new { eventId = EventId(turn), assetBundle = Current(turn).Bundle });
    }

    /// <summary>
    /// Integer division groups the weeks: 10 / 2 and 11 / 2 are both 5. Current takes the remainder
    /// to go round the rows, so with three events period 5 uses index 2.
    /// </summary>
    private static int PeriodOf(DateTime week) => Calendar.WeekNumber(week) / Weeks;

    private static int Period(Turn turn) => PeriodOf(turn.Player.Week);

    private static string EventId(Turn turn) => $"{IdStart}{Period(turn)}";

    private static int UnlockLevel(Turn turn) => turn.Rules.Setting("CollectEventUnlockUserLevel");

    private static bool IsLocked(Turn turn) => turn.Player.Level < UnlockLevel(turn);

    private static bool IsFinished(Turn turn) => turn.Player.Collected >= turn.Rules.CollectSteps[^1].Items;

    /// <summary>The player's current step, from 1. It stays at the last step when all are done.</summary>
    private static int Step(Turn turn) => 1 + turn.Rules.CollectSteps.SkipLast(1).Count(step => step.Items <= turn.Player.Collected);

    private static void CheckAccess(Turn turn)
    {
        // A player for whom no list was noted passes this check. An outdated list is refused
        // before the level is looked at.
        if (turn.Player.ListedCollectPeriod is { } listed && listed != Period(turn))
            throw new Refusal(ERR_EVENT_FINISHED);
        if (IsLocked(turn)) throw new Refusal(ERR_EVENT_LEVEL_NOT_ACTIVATED);
    }

    private static IMessage Show(Turn turn, VORNA_REQ_GetMissionCollectItemEventInfo request)
    {
        CheckAccess(turn);
        var info = Info(turn);
        // Add is true only the first time this Number is put in, which makes it the flag for a
        // first visit.
        info.isFirst = turn.Player.SeenCollectEvents.Add(Current(turn).Number);
        return new VORNA_RES_GetMissionCollectItemEventInfo { eventInfo = info };
    }

    private static IMessage Join(Turn turn, VORNA_REQ_JoinMissionCollectItemEvent request)
    {
        CheckAccess(turn);
        // A player who has reached the last step can't join again until a new period resets the
        // total.
        if (IsFinished(turn)) throw new Refusal(ERR_EVENT_FINISHED);
        // Stages of a joined player collect items instead of counting towards an order, so the
        // orders are paused first.
        Orders.Pause(turn);
        turn.Player.IsCollecting = true;
        return new VORNA_RES_JoinMissionCollectItemEvent();
    }

    private static IMessage Leave(Turn turn, VORNA_REQ_LeaveMissionCollectItemEvent request)
    {
        CheckAccess(turn);
        turn.Player.IsCollecting = false;
        return new VORNA_RES_LeaveMissionCollectItemEvent();
    }

    private static void NotifyBoosterShop(Turn turn)
    {
        if (!turn.Player.IsCollecting) return;
        turn.ExtraMessages.Add(new VORNA_RES_MissionCollectItemInfoOnBoosterShop
        {
            eventType = Kind,
            eventId = EventId(turn),
            assetBundle = Current(turn).Bundle,
            recommendCharacterList = Current(turn).ToyIds,
        });
    }

    private static void Collect(Turn turn, int items)
    {
        var player = turn.Player;
        // The step and total must be read before Collected changes, because the game gets both the
        // old and the new values.
        var result = new VORNA_RES_MissionCollectItemInfoOnClearStage { preStep = Step(turn), preAccomplishedCount = player.Collected };
        // The count comes from the game's report, so it is bounded: with Most at 20, a report of
        // 35 adds 20 and a negative one adds nothing.
        player.Collected += Math.Clamp(items, 0, Current(turn).Most);
        foreach (var (i, step) in turn.Rules.CollectSteps.Index())
        {
            // Pays only the steps crossed by this stage. With steps at 10, 30 and 60, going from
            // 10 to 32 pays the second alone, since 10 isn't above the old total. One stage can
            // cross several.
            if (step.Items > result.preAccomplishedCount && step.Items <= player.Collected)
                result.rewardResultList.Add(new() { step = i + 1, reward = Rewards.Give(turn, step.RewardId, step.Amount) });
        }
        // Done before Info is built below, so the answer already shows the player as no longer
        // joined.
        if (IsFinished(turn))
            player.IsCollecting = false;
        (result.curStep, result.curAccomplishedCount, result.eventInfo) = (Step(turn), player.Collected, Info(turn));
        turn.ExtraMessages.Add(result);
    }

    private static VORNA_ST_MissionCollectItemEventInfo Info(Turn turn)
    {
        var (current, collected) = (Current(turn), turn.Player.Collected);
        var steps = turn.Rules.CollectSteps.Select((step, i) => new VORNA_ST_MissionCollectItemReward
        {
            step = i + 1,
            conditionCount = step.Items,
            isRewarded = step.Items <= collected,
            reward = Rewards.Of(turn.Rules, step.RewardId, step.Amount),
        }).ToList();
        // Step counts from 1 and the list from 0. With steps at 10, 30 and 60 and 30 items
        // collected, Step is 3 and this is the entry for 60.
        var now = steps[Step(turn) - 1];
        return new VORNA_ST_MissionCollectItemEventInfo
        {
            isJoined = turn.Player.IsCollecting,
            isCompleted = IsFinished(turn),
            eventType = Kind,
            beginDate = current.Heading.Begin(turn),
            endDate = current.Heading.End(turn),
            title = current.Heading.Title,
            description = current.Heading.Description,
            assetBundle = current.Bundle,
            maxStep = steps.Count,
            mission = new()
            {
                isRewarded = now.isRewarded,
                accomplishedCount = collected,
                conditionCount = now.conditionCount,
                reward = now.reward,
            },
            rewardInfo = new() { step = now.step, collectCount = collected, rewardList = steps },
            recommendCharacterList =
                [.. current.ToyIds.Select((id, i) => new VORNA_ST_MissionCollectItemCharacter { displayOrder = i + 1, characterId = id })],
        };
    }
}
