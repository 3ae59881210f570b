/*
 * Runs the orders from start to payment. Start picks the order, each cleared stage raises the
 * counts of its open boxes, and the claim handlers pay boxes, lines and the order through Pay,
 * which marks each part as paid. The player holds all the state: the started order, the counts and
 * the paid parts. While the player collects, the order is paused: it keeps its counts but gains
 * none, and RunningId gives 0. Pause must be called before that begins, so that full parts are
 * paid by mail.
 */
using Vorna.Protocol;
using XDR;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;

namespace Vorna.Server;

sealed partial class Player
{
    /// <summary>The order that was started and isn't finished; 0 for none. It is paused while the player collects.</summary>
    public int StartedOrder { get; set; }
    /// <summary>
    /// Stays true for good, so the guide is sent only with the first start.
    /// </summary>
    public bool HasEverStartedOrder { get; set; }

    /// <summary>By the numbers of <see cref="OrderProgress"/>.</summary>
    public SortedDictionary<int, int> OrderCounts { get; set; } = [];
    /// <summary>
    /// Boxes, lines and orders share this set. An order is finished once its own number is in it.
    /// </summary>
    public SortedSet<int> PaidOrderParts { get; set; } = [];
}

/// <summary>The workshop's orders. One runs at a time; stages fill its boxes, and the game asks for each reward.</summary>
sealed class Orders : Feature
{
    private static readonly object MailAttribute = new { missionCategory = VORNA_ENUM_MissionCategory.COMPANY, isSetClear = false };

    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_GetCompanyMissionInfo>((turn, _) => new VORNA_RES_GetCompanyMissionInfo { companyMissionInfo = Board(turn) });
        requests.On<VORNA_REQ_StartCompanyMission>(Start);
        requests.On<VORNA_REQ_RequestCompanyMissionReward>(ClaimBoxes);
        requests.On<VORNA_REQ_RequestCompanyMissionGroupReward>(ClaimLines);
        requests.On<VORNA_REQ_RequestCompanyMissionSetReward>(ClaimOrder);
    }

    public static VORNA_ST_CompanyMissionBannerInfo Banner(Turn turn) => new()
    {
        isLock = IsLocked(turn),
        isRemainUnreceivedReward = HasWaitingReward(turn),
        selectedSetId = RunningId(turn),
    };

    /// <summary>
    /// Before the started order stops running: sends by mail what its full parts pay, because the game claims only for a running one.
    /// </summary>
    public static void Pause(Turn turn)
    {
        // Nothing is sent once IsCollecting is set, as RunningId is 0 by then. Callers must pause
        // first and set the flag after.
        if (RunningId(turn) == 0) return;
        var progress = ProgressOf(turn, RunningId(turn));
        // The list is needed because Waiting is evaluated lazily and leaves out paid parts: after
        // the next line it would be empty, and no mail would go out.
        var waiting = progress.Waiting.ToList();
        turn.Player.PaidOrderParts.UnionWith(waiting.Select(part => part.PartId));
        foreach (var reward in Rewards.Summed(turn.Rules, waiting.Select(part => part.Reward)))
            Mail.SendGift(turn, VORNA_ENUM_Mail.MISSION_REWARD, reward.rewardId, reward.rewardAmount, MailAttribute);
        // True when every box was full, as the order itself was then among the waiting parts.
        // Otherwise it stays started and can be resumed.
        if (progress.IsPaid(progress.Id))
            turn.Player.StartedOrder = 0;
    }

    public override void OnLevelReached(Turn turn, int level)
    {
        // Equal, not at least, so that later levels don't announce it again.
        if (level == UnlockLevel(turn))
            turn.KeepForLobby(new VORNA_PUSH_UnlockCompanyMissionNotify());
    }

    public override void OnNewWeek(Turn turn, DateTime? lastWeek)
    {
        // The board starts over only when every order is paid; until then, progress carries over
        // into the new week. Both collections must be cleared together: old counts alone would
        // make the boxes full again at once, and old paid marks alone would block a new start.
        if (!turn.Rules.Orders.Select(order => new OrderProgress(turn, order)).All(progress => progress.IsPaid(progress.Id)))
            return;
        turn.Player.OrderCounts.Clear();
        turn.Player.PaidOrderParts.Clear();
    }

    public override void OnStageCleared(Turn turn, Run run, VORNA_REQ_ClearStage report, VORNA_RES_ClearStage answer)
    {
        if (run.CollectPeriod != null || turn.Player.StartedOrder == 0) return;
        var (progress, counts) = (ProgressOf(turn, turn.Player.StartedOrder), turn.Player.OrderCounts);
        // Full boxes are skipped, so each announces its completion once. All open boxes of a line
        // count the same stage; they aren't filled one after another.
        foreach (var box in progress.Boxes.Where(box => !progress.IsFull(box)))
        {
            int count = counts.GetValueOrDefault(box.Id);
            // Points keep the best single stage: 8000 followed by 6000 stays 8000. Measured counts
            // add up and stop at the goal: 170 of 180 plus 25 gives 180.
            counts[box.Id] = box.Measure == null
                ? Math.Max(count, answer.stageScoreResult.totalScore)
                : Math.Min(count + Measures.Of(box.Measure, report, answer), box.Needed);
            if (progress.IsFull(box))
                turn.KeepForLobby(new VORNA_PUSH_CompleteCompanyMissionNotify());
        }
    }

    public override void Describe(Turn turn, PlayerState state)
    {
        state.Events.isStartCompanyMission = RunningId(turn) != 0;
        // Combined with or, to keep a true that another feature has set.
        state.Events.isRemainUnreceivedReward |= HasWaitingReward(turn);
    }

    private static int UnlockLevel(Turn turn) => turn.Rules.Setting("CompanyMission_Unlock_UserLevel");

    private static bool IsLocked(Turn turn) => turn.Player.Level < UnlockLevel(turn);

    // A paused order is reported as not running, so its page shows the Start button.
    private static int RunningId(Turn turn) => turn.Player.IsCollecting ? 0 : turn.Player.StartedOrder;

    private static bool HasWaitingReward(Turn turn) => RunningId(turn) != 0 && ProgressOf(turn, RunningId(turn)).Waiting.Any();

    private static OrderProgress ProgressOf(Turn turn, int id) =>
        new(turn, Array.Find(turn.Rules.Orders, order => order.Id == id) ?? throw new Refusal(ERR_INVALID_MISSION_ID));

    /// <summary>
    /// Compares with StartedOrder rather than RunningId, so the id of a paused order is accepted
    /// too.
    /// </summary>
    private static OrderProgress StartedProgress(Turn turn, int id) =>
        id == turn.Player.StartedOrder ? ProgressOf(turn, id) : throw new Refusal(ERR_INVALID_MISSION_ID);

    private static OrderLine Line(Turn turn, int id) =>
        Array.Find(turn.Rules.OrderLines, line => line.Id == id) ?? throw new Refusal(ERR_INVALID_MISSION_ID);

    private static VORNA_ST_CompanyMissionInfo Board(Turn turn) => new()
    {
        isLock = IsLocked(turn),
        selectedSetId = RunningId(turn),
        missionSetMap = turn.Rules.Orders.ToDictionary(order => order.Id, order => new OrderProgress(turn, order).Record()),
    };

    private static IMessage Start(Turn turn, VORNA_REQ_StartCompanyMission request)
    {
        // An unknown order is refused here, and the other checks also come before any change, so a
        // refused start leaves the player as they were.
        var (player, progress) = (turn.Player, ProgressOf(turn, request.setId));
        if (IsLocked(turn)) throw new Refusal(ERR_EVENT_LEVEL_NOT_ACTIVATED);
        if (progress.IsPaid(progress.Id)) throw new Refusal(ERR_ALREADY_REWARDED);
        // Only a running order loses its counts. The game has shown no warning for a paused one.
        if (RunningId(turn) is var running and not 0 && running != request.setId)
        {
            Pause(turn);
            var left = ProgressOf(turn, running);
            // Only open boxes lose their counts. Full ones keep theirs along with the paid mark,
            // so a later return to this order continues from them. A box at 40 of 60 starts again
            // from 0.
            foreach (var box in left.Boxes.Where(box => !left.IsFull(box)))
                player.OrderCounts.Remove(box.Id);
        }
        if (!player.HasEverStartedOrder)
            turn.ExtraMessages.Add(new VORNA_PUSH_CompanyMissionGuideTutorialNotify());
        (player.StartedOrder, player.HasEverStartedOrder, player.IsCollecting) = (request.setId, true, false);
        // The board is built after IsCollecting is cleared, or it would show no running order.
        return new VORNA_RES_StartCompanyMission { companyMissionInfo = Board(turn) };
    }

    private static IMessage ClaimBoxes(Turn turn, VORNA_REQ_RequestCompanyMissionReward request)
    {
        var progress = StartedProgress(turn, request.setId);
        // Holds only the boxes of the requested line, so the number of a box in another line is
        // refused.
        var boxes = progress.BoxesOf(Line(turn, request.groupId)).ToDictionary(box => box.Id);
        var answer = new VORNA_RES_RequestCompanyMissionReward();
        // Without Distinct, a repeated id would be paid nothing the second time, and that empty
        // list would replace the real rewards in the answer.
        foreach (int id in request.missionIdList.Distinct())
        {
            var box = progress.Record(boxes.GetValueOrDefault(id) ?? throw new Refusal(ERR_INVALID_MISSION_ID));
            // The record was made before the payment, so it is marked by hand.
            box.isRewarded = true;
            answer.rewardMap[id] = new() { mission = box, rewardList = Pay(turn, id, box.isAccomplished, box.rewardList) };
        }
        return answer;
    }

    private static IMessage ClaimLines(Turn turn, VORNA_REQ_RequestCompanyMissionGroupReward request)
    {
        var progress = StartedProgress(turn, request.setId);
        var answer = new VORNA_RES_RequestCompanyMissionGroupReward();
        foreach (var line in request.groupIdList.Distinct().Select(id => Line(turn, id)))
        {
            // A line needs its boxes to be full, not claimed, so it can be paid before them.
            var group = progress.Record(line);
            group.isRewarded = true;
            var paid = Pay(turn, progress.IdOf(line), group.isAccomplished, group.rewardList);
            answer.rewardMap[line.Id] = new() { missionGroup = group, rewardList = paid };
        }
        return answer;
    }

    private static IMessage ClaimOrder(Turn turn, VORNA_REQ_RequestCompanyMissionSetReward request)
    {
        // Not StartedProgress yet: a paid order is no longer the started one, and a repeated claim
        // should get its record without rewards instead of a refusal.
        var progress = ProgressOf(turn, request.setId);
        if (progress.IsPaid(progress.Id))
            return new VORNA_RES_RequestCompanyMissionSetReward { missionSet = progress.Record() };
        var set = StartedProgress(turn, request.setId).Record();
        var paid = Pay(turn, progress.Id, set.isAccomplished, set.rewardList);
        turn.Player.StartedOrder = 0;
        // Recorded anew, because the set from before the payment still says that it isn't
        // rewarded.
        return new VORNA_RES_RequestCompanyMissionSetReward { missionSet = progress.Record(), rewardList = paid };
    }

    /// <summary>Returns the rewards given: empty for a box, line or order that was already rewarded.</summary>
    private static List<VORNA_ST_Reward> Pay(Turn turn, int id, bool isFull, List<VORNA_ST_Reward> rewards)
    {
        if (!isFull) throw new Refusal(ERR_NOT_YET_ACCOMPLISHED_MISSION);
        // Add tests and marks the part in one step, before anything is given.
        return turn.Player.PaidOrderParts.Add(id) ? rewards.ConvertAll(reward => Rewards.GiveWhole(turn, reward)) : [];
    }
}
