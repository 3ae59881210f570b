/*
 * Plays the general slide of a block as coroutines made of tweens. Execute waits for the squash
 * from the base class and then for Slide, which moves the block's transform while it scales the
 * model. The move without a match ends by starting a bounce that it doesn't wait for; the match
 * move stops at its own end scale.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Slides a block, stretching it on the way.</summary>
public abstract class BlockGeneralMoveInstruction(DBlockActor targetBlock, Vector3 destPosition) : BlockInstructionBase(targetBlock)
{
    public Vector3 DestPosition { get; } = destPosition;

    protected static GeneralBlockMoveValues Values => DBlockMoveFactor.GeneralMoveFactor;

    protected IEnumerator<Wait> Slide(bool stretches, Vector2 endHorizontalScale, Vector2 endVerticalScale)
    {
        // With no duration no tween is built, and Execute goes straight on to its next step.
        if (Values.Duration <= 0) yield break;
        var motion = Tweens.Sequence().Append(TargetBlock.Transform.MoveTo(DestPosition, Values.Duration).Ease(Values.MoveCurve));
        // The two scale steps share the time of the slide: with a Duration of 0.3 and a
        // MiddleScaleDuration of 0.1, the second step gets 0.2.
        if (stretches)
            motion.Join(Tweens.Sequence()
                .Append(Model.ScaleTo(Values.MiddleScale, Values.MiddleScaleDuration))
                .Append(Model.ScaleTo(Scaled(endHorizontalScale, endVerticalScale), Values.Duration - Values.MiddleScaleDuration))
                .Ease(Values.MiddleScaleCurve));
        yield return Wait.For(TargetBlock.Play(motion));
    }
}

/// <summary>Slides until something or the edge stops it.</summary>
public sealed class BlockGeneralNoneMatchMoveInstruction(DBlockActor targetBlock, Vector3 destPosition)
    : BlockGeneralMoveInstruction(targetBlock, destPosition)
{
    public override IEnumerator<Wait> Execute()
    {
        var end = Values.NoneMatchValues;
        yield return Wait.For(Squash(Values));
        // Stretches only if a bounce follows, because it is Bounce that brings the model back to a
        // scale of one.
        yield return Wait.For(Slide(end.BounceDuration > 0, end.EndHorizontalScale, end.EndVerticalScale));
        Bounce(end.BounceDistance, end.BounceDuration, end.BounceHorizontalScale, end.BounceVerticalScale, end.BounceCurve);
    }
}

/// <summary>Slides into another block, or stays while others slide into this one.</summary>
public sealed class BlockGeneralMatchMoveInstruction(DBlockActor targetBlock, Vector3 destPosition)
    : BlockGeneralMoveInstruction(targetBlock, destPosition)
{
    public override IEnumerator<Wait> Execute()
    {
        yield return Wait.For(Squash(Values));
        yield return Wait.For(Slide(true, Values.MatchValues.EndHorizontalScale, Values.MatchValues.EndVerticalScale));
    }
}
