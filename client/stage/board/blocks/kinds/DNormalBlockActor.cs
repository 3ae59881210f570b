/*
 * Records merges as they happen and settles them together later. Merge and MergedBy publish
 * figures, and MergedBy also collects what was absorbed; OnCompleteInstruction turns the
 * collection into one score and one effect, and TryRemoveHeadBlock then removes or replaces the
 * block. A block swallowed by the toy machine is reserved for destruction instead. Initialize
 * registers the block with the fever system and Dispose takes it out again, so the two must stay
 * paired.
 */
using System.Numerics;
using VornaFigure;

namespace Vorna;

/// <summary>
/// An ordinary coloured block. Two of a colour vanish together, except in the toy machine's colour, where they become one block of a
/// higher step and finally a rainbow block. The merge is scored by the block that was hit, not by the moving one.
/// </summary>
public sealed class DNormalBlockActor : DBlockActor
{
    public const string STATE_APPEAR_NAME = "Appear", STATE_IDLE_NAME = "Idle";
    public const string STATE_STEP_UP_NAME = "in_normal_step_num", STATE_STEP_IDLE_NAME = "in_normal_step_idle";

    private DNormalBlockModel NormalModel => (DNormalBlockModel)_model!;

    public override void Initialize(DBoardManager boardManager, DBlockProperty property, List<DNormalFieldActor>? fields)
    {
        base.Initialize(boardManager, property, fields);
        boardManager.FactorManager.FeverSystem.AddAffectedBlock(this);
    }

    public override FieldStateAfterMerge Merge(DBlockActor victim, Enum_Direction direction, SweepResult.SweepStepInfo contactInfo)
    {
        var after = base.Merge(victim, direction, contactInfo);
        PublishMerge();
        return after;
    }

    public override void MergedBy(DBlockActor instigator, Enum_Direction direction, SweepResult.SweepStepInfo contactInfo)
    {
        base.MergedBy(instigator, direction, contactInfo);
        if (instigator is DDustyBlockActor dusty)
        {
            dusty.Swallow(this);
            ReserveDestroy();
        }
        else if (instigator is DNormalBlockActor)
        {
            // The block that was hit collects the count, the purity and the instigator;
            // GetMergedBlocks later feeds them to the score and to the choice between removal and
            // upgrade.
            AddMergeCount(1);
            AddPurity(instigator.GetPurity());
            AddMergedBlock(new(instigator));
        }
        PublishMerge();
    }

    private void PublishMerge() => _boardManager.PublishInGameFigure(new DInGameFigure_NormalMergeInfo_NormalBlock(ColorId, Step));

    public override void OnCompleteInstruction()
    {
        // A reactive block, or one that gained no merges, leaves here without a score or a
        // removal.
        if (IsReactive() || GainMergeCountAtOnce <= 0) return;
        ApplyMergeExpFactor();
        // This block is added to the absorbed ones, so that it counts too: steps 1 and 2 absorbed
        // by a step 3 publish a sum of 6.
        List<DBlockProperty> merged = [.. GetMergedBlocks().Select(block => block.OrigProperty), _property];
        _boardManager.FactorManager.Score(new DScore_NormalMerging(_boardManager, this, merged));
        PlayMatchingEffect();
        _boardManager.PublishInGameFigure(
            new DInGameFigure_NormalMergeInfoAtOnce_NormalBlockCount(ColorId, merged.Sum(block => block.Step)));
        _boardManager.IsNormalBlockEachMerge = true;
        // Comes last because it removes or replaces this block, which the score and the effect
        // above still use.
        TryRemoveHeadBlock();
    }

    private void TryRemoveHeadBlock()
    {
        if (!NeedUpgradeLevel() || GetMergedBlocks().Count == 0)
        {
            Remove();
            return;
        }
        // A match weight of 2 and an own weight of 1 give step 3. A sum that reaches BlockMaxStep
        // is capped there and makes a rainbow block instead.
        int upgradeStep = Math.Min(InGameData.BlockMaxStep, GetMatchWeight() + _property.GetWeight());
        if (upgradeStep < InGameData.BlockMaxStep) _boardManager.BlockFactory.RemoveAndUpgrade(this, upgradeStep);
        else _boardManager.BlockFactory.RemoveAndCreateRainbowBlock(this);
    }

    /// <summary>
    /// Compares with the toy machine's colour at the moment of the call, so the answer can change
    /// when that colour does.
    /// </summary>
    public bool NeedUpgradeLevel() => Color == _boardManager.GetCurrentDustyBlockColor();

    protected override void OnRemoveBySkill()
    {
        PlayMatchingEffect();
        // Nothing was merged here, so the block is scored as a list of one.
        _boardManager.FactorManager.Score(new DScore_NormalMerging(_boardManager, this, [_property]));
        ApplyFeverPoint();
        base.OnRemoveBySkill();
    }

    public override void OnEnter_Init()
    {
        Transform.LocalScale = new Vector3(Scale);
        NormalModel.PlayAnimation(STATE_APPEAR_NAME, () => NormalModel.PlayAnimation(STATE_IDLE_NAME));
        // The step animation starts at step 2, the first step for which the model shows its badge.
        if (Step > 1) NormalModel.PlayStepAnimation(STATE_STEP_UP_NAME, () => NormalModel.PlayStepAnimation(STATE_STEP_IDLE_NAME));
    }

    public override void OnEnter_Destroy()
    {
        base.OnEnter_Destroy();
        if (NeedUpgradeLevel()) _boardManager.MergeNormalBlockCountAtOnce++;
        Delete();
    }

    public override void Dispose()
    {
        base.Dispose();
        // Tolerates a missing fever system, which Initialize does not.
        _boardManager.FactorManager.FeverSystem?.RemoveAffectedBlock(this);
    }

    public override void Return() => _boardManager.ActorManager.Return(this);

    // Agreed names that nothing uses at present.
    public const string STATE_DISAPPEAR_NAME = "Disappear";
}
