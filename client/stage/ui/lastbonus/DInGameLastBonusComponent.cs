/*
 * Defines the parts of the last bonus and the helpers they share for effects, hits and scoring.
 * The UI manager asks a part IsValid just before it runs Play and waits for that to end. The
 * bubble and skill block parts count their kind on the board for IsValid, and their Play hands the
 * kind to CashIn, which scores and removes the blocks.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A part of the last bonus.</summary>
public abstract class DInGameLastBonusComponent(DInGameController inGameController)
{
    protected DInGameController _inGameController { get; } = inGameController;
    protected DInGameLastBonusUIManager UI => _inGameController.InGameUI!.LastBonusUIManager;

    public abstract bool IsValid();
    public abstract IEnumerator<Wait> Play();

    protected static DEffectEmitter? PlayEffect(string effectName, Transform place, int sortingOrder = 20, Action? onComplete = null) =>
        DEffectSystem.Instance.PlayEffect(EDAssetBundle.InGameCommonEffect, effectName, place.Position, false, onComplete, sortingOrder);

    /// <summary>Plays the hit effect on a block and then calls back, immediately if the effect is missing.</summary>
    protected static void Strike(DBlockActor block, Action onStruck)
    {
        // The completion callback runs Struck when the effect ends. A null result means that no
        // effect was started, so Struck is called here instead; otherwise onStruck would not run
        // and a caller that counts hits would wait forever.
        if (PlayEffect(DEffectSymbolsInGameCommon.LastBonustHit, block.Transform, onComplete: Struck) == null) Struck();

        void Struck()
        {
            PlayEffect(DEffectSymbolsInGameCommon.LastBonustHit2, block.Transform);
            onStruck();
        }
    }

    protected void CashIn(DBlockActor block)
    {
        // Scores first, while the block is still on the board.
        _inGameController.FactorManager.Score(new DScore_LastBonus(_inGameController.BoardManager, block));
        block.RemoveForce();
    }

    /// <summary>Scores and removes the blocks of one kind, one by one in random order.</summary>
    protected IEnumerator<Wait> CashIn<T>(string effectName, string? sound, float finishDelay) where T : DBlockActor
    {
        UI.SetActiveBackground(false);
        // The spread copies the blocks into a new list, which can be shuffled and walked while
        // CashIn removes them from the board. With 3 blocks and a UnitDuration of 0.1 the loop
        // takes about 0.3 seconds, then finishDelay follows.
        List<T> blocks = [.. _inGameController.BoardManager.GetBoardBlocksByType<T>(true)];
        blocks.Shuffle();
        foreach (var block in blocks)
        {
            PlayEffect(effectName, block.Transform);
            CashIn(block);
            if (sound != null) DSoundPlayer.PlaySound(sound);
            yield return Wait.Seconds(UI.UnitDuration);
        }
        yield return Wait.Seconds(finishDelay);
    }
}

public sealed class DInGameLastBonusComponent_BubbleBlock(DInGameController inGameController) : DInGameLastBonusComponent(inGameController)
{
    public override bool IsValid() => _inGameController.BoardManager.GetBoardBlocksByType<DBubbleBlockActor>(true).Count > 0;
    public override IEnumerator<Wait> Play() =>
        CashIn<DBubbleBlockActor>(DEffectSymbolsInGameCommon.BubbleBlockDelete, null, UI.BubbleBlockFinishDelay);
}

public sealed class DInGameLastBonusComponent_SkillBlock(DInGameController inGameController) : DInGameLastBonusComponent(inGameController)
{
    public override bool IsValid() => _inGameController.BoardManager.GetBoardBlocksByType<DSkillBlockActor>(true).Count > 0;
    public override IEnumerator<Wait> Play() =>
        CashIn<DSkillBlockActor>(DEffectSymbolsInGameCommon.LastBonusSkillHit, "SFX_Ingame_BlockDelete2", UI.SkillBlockFinishDelay);
}
