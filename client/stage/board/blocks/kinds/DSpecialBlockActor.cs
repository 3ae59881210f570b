/*
 * Gives special blocks their common life cycle. Being hit by the toy machine feeds it and reserves
 * the destruction, which OnEnter_Destroy completes with Delete; another instigator gets the base
 * handling alone.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A colourless block that merges only with the toy machine, whichever of them moves.</summary>
public abstract class DSpecialBlockActor : DBlockActor
{
    public override void MergedBy(DBlockActor instigator, Enum_Direction direction, SweepResult.SweepStepInfo contactInfo)
    {
        base.MergedBy(instigator, direction, contactInfo);
        if (instigator is not DDustyBlockActor dusty) return;
        dusty.Swallow(this);
        ReserveDestroy();
    }

    public override void FinishFever() => _model!.SetSprite();

    public override void OnEnter_Init()
    {
        _model!.Transform.LocalScale = Vector3.One;
        // Grows to 1.2 and shrinks back to 1, in 0.1 seconds each.
        Play(Tweens.Sequence().Append(_model.Transform.ScaleTo(1.2f, 0.1f)).Append(_model.Transform.ScaleTo(1, 0.1f)));
    }

    /// <summary>
    /// A move may begin during that pulse, with the scale at 1.1 for instance, so it is put back to
    /// 1.
    /// </summary>
    public override void OnEnter_Move() => _model!.Transform.LocalScale = Vector3.One;

    public override void OnEnter_Destroy()
    {
        base.OnEnter_Destroy();
        Delete();
    }
}
