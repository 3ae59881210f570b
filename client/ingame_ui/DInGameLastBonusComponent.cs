/*
 * Holds the steps of a last bonus. A step's IsValid tells whether it has something to do, and its
 * Play routine carries it out. The two block steps share CashIn, which scores and removes the
 * blocks of one type, while the two skill steps differ only in how their colour must relate to the
 * current dusty colour. IsValid reads the board and the UI at the moment of the call, so ask it
 * just before Play and not in advance.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A part of the last bonus.</summary>
public abstract class DInGameLastBonusComponent(DInGameController inGameController)
{
    protected DInGameController _inGameController { get; } = inGameController;

    public abstract bool IsValid();
    public abstract IEnumerator<Wait> Play();

    /// <summary>Removes the blocks one by one and counts them.</summary>
    protected IEnumerator<Wait> CashIn<T>() where T : DBlockActor
    {
        var board = _inGameController.BoardManager;
        // ToList gives the routine a list of its own to shuffle and walk, so blocks that leave the
        // board during the waits do not disturb the loop.
        var blocks = board.GetBoardBlocksByType<T>(true).ToList();
        blocks.Shuffle();
        foreach (var block in blocks)
        {
            // The score is made from the board and the block, so it comes before the block is
            // removed.
            _inGameController.FactorManager.Score(new DScore_LastBonus(board, block));
            block.RemoveForce();
            yield return Wait.Seconds(0.1f);
        }
    }
}

/// <summary>The skill strikes the blocks of one colour.</summary>
public abstract class DInGameLastBonusComponent_CharacterSkill(DInGameController inGameController, Enum_BlockColor selectedColor = Enum_BlockColor.None) : DInGameLastBonusComponent(inGameController)
{
    protected Enum_BlockColor _selectedColor { get; } = selectedColor;

    /// <summary>
    /// The comparison with true turns the null from a missing UI or button into false.
    /// </summary>
    public override bool IsValid() => _selectedColor != Enum_BlockColor.None && _inGameController.InGameUI?.SkillButton?.IsReady == true;
    public override IEnumerator<Wait> Play() { yield break; }
}

public sealed class DInGameLastBonusComponent_CharacterSkill_DustyColor(DInGameController inGameController, Enum_BlockColor selectedColor) : DInGameLastBonusComponent_CharacterSkill(inGameController, selectedColor)
{
    /// <summary>
    /// For a colour that passes the base check, this step and the ExceptDustyColor one exclude each
    /// other: one takes the dusty colour, the other all the rest.
    /// </summary>
    public override bool IsValid() => base.IsValid() && _selectedColor == _inGameController.GameManager.CurrentDustyColor;
}

public sealed class DInGameLastBonusComponent_CharacterSkill_ExceptDustyColor(DInGameController inGameController, Enum_BlockColor selectedColor) : DInGameLastBonusComponent_CharacterSkill(inGameController, selectedColor)
{
    public override bool IsValid() => base.IsValid() && _selectedColor != _inGameController.GameManager.CurrentDustyColor;
}

public sealed class DInGameLastBonusComponent_BubbleBlock(DInGameController inGameController) : DInGameLastBonusComponent(inGameController)
{
    public override bool IsValid() => _inGameController.BoardManager.GetBoardBlocksByType<DBubbleBlockActor>(true).Count > 0;
    public override IEnumerator<Wait> Play() => CashIn<DBubbleBlockActor>();
}

public sealed class DInGameLastBonusComponent_SkillBlock(DInGameController inGameController) : DInGameLastBonusComponent(inGameController)
{
    public override bool IsValid() => _inGameController.BoardManager.GetBoardBlocksByType<DSkillBlockActor>(true).Count > 0;
    public override IEnumerator<Wait> Play() => CashIn<DSkillBlockActor>();
}
