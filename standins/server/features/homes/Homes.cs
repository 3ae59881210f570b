/*
 * Lets the homes of the player's toys grow, and tells the player in the lobby how many can. Info
 * works out a home's state and the price of its next step from the toy and the rules; StepUpError
 * judges that against the player's stones and the toy's level. The lobby count, the stone list and
 * StepUp itself all go through this check, so they agree on what is possible. The toy's HomeStep
 * is the only progress stored, and StepUp is what raises it here.
 */
using Vorna.Protocol;
using XDR;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;

namespace Vorna.Server;

/// <summary>
/// The toy level needed to reach this step and those after it, up to the next gate. Rows must be in
/// ascending order of Step, because the last match is used.
/// </summary>
sealed record HomeGate(int Step, int ToyLevel);

/// <summary>A home's row in the game's own table. Entry n of its list is the upgrade from step n; entry 0 is unused.</summary>
sealed record Home(int Id, int MaxLevel, int DioBuffId, Home.Step[] DioramaStepList)
{
    public sealed record Step(int EleNum, int RewId, int RewNum);
}

sealed partial class Rules
{
    public HomeGate[] HomeGates => Rows<HomeGate>();
    public Dictionary<int, VORNA_ST_GameDioramaBuff> HomeBuffs => Table<VORNA_PUSH_GameDioramaBuffInfo>().dioramaBuffDict;
}

/// <summary>A home grows by steps. Each step costs stones of the toy's colour and needs a certain toy level.</summary>
sealed class Homes : Feature
{
    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_EnterDioramaInven>(ListStones);
        requests.On<VORNA_REQ_DioramaStepUpReward>(ListRewards);
        requests.On<VORNA_REQ_StepUpDiorama>(StepUp);
    }

    // The game itself remembers which of them it has announced.
    public override void OnLobbyEntry(Turn turn)
    {
        if (CountReady(turn) is > 0 and var count)
            turn.KeepForLobby(new VORNA_PUSH_DioramaStepUpNotify { stepUpCount = count });
    }

    // Homes of one colour share its stones.
    private static int CountReady(Turn turn) => Ready(turn).Select(toy => Info(turn.Rules, toy)).GroupBy(home => home.elementId)
        .Sum(homes =>
        {
            // Ready has checked each home alone against the whole stock, so the stones have to be
            // shared out here. Cheapest first gives the highest count: with 10 stones and homes
            // that need 4, 5 and 6, the stock falls to 6, then 1, and the third doesn't fit, so
            // the count is 2.
            int stones = turn.Player.Items.GetValueOrDefault(homes.Key);
            return homes.OrderBy(home => home.needElementCount).TakeWhile(home => (stones -= home.needElementCount) >= 0).Count();
        });

    /// <summary>The toys whose homes can grow. The first is the one that the lobby's notice presents.</summary>
    public static IEnumerable<Toy> Ready(Turn turn) => turn.Player.Toys.Where(toy => CanStepUp(turn, toy))
        .OrderByDescending(toy => Toys.Info(turn.Rules, toy).grade).ThenByDescending(toy => toy.Level).ThenBy(toy => toy.Id);

    /// <summary>
    /// The cost and level are those of the next step. For a finished home both are 0 and the step
    /// list isn't read. With gates at step 1 for level 5 and step 4 for level 10, a home at step 2
    /// needs level 5, and one at step 3 needs level 10.
    /// </summary>
    public static VORNA_ST_Diorama Info(Rules rules, Toy toy)
    {
        var home = HomeOf(rules, toy);
        bool isFinished = toy.HomeStep >= home.MaxLevel;
        return new VORNA_ST_Diorama
        {
            id = home.Id,
            curStep = toy.HomeStep,
            maxStep = home.MaxLevel,
            elementId = Toys.StoneOf(rules, rules.Colors[toy.Id][0]) ?? 0,
            needElementCount = isFinished ? 0 : home.DioramaStepList[toy.HomeStep].EleNum,
            requiredCharacterLevel = isFinished ? 0 : rules.HomeGates.Last(gate => gate.Step <= toy.HomeStep + 1).ToyLevel,
            buffId = home.DioBuffId,
        };
    }

    public static bool CanStepUp(Turn turn, Toy toy) => StepUpError(turn, toy) == null;

    /// <summary>The experience bonus, in per cent, for a toy whose home is finished.</summary>
    public static int ExpBonus(Rules rules, Toy toy)
    {
        var home = HomeOf(rules, toy);
        if (toy.HomeStep < home.MaxLevel) return 0;
        var buff = rules.HomeBuffs.GetValueOrDefault(home.DioBuffId);
        // A missing buff, or one of another type, gives no bonus.
        return buff is { dioBuffType: (int)VORNA_ENUM_DioBuff.CHARACTER_EXP_UP } ? buff.buffValue : 0;
    }

    /// <summary>
    /// The toy's character row names its home. Both rows must exist, since nothing here replaces a
    /// missing one.
    /// </summary>
    private static Home HomeOf(Rules rules, Toy toy) => rules.Homes[rules.Characters[toy.Id].dioramaId];

    /// <summary>
    /// Null means that the home can grow. The finished check has to come first: a finished home
    /// needs 0 stones and level 0, so it would pass the other two.
    /// </summary>
    private static VORNA_ENUM_ErrCode? StepUpError(Turn turn, Toy toy)
    {
        var home = Info(turn.Rules, toy);
        if (home.curStep >= home.maxStep) return ERR_ITEM_LEVEL_UP_INVAILD;
        if (toy.Level < home.requiredCharacterLevel) return ERR_ITEM_USER_LEVEL_INVALID;
        return turn.Player.Items.GetValueOrDefault(home.elementId) < home.needElementCount ? ERR_NOT_ENOUGH_ITEM : null;
    }

    private static IMessage StepUp(Turn turn, VORNA_REQ_StepUpDiorama request)
    {
        var toy = Characters.Owned(turn, request.characterId);
        var home = Info(turn.Rules, toy);
        // The client names both toy and home, and they must belong together.
        if (home.id != request.dioramaId) throw new Refusal(ERR_REQUEST_PARAM_VALIDATE_FAIL);
        if (StepUpError(turn, toy) is { } error) throw new Refusal(error);

        Rewards.TakeItem(turn, home.elementId, home.needElementCount);
        // Reads the entry of the step being left, then raises the step: from step 3 it pays by
        // entry 3 and the home is at 4. The earlier Info still holds the old step, so the answer
        // takes the new one from the toy.
        var step = HomeOf(turn.Rules, toy).DioramaStepList[toy.HomeStep++];
        var reward = Mail.SendGift(turn, VORNA_ENUM_Mail.DIORAMA_REWARD, step.RewId, step.RewNum, new { characterId = toy.Id });
        return new VORNA_RES_StepUpDiorama
        {
            stepUpResult = new VORNA_ST_DioramaStepUpResult { curStep = toy.HomeStep, maxStep = home.maxStep, rewardList = [reward] },
        };
    }

    private static IMessage ListRewards(Turn turn, VORNA_REQ_DioramaStepUpReward request)
    {
        var home = turn.Rules.Homes.GetValueOrDefault(request.dioramaId) ?? throw new Refusal(ERR_REQUEST_PARAM_VALIDATE_FAIL);
        // Upgrades start from step 1 up to the one before the last, so a home with 5 steps lists 4
        // rewards.
        var steps = Enumerable.Range(1, home.MaxLevel - 1)
            .Select(from => new VORNA_ST_DioramaStepUpReward { step = from, rewardList = RewardsFrom(turn.Rules, home, from) });
        return new VORNA_RES_DioramaStepUpReward { stepUpRewardList = [.. steps] };
    }

    private static IMessage ListStones(Turn turn, VORNA_REQ_EnterDioramaInven request)
    {
        // A lookup gives an empty list for a missing key, so stones that none of the player's toys
        // use are listed too.
        var builders = turn.Player.Toys.ToLookup(toy => Info(turn.Rules, toy).elementId, toy => Builder(turn, toy));
        var stones = turn.Rules.Items.Where(item => item.Value.itemType == (int)VORNA_ENUM_Item.DIORAMA_ELEMENT)
            .Select(stone => new VORNA_ST_StepUpDioramaElement
            {
                elementId = stone.Key,
                elementCount = turn.Player.Items.GetValueOrDefault(stone.Key),
                stepUpDioramaList = [.. builders[stone.Key]],
            });
        return new VORNA_RES_EnterDioramaInven { stepUpElementList = [.. stones] };
    }

    private static VORNA_ST_StepUpDiorama Builder(Turn turn, Toy toy)
    {
        var home = Info(turn.Rules, toy);
        return new VORNA_ST_StepUpDiorama
        {
            canStepUp = CanStepUp(turn, toy),
            characterId = toy.Id,
            characterLevel = toy.Level,
            dioramaCurStep = home.curStep,
            dioramaMaxStep = home.maxStep,
            needElementCount = home.needElementCount,
            rewardList = RewardsFrom(turn.Rules, HomeOf(turn.Rules, toy), home.curStep),
        };
    }

    /// <summary>
    /// Empty for a finished home, which has no further upgrade to reward.
    /// </summary>
    private static List<VORNA_ST_Reward> RewardsFrom(Rules rules, Home home, int step) =>
        step < home.MaxLevel ? [Rewards.Of(rules, home.DioramaStepList[step].RewId, home.DioramaStepList[step].RewNum)] : [];
}
