/*
 * Moves a toy machine across the board in waits that run one after another: squash, slide, then an
 * ending. A plain move ends with a bounce, and a match ends with an effect and an animation
 * instead. Both read the same tuned values and share the slide.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>The toy machine slides.</summary>
public class BlockDustyMoveInstruction(DBlockActor targetBlock, Vector3 destPosition) : BlockInstructionBase(targetBlock)
{
    public Vector3 DestPosition { get; } = destPosition;

    protected static DustyBlockMoveValues Values => DBlockMoveFactor.DustyMoveFactor;

    public override IEnumerator<Wait> Execute()
    {
        yield return Wait.For(Squash(Values));
        yield return Wait.For(Slide());
        // The bounce is not yielded, so Execute ends without waiting for it.
        Bounce(Values.BounceDistance, Values.BounceDuration, Values.BounceHorizontalScale, Values.BounceVerticalScale, Values.BounceCurve);
    }

    protected IEnumerator<Wait> Slide()
    {
        // With a duration of 0 or less nothing is played and the wait ends at once.
        if (Values.Duration > 0) yield return Wait.For(TargetBlock.Play(TargetBlock.Transform.MoveTo(DestPosition, Values.Duration).Ease(Values.MoveCurve)));
    }
}

/// <summary>The toy machine gets something to swallow.</summary>
public sealed class BlockDustyMatchInstruction(DDustyBlockActor targetBlock, Vector3 destPosition) : BlockDustyMoveInstruction(targetBlock, destPosition)
{
    private DDustyBlockActor ToyMachine => (DDustyBlockActor)TargetBlock;

    /// <summary>
    /// Replaces the base sequence, so a match has no bounce. The "match com" state starts before
    /// the squash and the final state only after the slide.
    /// </summary>
    public override IEnumerator<Wait> Execute()
    {
        var model = ToyMachine.DustyBlockModel!;
        model.PlayAnimation(DDustyBlockActor.STATE_MATCH_COM_NAME);
        yield return Wait.For(Squash(Values));
        yield return Wait.For(Slide());
        if (BlocksCameFromBehind()) ToyMachine.PlayInfoEffect($"Effect_Ingame_Dusty_{DInGameDefine.OppositeDirection(Direction)}");
        // Reaching the threshold exactly already counts as big.
        bool isBigMatch = ToyMachine.GetMatchWeight() >= DDataManager.Instance.GameData.GlobalDescriptorManager.BigMatchStartAmount;
        model.PlayAnimation(isBigMatch ? DDustyBlockActor.STATE_BIGMATCH_PREFIX_NAME + Direction : DDustyBlockActor.STATE_MATCH_NAME);
    }

    private bool BlocksCameFromBehind()
    {
        if (DCoord.GetDirectionCoord(DInGameDefine.OppositeDirection(Direction)) is not { } back) return false;
        // Projects each block's offset from the machine onto the backward direction. For a swipe
        // to the left, back is (0, 1), so with the machine in column 2 a block that began in
        // column 4 gives 2 and counts, while one from column 0 gives -2.
        foreach (var merged in ToyMachine.GetMergedBlocks())
            if (merged.OrigProperty is DNormalBlockProperty block && (block.Row - ToyMachine.Row) * back.Row + (block.Column - ToyMachine.Column) * back.Column >= 1) return true;
        return false;
    }
}
