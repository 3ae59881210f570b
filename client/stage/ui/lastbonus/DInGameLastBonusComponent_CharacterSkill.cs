/*
 * Runs the skill part of the last bonus: it presses the skill button, spins the roulette, then
 * strikes the blocks of the chosen colour. Play in the base class sets the order and leaves
 * StrikeBlocks to the two subclasses, whose IsValid tests are opposites on CurrentDustyColor, so
 * at most one of them is valid for a given colour. The struck colour comes from the constructor,
 * while the roulette's stop is set through SetSelectedColor of the UI manager, so both need the
 * same colour.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A full skill gauge gives a final strike on the blocks of one colour, chosen by a roulette.</summary>
public abstract class DInGameLastBonusComponent_CharacterSkill(DInGameController inGameController,
    Enum_BlockColor selectedColor = Enum_BlockColor.None) : DInGameLastBonusComponent(inGameController)
{
    protected Enum_BlockColor _selectedColor { get; } = selectedColor;

    public override bool IsValid() => _selectedColor != Enum_BlockColor.None && _inGameController.InGameUI?.SkillButton.IsReady == true;

    public override IEnumerator<Wait> Play()
    {
        var button = _inGameController.InGameUI!.SkillButton;
        button.Interaction();
        PlayEffect(DEffectSymbolsInGameCommon.MaxBonusSkillButtonHit, button.Transform);
        yield return Wait.Seconds(0.3f);
        yield return Wait.For(UI.PlayColorSelectAnim());
        UI.SetActiveBackground(false);
        yield return Wait.Seconds(UI.ColorSelectFinishDelay);
        DSoundPlayer.PlaySound("SFX_Ingame_LastBonus");
        yield return Wait.For(StrikeBlocks());
        yield return Wait.Seconds(UI.CharacterSkillFinishDelay);
    }

    protected abstract IEnumerator<Wait> StrikeBlocks();
}

/// <summary>In the toy machine's own colour, the struck blocks fly into it.</summary>
public sealed class DInGameLastBonusComponent_CharacterSkill_DustyColor(DInGameController inGameController, Enum_BlockColor selectedColor)
    : DInGameLastBonusComponent_CharacterSkill(inGameController, selectedColor)
{
    private const float FlightTime = 0.5f, Detour = 3;

    /// <summary>
    /// Blocks whose flight isn't over yet. StrikeBlocks sets it, and FlyTo takes one off for each
    /// block, whether its trail arrives or couldn't be played.
    /// </summary>
    private int _openTrails;

    public override bool IsValid() => base.IsValid() && _selectedColor == _inGameController.GameManager.CurrentDustyColor;

    protected override IEnumerator<Wait> StrikeBlocks()
    {
        var board = _inGameController.BoardManager;
        List<DBlockActor> blocks =
        [
            .. board.GetBoardBlocks(true)
                .Where(block => block is not DDustyBlockActor && (block.Color == _selectedColor || block is DRainbowBlockActor)),
        ];
        if (board.GetBoardBlocksByType<DDustyBlockActor>(true).FirstOrDefault() is not { } toyMachine)
            yield break;
        // Copies the blocks now, because FlyTo removes them from the board before the score is
        // counted.
        var merged = blocks.ConvertAll(block => block.CloneProperty());
        // Set before the first Strike, which may call back at once and lower the count. With 5
        // blocks, one of them without a trail, it drops to 4 early and to 0 when the last trail
        // lands. With no blocks the wait is skipped and an empty list is scored.
        _openTrails = blocks.Count;
        foreach (var block in blocks) Strike(block, () => FlyTo(toyMachine.Transform, block));
        while (_openTrails > 0) yield return Wait.Frame;
        PlayEffect(DEffectSymbolsInGameCommon.LastBonusDustyHit, toyMachine.Transform, 30);
        _inGameController.FactorManager.Score(new DScore_LastBonus_DustyColor(board, toyMachine, merged));
    }

    private void FlyTo(Transform toyMachine, DBlockActor block)
    {
        var from = block.Transform.Position;
        block.RemoveForce();
        if (DEffectSystem.Instance.PlayEffect(EDAssetBundle.InGameCommonEffect, DEffectSymbolsInGameCommon.TrailEffect,
            from, true, null, 50) is not { } trail)
        {
            _openTrails--;
            return;
        }
        var held = new HeldEffect(trail);
        var (sin, cos) = MathF.SinCos(Chance.Next(0, MathF.Tau));
        // A random point up to 3 units from the block, at the same depth: a quarter turn and a
        // distance of 2 give from + (0, 2, 0).
        var detour = from + new Vector3(cos, sin, 0) * Chance.Next(0, Detour);
        trail.Transform.MoveAlong([detour, toyMachine.Position], FlightTime).Then(() =>
        {
            _openTrails--;
            held.Return();
        });
    }
}

/// <summary>In any other colour, the struck blocks are scored in place.</summary>
public sealed class DInGameLastBonusComponent_CharacterSkill_ExceptDustyColor(DInGameController inGameController,
    Enum_BlockColor selectedColor)
    : DInGameLastBonusComponent_CharacterSkill(inGameController, selectedColor)
{
    public override bool IsValid() => base.IsValid() && _selectedColor != _inGameController.GameManager.CurrentDustyColor;

    protected override IEnumerator<Wait> StrikeBlocks()
    {
        List<DNormalBlockActor> blocks =
        [
            .. _inGameController.BoardManager.GetBoardBlocksByType<DNormalBlockActor>(true).Where(block => block.Color == _selectedColor),
        ];
        blocks.Shuffle();
        // Starts the hits together and ends without waiting for them; each block is scored by its
        // own callback, while Play goes on to its finish delay.
        foreach (var block in blocks) Strike(block, () => CashIn(block));
        yield break;
    }
}
