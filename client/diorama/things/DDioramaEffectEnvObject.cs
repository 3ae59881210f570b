/*
 * Drives an effect emitter as an object of a home: sorting, flip and scale pass straight to the
 * emitter that BindModel stores, so binding must come first. SetStep decides whether the effect
 * waits, by subscribing to the skeleton that its bone follower targets, and Show then restarts it
 * at each matching event.
 */
using R3;

namespace Vorna;

/// <summary>An effect in a home. On a bone of a skeleton with "fx" events it waits for its event; elsewhere it always shows.</summary>
public sealed class DDioramaEffectEnvObject : DDioramaEnvObject
{
    public const string BASE_FX_TriggerName = "fx";

    private DEffectEmitter _model = null!;
    private IDisposable? _disposer;

    protected override void BindModel() => _model = Get<DEffectEmitter>()!;

    public override void SetSortingOrder(int order) => _model.SetSortingOrder(order);
    public override int GetSortingOrder() => _model.SortingOrder;
    public override void SetSortingLayer(string layerName) => _model.SetSortingLayer(layerName);
    public override void SetFlipX(bool flip) => _model.SetFlipX(flip);
    public override void SetScale(float scale) => _model.SetScale(scale);

    public override void SetStep(int step, bool startAnimation)
    {
        // Dropping the earlier subscription first keeps repeated steps from stacking up handlers,
        // which would restart the effect several times per event.
        OnDesctory();
        if (!startAnimation || TargetBone == null || BoneFollower?.Target?.Get<DSpineObject>() is not { Skeleton: { } } followed)
            return;
        // With an ExtraIndex of 2 this is "fx_2", and the event's name must match it exactly.
        string trigger = $"{BASE_FX_TriggerName}_{ExtraIndex}";
        _disposer = followed.AnimationTrigger!.OnEvent.Where(fired => fired.Event.Name == trigger).Subscribe(_ => Show());
        bool hasTriggerEvent = followed.Skeleton.Data.Animations.SelectMany(animation => animation.Events)
            .Any(declared => declared.Name.StartsWith(BASE_FX_TriggerName, StringComparison.Ordinal));
        // A declared event that begins with "fx" is enough to hide it, whatever its number.
        if (hasTriggerEvent) GameObject.SetActive(false);
    }

    /// <summary>Ends the subscription to its event.</summary>
    public void OnDesctory()
    {
        _disposer?.Dispose();
        _disposer = null;
    }

    protected override void OnDestroyed() => OnDesctory();

    private void Show()
    {
        GameObject.SetActive(true);
        _model.Reset();
    }
}
