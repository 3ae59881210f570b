/*
 * Animates the toy machine's move as a routine that squashes it, slides it to its destination and
 * ends with a bounce. The match variant shares the squash and slide, but turns the mouth and pulls
 * in the merged blocks first, and ends with a result clip instead of the bounce. It reads the
 * machine's merged blocks both before and after the slide, so that list must stay filled until the
 * routine ends.
 */
using System.Globalization;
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
        // Not yielded, so the routine ends without waiting for the bounce.
        Bounce(Values.BounceDistance, Values.BounceDuration, Values.BounceHorizontalScale, Values.BounceVerticalScale, Values.BounceCurve);
    }

    protected IEnumerator<Wait> Slide()
    {
        // A Duration of 0 or less starts no tween, and the slide ends at once.
        if (Values.Duration > 0)
            yield return Wait.For(TargetBlock.Play(TargetBlock.Transform.MoveTo(DestPosition, Values.Duration).Ease(Values.MoveCurve)));
    }
}

/// <summary>The toy machine swallows blocks.</summary>
public sealed class BlockDustyMatchInstruction(DDustyBlockActor targetBlock, Vector3 destPosition)
    : BlockDustyMoveInstruction(targetBlock, destPosition)
{
    private DDustyBlockActor ToyMachine => (DDustyBlockActor)TargetBlock;

    public override IEnumerator<Wait> Execute()
    {
        var model = ToyMachine.DustyBlockModel!;
        model.TurnMouth(ToyMachine.FoodSide);
        model.PlayAnimation(DDustyBlockActor.STATE_MATCH_COM_NAME);
        // These tweens aren't waited for, so they run during the squash and slide.
        foreach (var food in ToyMachine.GetMergedBlocks()) DrawIn(food.LinkActor);
        yield return Wait.For(Squash(Values));
        yield return Wait.For(Slide());
        if (BlocksCameFromBehind())
            ToyMachine.PlayInfoEffect(string.Format(CultureInfo.InvariantCulture,
                DEffectSymbolsInGameCommon.DustyDirectionEffect_Prefix, DInGameDefine.OppositeDirection(Direction)));
        bool isBigMatch = ToyMachine.GetMatchWeight() >= GameData.GlobalDescriptorManager.BigMatchStartAmount;
        model.PlayAnimation(isBigMatch ? DDustyBlockActor.STATE_BIGMATCH_PREFIX_NAME + Direction : DDustyBlockActor.STATE_MATCH_NAME);
    }

    // The swallowed block slides along its own row, while its sprite moves towards the mouth.
    private void DrawIn(DBlockActor food)
    {
        var way = DestPosition - food.Transform.Position;
        // Only the offset across the food's side is kept: with food on the left, an offset of (2,
        // 0.5) becomes (0, 0.5), and the sprite moves 0.4 up.
        way = ToyMachine.FoodSide is Enum_Direction.Left or Enum_Direction.Right ? new(0, way.Y, 0) : new(way.X, 0, 0);
        var model = food.Model!.Transform;
        // Owned by the food, so the tween stops when that block returns to its pool.
        model.MoveToLocal(model.LocalPosition + way * 0.8f, DBlockMoveFactor.GeneralMoveFactor.Duration).Ease(Ease.InQuad).OwnedBy(food);
    }

    private bool BlocksCameFromBehind()
    {
        if (DCoord.GetDirectionCoord(DInGameDefine.OppositeDirection(Direction)) is not { } back)
            return false;
        // The sum projects the block's offset from the machine onto the backward direction. With
        // back at row 0, column -1 and the machine in column 3, a block from column 2 gives 1 and
        // counts, while one from column 3 gives 0.
        foreach (var merged in ToyMachine.GetMergedBlocks())
            if (merged.OrigProperty is DNormalBlockProperty block
                && (block.Row - ToyMachine.Row) * back.Row + (block.Column - ToyMachine.Column) * back.Column >= 1)
                return true;
        return false;
    }
}
