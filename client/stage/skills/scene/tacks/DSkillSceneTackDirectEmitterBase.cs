/*
 * Carries an effect or a skeleton to one target of a direct effect tack. The tack fills in the
 * places and the time, calls OnPlay to prepare, PlayEmitter once when the time has passed, and
 * OnEnd when the tack ends, whether or not the emitter was sent. Both kinds fly through Jump,
 * which takes an action to run on arrival.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>What a direct effect sends to one target.</summary>
public abstract class DSkillSceneTackDirectEmitterBase
{
    protected const int OverMask = 4;

    private Routine _flight;

    public Vector3 StartPosition { get; set; }
    public Vector3 EndPosition { get; set; }

    /// <summary>Null unless it jumps.</summary>
    public DSkillRangeField? TargetField { get; set; }

    public double EffectTime { get; set; }

    /// <summary>Whether it has been sent.</summary>
    public bool EffecteOn { get; set; }

    public virtual void OnPlay(DSkillSceneTackDirectEffect directEffect) { }

    public abstract void PlayEmitter(DSkillSceneTackDirectEffect directEffect);

    /// <summary>
    /// The tack has just returned its effects, so a flight left running would go on moving them and
    /// could still play its arrival effect.
    /// </summary>
    public virtual void OnEnd() => _flight.Stop();

    /// <summary>
    /// For a line TargetField is null, so the thing isn't moved from its start and arrive never
    /// runs.
    /// </summary>
    protected void Jump(Transform thing, DSkillSceneTackDirectEffect tack, Action? arrive)
    {
        if (TargetField != null)
            _flight = thing.TowardMoveCurve(TargetField.Field.Transform, tack.JumpAngle, tack.JumpTime, tack.JumpPower, arrive);
    }
}

/// <summary>Sends an effect. The tack holds both effects and returns them at its end.</summary>
public sealed class DSkillSceneTackDirectEmitterEffect : DSkillSceneTackDirectEmitterBase
{
    public DEffectEmitter? Effect { get; private set; }
    public DEffectEmitter? ArriveEffect { get; private set; }

    public override void PlayEmitter(DSkillSceneTackDirectEffect directEffect)
    {
        // A tack on layer 50 draws both effects at order 54.
        int order = directEffect.SortingOrder + OverMask;
        Effect = directEffect.PlayEffect(directEffect.DirectEffectName, StartPosition, order);
        if (Effect != null)
            Jump(Effect.Transform, directEffect, Arrive);

        // EndPosition was taken when the tack started, while the flight is given the field's
        // transform.
        void Arrive() => ArriveEffect = directEffect.PlayEffect(directEffect.ArriveEffectName, EndPosition, order);
    }
}

/// <summary>Sends a skeleton. All emitters of a tack share the same one, in flight and on arrival.</summary>
public sealed class DSkillSceneTackDirectEmitterSpine : DSkillSceneTackDirectEmitterBase
{
    public DSpineObject? SpineEffect { get; private set; }
    public DSpineObject? ArriveSpineEffect { get; private set; }

    public override void OnPlay(DSkillSceneTackDirectEffect directEffect)
    {
        if (string.IsNullOrEmpty(directEffect.SpineName)) return;
        string name = DSkillSceneSystem.InGameName(directEffect.SpineName);
        SpineEffect = directEffect.SkillSceneSystem.RentSpineSkeletonGraphic(directEffect.TimeLineID, EDAssetBundle.InGameCharacter, name);
        // Hidden until the first emitter's turn comes.
        SpineEffect?.GameObject.SetActive(false);
        // ArriveEffectName is only a switch here: when it is empty, arrival doesn't place the
        // skeleton at EndPosition.
        if (!string.IsNullOrEmpty(directEffect.ArriveEffectName)) ArriveSpineEffect = SpineEffect;
    }

    public override void PlayEmitter(DSkillSceneTackDirectEffect directEffect)
    {
        // DirectEffectName is a switch too: without one the skeleton is neither shown nor moved.
        if (SpineEffect == null || string.IsNullOrEmpty(directEffect.DirectEffectName)) return;
        int order = directEffect.SortingOrder + OverMask;
        Show(SpineEffect, StartPosition, order);
        Jump(SpineEffect.Transform, directEffect, () => Show(ArriveSpineEffect, EndPosition, order));
    }

    private static void Show(DSpineObject? spine, Vector3 position, int order)
    {
        if (spine == null) return;
        spine.GameObject.SetActive(true);
        spine.SetSortingOrder(order);
        spine.Transform.Position = position;
    }

    public override void OnEnd()
    {
        base.OnEnd();
        SpineEffect?.GameObject.SetActive(false);
    }
}
