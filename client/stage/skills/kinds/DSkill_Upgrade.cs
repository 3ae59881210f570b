/*
 * Picks normal blocks while aiming, and when invoked draws one result by weight for all of them.
 * InOrder starts a Raise coroutine for each block, which waits a moment and then changes the step
 * in DoPlayStep. The count in pending covers both these coroutines and the block effects, so
 * DoInvoke ends after the last of them.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Raises some normal blocks, all by the same number of steps. One that reaches the top becomes a rainbow block.</summary>
public sealed class DSkill_Upgrade : DSkill
{
    private const float StepDelay = 0.1f;

    private DSkillUpgradeGroupDescriptor Group => GameData.SkillUpgradeGroupDescriptorManager.Get(Values[0]);

    protected override List<DSkillRangeField> GetInvokeRange() =>
        PickFields(BlocksInRange(block => block is DNormalBlockActor, Group.ColorCondition), Group.Count);

    public override void Invoke() => ChangeBoard(DoInvoke());

    private IEnumerator<Wait> DoInvoke()
    {
        var results = Group.UpgradeResults;
        int drawn = DCollectionUtil.GetWeightRandomIndex(results.ConvertAll(result => result.Rate));
        // An index equal to the count means that nothing was drawn, as when all rates are 0.
        if (drawn == results.Count) yield break;

        int pending = 0;
        yield return InOrder(field =>
        {
            if (field.Block is not DNormalBlockActor block || Effects.Block == "") return;
            if (PlayEffect(Effects.Block, block.Transform.Position, OverBoard, () => pending--) != null) pending++;
            _inGameController.SkillSystem.InvokeSkill(Raise(block));
        });
        while (pending > 0) yield return Wait.Frame;

        IEnumerator<Wait> Raise(DBlockActor block)
        {
            pending++;
            try { yield return Wait.For(DoPlayStep(block, results[drawn].UpgradeValue, StepDelay)); }
            finally { pending--; }
        }
    }

    private IEnumerator<Wait> DoPlayStep(DBlockActor block, int upgradeValue, float delay)
    {
        int use = block.Use;
        yield return Wait.Seconds(delay);
        // A changed Use means that the object no longer stands for the block that was picked, so
        // it is left alone.
        if (block.Use != use) yield break;

        int step = block.Step + upgradeValue;
        // If BlockMaxStep were 5, step 3 raised by 2 would give a rainbow block, and step 2 would
        // become 4.
        if (step >= InGameData.BlockMaxStep) BoardManager.BlockFactory.RemoveAndCreateRainbowBlock(block);
        else
        {
            block.SetStep(step);
            block.Hop();
        }
    }
}
