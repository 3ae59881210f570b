/*
 * Gives block animations their common ground: the target block, its swipe and the tweens for
 * wind-up and bounce. A subclass yields its steps from Execute and waits for Squash there, while
 * Bounce is a plain call that starts its tween and returns at once.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>One animation in a block's reaction to a swipe. The block continues when all its instructions have ended.</summary>
public abstract class BlockInstructionBase(DBlockActor targetBlock)
{
    protected DBlockActor TargetBlock { get; } = targetBlock;

    public abstract IEnumerator<Wait> Execute();

    /// <summary>
    /// Without a swipe this is false, so Scaled then picks the vertical scale.
    /// </summary>
    protected bool IsHorizontal => TargetBlock.Sweep is { IsHorizontal: true };
    protected Enum_Direction Direction => TargetBlock.Sweep?.Direction ?? Enum_Direction.None;
    protected Transform Model => TargetBlock.Model!.Transform;

    protected Vector3 Scaled(Vector2 horizontal, Vector2 vertical) => new(IsHorizontal ? horizontal : vertical, 0);

    /// <summary>The wind-up before the move.</summary>
    protected IEnumerator<Wait> Squash(BlockMoveValues values)
    {
        if (values.StartDelay <= 0) yield break;
        yield return Wait.For(TargetBlock.Play(Tweens.Sequence()
            .Append(Model.ScaleTo(Scaled(values.StartDelayHorizontalScale, values.StartDelayVerticalScale), values.StartDelay / 2))
            .Append(Model.ScaleTo(Vector3.One, values.StartDelay / 2))));
    }

    /// <summary>Bounces back from where it stopped. Nothing waits for this.</summary>
    protected void Bounce(float distance, float duration, Vector2 horizontalScale, Vector2 verticalScale, Curve curve)
    {
        // Without a direction there is no way to bounce, so nothing plays.
        if (duration <= 0 || DCoord.GetDirectionCoord(Direction) is not { } way) return;
        // The punch goes against the swipe: a way of column 1, row 0 and a distance of 0.5 give an
        // x of -0.5. A negative distance turns it round.
        TargetBlock.Play(Tweens.Sequence()
            .Append(TargetBlock.Transform.PunchPosition(new Vector3(-way.Column, way.Row, 0) * distance, duration, 1))
            .Join(Tweens.Sequence().Append(Model.ScaleTo(Scaled(horizontalScale, verticalScale), duration / 2))
                .Append(Model.ScaleTo(Vector3.One, duration / 2)))
            .Ease(curve));
    }
}
