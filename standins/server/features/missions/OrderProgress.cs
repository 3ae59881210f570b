/*
 * Works out the boxes of one order from the rules, and reads from the player how far they are
 * filled and which parts are paid. Nothing is cached or changed here: each property and Record
 * call computes its answer from the player's current counts and paid parts, so a record made
 * before a payment doesn't show it. Orders does the counting and paying, using the part numbers as
 * keys.
 */
using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>
/// Points is what a box at 100 percent asks for in a points line. BoxCoins is paid for each box,
/// Rubies once for the whole order.
/// </summary>
sealed record Order(int Id, int Stars, int Points, int BoxCoins, int Rubies);
sealed record OrderLine(int Id, string Colour, bool IsForPoints, int RewardId, int Amount);
/// <summary>
/// Stages sets the goal in measured lines, PointsPercent in points lines.
/// </summary>
sealed record OrderBox(int Id, int Stages, int PointsPercent);

sealed partial class Rules
{
    public Order[] Orders => Rows<Order>();
    public OrderLine[] OrderLines => Rows<OrderLine>();
    public OrderBox[] OrderBoxes => Rows<OrderBox>();
}

/// <summary>A player's progress in one order. Its parts are numbered: order 3 is 300, its line 2 is 320, box 1 there 321.</summary>
sealed class OrderProgress(Turn turn, Order order)
{
    private const int CoinReward = 10001, RubyReward = 10002;

    /// <param name="Measure">Null where the box asks for points in one stage.</param>
    public sealed record Box(int Id, OrderLine Line, Measure? Measure, int Needed);

    public int Id => order.Id * 100;
    public IEnumerable<Box> Boxes => turn.Rules.OrderLines.SelectMany(BoxesOf);

    /// <summary>The parts that are full and haven't been paid, with what they pay.</summary>
    public IEnumerable<(int PartId, VORNA_ST_Reward Reward)> Waiting =>
        Boxes.Where(IsFull).Select(box => (PartId: box.Id, Reward: BoxReward))
            .Concat(turn.Rules.OrderLines.Where(line => BoxesOf(line).All(IsFull))
                .Select(line => (PartId: IdOf(line), Reward: RewardOf(line))))
            .Concat(Boxes.All(IsFull) ? [(Id, OrderReward)] : [])
            .Where(part => !IsPaid(part.PartId));

    private VORNA_ST_Reward OrderReward => Rewards.Of(turn.Rules, RubyReward, order.Rubies);
    private VORNA_ST_Reward BoxReward => Rewards.Of(turn.Rules, CoinReward, order.BoxCoins);

    public int IdOf(OrderLine line) => Id + line.Id * 10;

    public bool IsFull(Box box) => turn.Player.OrderCounts.GetValueOrDefault(box.Id) >= box.Needed;

    public bool IsPaid(int id) => turn.Player.PaidOrderParts.Contains(id);

    private VORNA_ST_Reward RewardOf(OrderLine line) => Rewards.Of(turn.Rules, line.RewardId, line.Amount);

    public IEnumerable<Box> BoxesOf(OrderLine line)
    {
        var measures = turn.Rules.Measures;
        int measuredLines = turn.Rules.OrderLines.Count(other => !other.IsForPoints);
        var measure = line.IsForPoints ? null : measures[((order.Id - 1) * measuredLines + line.Id - 1) % measures.Length];
        // For 20000 points, a box at 50 percent needs 10000 in one stage. With 30 per stage, a box
        // of 2 stages in order 3 needs 30 * 2 * 3 = 180 in total.
        return turn.Rules.OrderBoxes.Select(box => new Box(IdOf(line) + box.Id, line, measure,
            measure == null ? order.Points * box.PointsPercent / 100 : measure.PerStage * box.Stages * order.Id));
    }

    public VORNA_ST_CompanyMissionSet Record() => new()
    {
        isAccomplished = Boxes.All(IsFull),
        isRewarded = IsPaid(Id),
        setLevel = order.Stars,
        rewardList = [OrderReward],
        missionGroupMap = turn.Rules.OrderLines.ToDictionary(line => line.Id, Record),
    };

    /// <summary>
    /// The boxes are keyed by their full number, such as 321, while the order's map keys its lines
    /// by their plain id, such as 2. Claims use the same keys.
    /// </summary>
    public VORNA_ST_CompanyMissionGroup Record(OrderLine line) => new()
    {
        isAccomplished = BoxesOf(line).All(IsFull),
        isRewarded = IsPaid(IdOf(line)),
        rewardList = [RewardOf(line)],
        missionMap = BoxesOf(line).ToDictionary(box => box.Id, Record),
    };

    /// <summary>
    /// The display order is the plain box id: 321 - 320 = 1. A points box without a result yet
    /// reports -1 rather than 0, and counts as ONCE because a single stage must reach the goal.
    /// </summary>
    public VORNA_ST_CompanyMission Record(Box box) => new()
    {
        isAccomplished = IsFull(box),
        isRewarded = IsPaid(box.Id),
        displayOrder = box.Id - IdOf(box.Line),
        missionId = box.Id,
        missionType = (int)(box.Measure?.Kind ?? VORNA_ENUM_Mission.INGAME_SCORE_ACHIEVE),
        missionCategory = (int)VORNA_ENUM_MissionCategory.COMPANY,
        missionBoxFrontResId = $"Img_Cm_Box_Front_{box.Line.Colour}",
        missionBoxBackResId = "Img_Cm_Box_Back",
        missionBoxCoverResId = $"Img_Cm_Box_Cover_{box.Line.Colour}",
        accomplishedCount = turn.Player.OrderCounts.GetValueOrDefault(box.Id, box.Measure == null ? -1 : 0),
        conditionCount = box.Needed,
        accumulateType = (int)(box.Measure == null ? VORNA_ENUM_MissionAccumulate.ONCE : VORNA_ENUM_MissionAccumulate.ACCUMULATE),
        missionIcon = "",
        missionTitle = "",
        missionCondition = box.Measure?.Text ?? "Mission_Measure_Points",
        rewardList = [BoxReward],
    };
}
