/*
 * Shows effects on the toy or on a bone of another object. DAActiveEffect only switches an effect
 * on or off by name. DAPlayEffectEmitter rents an emitter, holds it in _effect while it plays, and
 * gives it back through ReturnEffect when it ends, when its time is up, when the task starts again
 * or when the tree completes.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Attaches an effect to the toy, or removes it.</summary>
public sealed class DAActiveEffect : DioramaTask
{
    public bool IsActive;
    public string EffectName = "", BoneName = "";

    protected override bool Begin()
    {
        if (IsActive) Owner.AttachEffect(EffectName, Owner.Model.FindBone(BoneName));
        else Owner.DetachEffect(EffectName);
        return true;
    }
}

/// <summary>Plays an effect once on a bone, and waits for its end.</summary>
public sealed class DAPlayEffectEmitter : DioramaTask
{
    [Wired] private SharedGameObject _target = new();
    public string EmitterName = "", BoneName = "";
    public int AddtionalOrder = 100;
    /// <summary>Ends it after this many seconds; 0 lets it play out.</summary>
    public float Duration;
    public bool SyncDirection;

    private SkeletonRenderer _carrier = null!;
    private HeldEffect _effect;
    private float _elapsed;

    protected override bool Begin()
    {
        // An aborted run may still hold its emitter, which would be lost once the field is
        // overwritten.
        ReturnEffect();
        // The bone is checked first, so nothing is rented when there is nowhere to put it.
        if (DBehaviorUtil.FindBone(_target, BoneName) is not var (carrier, bone) || Owner.RentEffect(EmitterName) is not { } emitter)
            return false;
        (_carrier, _effect, _elapsed) = (carrier, new(emitter), 0);
        emitter.Transform.SetParent(Owner.Transform, keepWorld: false);   // so that it scales with the home
        DSpineUtil.AttachToBone(emitter.GameObject, carrier, bone, false, false, false);
        if (SyncDirection) emitter.SetFlipX(carrier.Skeleton!.FlipX);
        // The callback returns whatever _effect holds, so the field has to be set before this
        // call.
        emitter.PlayEffectEmitter(loop: false, ReturnEffect);
        // Sets the drawing order now rather than at the next late update.
        OnLateUpdate();
        return true;
    }

    protected override bool IsDone()
    {
        _elapsed += Clock.Delta;
        if (Duration > 0 && _elapsed >= Duration) ReturnEffect();
        return !_effect.IsHeld;
    }

    protected override void OnLateUpdate() => _effect.Emitter?.SetSortingOrder(_carrier.Order + AddtionalOrder);
    protected override void OnTreeComplete() => ReturnEffect();

    private void ReturnEffect()
    {
        // Stops the emitter from following the bone after it has been given back.
        _effect.Emitter?.Get<BoneFollower>()?.Enabled = false;
        _effect.Return();
    }
}
