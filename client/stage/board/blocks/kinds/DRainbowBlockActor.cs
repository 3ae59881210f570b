/*
 * Extends the special block with a timed wait after the toy machine has swallowed it, and with a
 * matching effect when a skill removes it.
 */
namespace Vorna;

/// <summary>What normal blocks become at the highest step.</summary>
public sealed class DRainbowBlockActor : DSpecialBlockActor
{
    public override void MergedBy(DBlockActor instigator, Enum_Direction direction, SweepResult.SweepStepInfo contactInfo)
    {
        base.MergedBy(instigator, direction, contactInfo);
        // The base call has already reserved the destruction when this wait is pushed.
        if (instigator is DDustyBlockActor) PushInstruction(new BlockWaitFixedTimeInstruction(this));
    }

    protected override void OnRemoveBySkill()
    {
        PlayMatchingEffect();
        base.OnRemoveBySkill();
    }

    public override void Return() => _boardManager.ActorManager.Return(this);
}
