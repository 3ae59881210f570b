/*
 * Sends an effect or a skeleton from StartPosition towards a target field for a direct-effect
 * tack. OnPlay prepares, PlayEmitter shows the thing and starts its jump, and OnEnd stops the
 * jump. The positions and TargetField have to be set before PlayEmitter, which reads them. The two
 * derived classes differ in what they send and in whether something plays on arrival.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>What a direct effect sends to one target.</summary>
public abstract class DSkillSceneTackDirectEmitterBase
{
    /// <summary>
    /// Added to the tack's SortingOrder. At an equal SortingOrder this clears the masking tack's
    /// tiles (+0), ordinary blocks (+1) and their shines (+2).
    /// </summary>
    protected const int OverMask = 4;

    private Routine _flight;

    public Vector3 StartPosition { get; set; }
    public Vector3 EndPosition { get; set; }

    /// <summary>Only a jump has one.</summary>
    public DSkillRangeField? TargetField { get; set; }

    public double EffectTime { get; set; }

    /// <summary>It has been sent.</summary>
    public bool EffecteOn { get; set; }

    public virtual void OnPlay(DSkillSceneTackDirectEffect directEffect) { }

    public abstract void PlayEmitter(DSkillSceneTackDirectEffect directEffect);

    public virtual void OnEnd() => _flight.Stop();

    protected void Jump(Transform thing, SkillSceneTackDirectEffect data, Action? arrive)
    {
        // Without a target the thing stays where it was put, and arrive is not called.
        if (TargetField != null)
            _flight = thing.TowardMoveCurve(TargetField.Field.Transform, data.JumpAngle, data.JumpTime, data.JumpPower, arrive);
    }
}

public sealed class DSkillSceneTackDirectEmitterEffect : DSkillSceneTackDirectEmitterBase
{
    public override void PlayEmitter(DSkillSceneTackDirectEffect directEffect)
    {
        var data = directEffect.Data;
        int order = directEffect.SortingOrder + OverMask;
        // If no effect comes back, there is no jump and so no arrival effect either. EndPosition
        // is read on landing, not at the start, so it must still hold then.
        if (directEffect.PlayEffect(data.DirectEffectName, StartPosition, order) is { } effect)
            Jump(effect.Transform, data, () => directEffect.PlayEffect(data.ArriveEffectName, EndPosition, order));
    }
}

/// <summary>All emitters of a tack share one skeleton.</summary>
public sealed class DSkillSceneTackDirectEmitterSpine : DSkillSceneTackDirectEmitterBase
{
    private DSpineObject? _spineEffect;

    public override void OnPlay(DSkillSceneTackDirectEffect directEffect)
    {
        if (string.IsNullOrEmpty(directEffect.Data.SpineName)) return;
        _spineEffect = directEffect.SkillSceneSystem.RentSpineSkeletonGraphic(directEffect.TimeLineID, EDAssetBundle.InGameCharacter,
            DSkillSceneSystem.InGameName(directEffect.Data.SpineName));
        _spineEffect?.GameObject.SetActive(false);
    }

    public override void PlayEmitter(DSkillSceneTackDirectEffect directEffect)
    {
        var data = directEffect.Data;
        // DirectEffectName only decides here whether the skeleton appears at all; which skeleton
        // it is was settled by SpineName in OnPlay.
        if (_spineEffect is not { } spine || string.IsNullOrEmpty(data.DirectEffectName)) return;
        spine.GameObject.SetActive(true);
        spine.SetSortingOrder(directEffect.SortingOrder + OverMask);
        spine.Transform.Position = StartPosition;
        Jump(spine.Transform, data, null);
    }

    public override void OnEnd()
    {
        // The flight stops first, so that it no longer moves the skeleton once that is hidden.
        base.OnEnd();
        _spineEffect?.GameObject.SetActive(false);
    }
}
