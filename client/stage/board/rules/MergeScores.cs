/*
 * Works out the points for merges, for feeding the toy machine and for its departure. Each score
 * gets its block from the creator and goes through Calculate, Apply and InvokeUI in that order.
 * Normal merges and swipes are multiplied during fever; absorption by a skill and the departure
 * bonus are not. All are booked as Match, and all but absorption publish a figure too.
 */
using VornaFigure;

namespace Vorna;

/// <summary>Normal blocks have merged, or one was removed by a skill.</summary>
public sealed class DScore_NormalMerging(DBoardManager boardManager, DBlockActor block, List<DBlockProperty> mergedBlocks)
    : DScoreBase(boardManager)
{
    public override int Calculate(DScoreSystem scoreSystem)
    {
        int steps = mergedBlocks.Sum(merged => merged.Step);
        // With the default factor and a block score of 100, 27 steps give (2 * 25 + 100) / 100 =
        // 1.5 times 2700, or 4050. Two steps give the plain 200, and an empty list gives 0.
        return InFever(Floor((DInGameFactor.NORMAL_MERGING_SCORE_FACTOR * (steps - 2) + 100) / 100 * (BlockScore(block.Color) * steps)));
    }

    public override void Apply(DScoreSystem scoreSystem, int value)
    {
        scoreSystem.IncreaseScoreByType(DScoreSystem.Enum_Score.Match, value);
        _boardManager.PublishInGameFigure(new DInGameFigure_ScoreInfo_NormalBlockMergeScore(value));
    }

    public override void InvokeUI(int value)
    {
        // Only the text depends on the block still being there; the points were booked in Apply.
        if (IsThere(block)) _boardManager.InGameUI?.InvokeScoreUI(value, block.Transform);
    }
}

/// <summary>A swipe has fed the toy machine.</summary>
public class DScore_DustyMerging(DBoardManager boardManager, DBlockActor block, List<DBlockProperty> mergedBlocks)
    : DScoreBase(boardManager)
{
    protected DBlockActor Block => block;

    /// <summary>
    /// Leaves the fever out, so that the absorption score can use the same points without it.
    /// </summary>
    protected int Points() => ToyMachineScore(block.Color, mergedBlocks);

    public override int Calculate(DScoreSystem scoreSystem) => InFever(Points());

    public override void Apply(DScoreSystem scoreSystem, int value)
    {
        scoreSystem.IncreaseScoreByType(DScoreSystem.Enum_Score.Match, value);
        _boardManager.PublishInGameFigure(new DInGameFigure_ScoreInfo_DustyMergeScore(value));
    }

    public override void InvokeUI(int value)
    {
        if (IsThere(block)) _boardManager.InGameUI?.InvokeDustyScoreUI(value, block.GetMatchWeight(), block.Transform);
    }
}

/// <summary>A skill has sent blocks into the toy machine.</summary>
public sealed class DScore_DustyMerging_Absorption(DBoardManager boardManager, DBlockActor block, List<DBlockProperty> mergedBlocks)
    : DScore_DustyMerging(boardManager, block, mergedBlocks)
{
    public override int Calculate(DScoreSystem scoreSystem) => Points();
    public override void Apply(DScoreSystem scoreSystem, int value) =>
        scoreSystem.IncreaseScoreByType(DScoreSystem.Enum_Score.Match, value);

    public override void InvokeUI(int value)
    {
        if (IsThere(Block)) _boardManager.InGameUI?.InvokeScoreUI(value, Block.Transform);
    }
}

/// <summary>A bonus for everything that a toy machine has swallowed, when it leaves.</summary>
public sealed class DScore_DustyBuffering(DBoardManager boardManager, DBlockActor block) : DScoreBase(boardManager)
{
    /// <summary>
    /// Copied at construction, so later changes to the block's total do not alter the bonus.
    /// </summary>
    private readonly int _totalMatchWeight = block.TotalMatchWeight;

    /// <summary>
    /// Block scores that sum to 400 and a weight of 10 give 400 * 0.25 * 10 = 1000. Summing as
    /// float avoids the OverflowException that an int Sum can throw.
    /// </summary>
    public override int Calculate(DScoreSystem scoreSystem) =>
        Floor(_boardManager.GameManager.CharacterInfos.Sum(info => (float)info.BlockScore) * 0.25f * _totalMatchWeight);

    public override void Apply(DScoreSystem scoreSystem, int value)
    {
        scoreSystem.IncreaseScoreByType(DScoreSystem.Enum_Score.Match, value);
        _boardManager.PublishInGameFigure(new DInGameFigure_ScoreInfo_DustyRemoveBonusPoint(value));
    }

    public override void InvokeUI(int value)
    {
        // A machine with no match weight earns 0 and shows no text.
        if (value > 0 && IsThere(block)) _boardManager.InGameUI?.InvokeDustyBufferingScoreUI(value, block.Transform);
    }
}
