/*
 * Supplies the points that do not come from merging: combo bonuses, bubbles and blocks left at the
 * end. The score system calls Calculate, passes the result to Apply to book it, and then to
 * InvokeUI to show it. Combo and bubble points are fixed by the creator, while the last bonuses
 * are worked out from the block. Fever multiplies none of them.
 */
using VornaFigure;

namespace Vorna;

public sealed class DScore_Combo(DBoardManager boardManager, int score) : DScoreBase(boardManager)
{
    public override int Calculate(DScoreSystem scoreSystem) => score;

    public override void Apply(DScoreSystem scoreSystem, int value)
    {
        scoreSystem.IncreaseScoreByType(DScoreSystem.Enum_Score.ComboBonus, value);
        _boardManager.PublishInGameFigure(new DInGameFigure_ScoreInfo_ComboBonusPoint(value));
    }

    public override void InvokeUI(int value) => _boardManager.InGameUI?.InvokeComboScoreUI(value, null);
}

/// <summary>Points from a bubble.</summary>
public sealed class DScore_BubbleBlock(DBoardManager boardManager, DBlockActor block, int score) : DScoreBase(boardManager)
{
    public DBlockActor Block => block;

    public override int Calculate(DScoreSystem scoreSystem) => score;
    public override void Apply(DScoreSystem scoreSystem, int value) =>
        scoreSystem.IncreaseScoreByType(DScoreSystem.Enum_Score.Match, value);
    public override void InvokeUI(int value) { }
}

/// <summary>Points for a block that is left on the board at the end.</summary>
public class DScore_LastBonus(DBoardManager boardManager, DBlockActor block) : DScoreBase(boardManager)
{
    protected DBlockActor Block => block;

    /// <summary>
    /// Read when the score is processed, not when it is created. A LastBonus of 500 at step 3 gives
    /// 1500.
    /// </summary>
    public override int Calculate(DScoreSystem scoreSystem) => block.LastBonus * block.Step;
    public override void Apply(DScoreSystem scoreSystem, int value) =>
        scoreSystem.IncreaseScoreByType(DScoreSystem.Enum_Score.LastBonus, value);

    public override void InvokeUI(int value)
    {
        // The text needs the block's transform, so it is left out when the block is gone; the
        // points are already booked.
        if (IsThere(block)) _boardManager.InGameUI?.InvokeScoreUI(value, block.Transform);
    }
}

/// <summary>Points for a last bonus in the toy machine's colour.</summary>
public sealed class DScore_LastBonus_DustyColor(DBoardManager boardManager, DBlockActor block, List<DBlockProperty> mergedBlocks)
    : DScore_LastBonus(boardManager, block)
{
    /// <summary>
    /// Uses the toy machine formula instead of the block's LastBonus, so an empty list gives 0.
    /// </summary>
    public override int Calculate(DScoreSystem scoreSystem) => ToyMachineScore(Block.Color, mergedBlocks);
}
