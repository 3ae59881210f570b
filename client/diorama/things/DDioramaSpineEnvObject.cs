using System.Globalization;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// A thing with a skeleton. Of an animation NAME it plays the latest variant NAME_s2, NAME_s3 … that its step has reached.
/// </summary>
public sealed partial class DDioramaSpineEnvObject : DDioramaEnvObject
{
    /// <summary>
    /// Slots from this one on are drawn in front of a toy that sits in the object or walks through it, such as a wagon's side.
    /// </summary>
    private const string FrontSlot = "front";
    private const int FrontOrder = 200;
    /// <summary>The touch animation plays on top of the object's other animations.</summary>
    private const int TouchTrack = 1;

    private int _curStep;

    public DSpineObject Model { get; private set; } = null!;
    public SkeletonData SkeletonDataAsset => Model.SkeletonDataAsset!;
    public SkeletonRenderer SkeletonAnimation => Model.SkeletonRenderer!;

    protected override void BindModel()
    {
        Model = GameObject.GetOrAdd<DSpineObject>();
        foreach (var slot in Model.GetSlots()) AttachChildBoundingBox(slot);
    }

    /// <summary>Makes the slot's bounding box touchable, if it shows one.</summary>
    public void AttachChildBoundingBox(Slot slot)
    {
        if (slot.Attachment is not BoundingBoxAttachment box) return;
        var follower = new GameObject("BoundBoxFollower", Transform);
        DSpineUtil.AttachToBone(follower, SkeletonAnimation, slot.Bone, followBoneRot: false, followSkelFlip: true, false);
        var collider = follower.Add<BoxCollider>();
        (collider.Offset, collider.Size) = (box.Bounds.Center, box.Bounds.Size);
    }

    public void AttachCollider()
    {
        if (Interactable) Model.AttachCollider();
    }

    public override void SetStep(int step, bool startAnimation)
    {
        StopRoutines();
        Tint(Model.GetSlots(), Color.White);
        _curStep = step;
        if (startAnimation) GameObject.SetActive(SetAnimation(Data.BaseAnim, true, 0) != null);
        AttachCollider();
    }

    /// <summary>Plays the touch animation that its table row names.</summary>
    public void ReceiveEvent()
    {
        if (SetAnimation(Data.InteractionAnim, false, TouchTrack) is { } entry) entry.Completed += _ => ClearTrack(TouchTrack);
    }

    /// <summary>The 3 of "idle_0_s3"; -1 for a name without a step suffix.</summary>
    public static int ConvertAnimNameToStep(string animName) =>
        animName[(animName.LastIndexOf('_') + 1)..] is ['s', .. var number]
        && int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out int step) ? step : -1;

    public string FindAnimNameByStep(string animName)
    {
        for (int step = _curStep; step >= 1; step--)
            if (Model.HasAnimation($"{animName}_s{step}")) return $"{animName}_s{step}";
        return animName;
    }

    public override void RegistAnimation() => SetAnimation(Data.BaseAnim, true, 0);

    public override TrackEntry? SetAnimation(string animName, bool loop, int trackIndex)
    {
        string name = FindAnimNameByStep(animName);
        return Model.HasAnimation(name) ? Model.SetAnimation(name, loop, trackIndex) : null;
    }

    public override TrackEntry? AddAnimation(string animName, bool loop, int trackIndex, float delay)
    {
        string name = FindAnimNameByStep(animName);
        return Model.HasAnimation(name) ? Model.AddAnimation(name, loop, trackIndex, delay) : null;
    }

    public override void ClearTrack(int trackIndex) => Model.ClearTrack(trackIndex);
    public override void SyncAnimation(float trackTime) => Model.SpineAnimationState!.Current(0)?.Time = trackTime;

    public override void SetSortingOrder(int order)
    {
        Model.SetSortingOrder(order);
        if (Model.Skeleton!.FindSlot(FrontSlot) != null) SkeletonAnimation.Split([FrontSlot], order, FrontOrder);
    }

    public override int GetSortingOrder() => Model.GetSortingOrder();
    public override void SetSortingLayer(string layerName) => Model.SetSortingLayer(layerName);
    public override void SetVertexColor(Color color) => Model.SetVertexColor(color);
    public override void SetFlipX(bool flip) => Model.SetFlipX(flip, false);
    protected override void SetPauseComponent(bool pause) => SkeletonAnimation.Paused = pause;
}
