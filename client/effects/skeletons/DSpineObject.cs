using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>The game's wrapper for a skeleton, used for toys on the board, in their cars, in cut-ins and in dioramas.</summary>
public class DSpineObject : Component, ISpineBoneAttachable
{
    public const string DefaultShader = nameof(SkeletonShader.Fill);

    private Texture? _originalMaterial, _replacementMaterial;
    private Skin? _leftDirectionSkin, _rightDirectionSkin;

    public SkeletonRenderer? SkeletonRenderer { get; private set; }
    public Skeleton? Skeleton { get; private set; }
    public SkeletonStreams? AnimationTrigger { get; private set; }
    public SkeletonPlayer? SpineAnimationState => SkeletonRenderer?.Player;
    public SkeletonData? SkeletonDataAsset => Get<SkeletonRenderer>()?.Data;

    protected override void OnCreated() => SetupSkeleton();

    protected override void OnStarted()
    {
        RegistCustomMaterial();
        OnStart();
    }

    /// <summary>Once, before the first frame.</summary>
    protected virtual void OnStart() { }

    /// <summary>Binds to the renderer's skeleton, facing left. Call it again after the skeleton has been replaced.</summary>
    public void SetupSkeleton()
    {
        SkeletonRenderer = Get<SkeletonRenderer>();
        Skeleton = SkeletonRenderer?.Skeleton;
        (_leftDirectionSkin, _rightDirectionSkin) = (null, null);
        if (Skeleton == null) return;
        foreach (var skin in Skeleton.Data.Skins)
        {
            if (skin.Name.EndsWith('L')) _leftDirectionSkin = skin;
            else if (skin.Name.EndsWith('R')) _rightDirectionSkin = skin;
        }
        if (_leftDirectionSkin != null) Skeleton.Skin = _leftDirectionSkin;
        AnimationTrigger = new SkeletonStreams(SpineAnimationState!);
    }

    /// <summary>From its first frame on, the skeleton is drawn with the second texture in place of the first.</summary>
    public void SetReplacementMaterial(Texture? original, Texture? replacement) =>
        (_originalMaterial, _replacementMaterial) = (original, replacement);

    public void RegistCustomMaterial()
    {
        if (_originalMaterial == null || _replacementMaterial == null) return;
        SkeletonRenderer?.TextureOverrides[_originalMaterial] = _replacementMaterial;
    }

    /// <param name="shaderName">One of <see cref="SkeletonShader"/>, or null for the default.</param>
    public void ApplyShader(string? shaderName) => SkeletonRenderer?.Shader = Enum.Parse<SkeletonShader>(shaderName ?? DefaultShader);

    public virtual TrackEntry? SetAnimation(string animationName, bool loop, int trackIndex = 0) =>
        SpineAnimationState?.Set(trackIndex, animationName, loop);
    public virtual TrackEntry? AddAnimation(string animationName, bool loop, int trackIndex = 0, float delay = 0) =>
        SpineAnimationState?.Add(trackIndex, animationName, loop, delay);
    public void ClearTrack(int trackIndex) => SpineAnimationState?.Clear(trackIndex);

    public bool HasAnimation(string? animationName) =>
        !string.IsNullOrEmpty(animationName) && Skeleton?.Data.FindAnimation(animationName) != null;
    public float GetAnimationLength(string animationName) => Skeleton?.Data.FindAnimation(animationName)?.Length ?? 0;

    public Bone? FindBone(string boneName) => Skeleton?.FindBone(boneName);
    public Skin? FindSkin(string skinName) => Skeleton?.Data.FindSkin(skinName);
    public IReadOnlyList<Slot> GetSlots() => Skeleton?.Slots ?? [];
    public void SetToSetupPose() => Skeleton?.SetToSetupPose();

    public virtual void SetSortingOrder(int order)
    {
        if (SkeletonRenderer != null) SkeletonRenderer.Order = order;
    }

    public int GetSortingOrder() => SkeletonRenderer?.Order ?? 0;

    public void SetSortingLayer(string layerName)
    {
        if (SkeletonRenderer != null) SkeletonRenderer.SortingLayer = layerName;
    }

    /// <summary>Starts following a bone of another skeleton immediately.</summary>
    public virtual BoneFollower AttachToBone(SkeletonRenderer renderer, Bone bone, bool followBoneRotation = true,
        bool followSkeletonFlip = true, bool followLocalScale = false) =>
        DSpineUtil.AttachToBone(GameObject, renderer, bone, followBoneRotation, followSkeletonFlip, followLocalScale);

    public void DetachFromBone()
    {
        if (Get<BoneFollower>() is not { } follower) return;
        follower.Enabled = false;
        Transform.LocalRotation = Quaternion.Identity;
    }

    public Color GetColor() => Skeleton?.Color ?? Color.White;

    /// <summary>Multiplies everything, whatever the animations do.</summary>
    public void SetVertexColor(Color color)
    {
        if (SkeletonRenderer != null) SkeletonRenderer.Color = color;
    }

    public void ChangeSlotColor(string slotName, Color color)
    {
        if (Skeleton?.FindSlot(slotName) is { } slot) slot.Color = color;
    }

    /// <summary>Flips it, using the skin for that side if there is one.</summary>
    public void SetFlipX(bool flip, bool applyOnlySkin)
    {
        if (Skeleton == null) return;
        if ((flip ? _rightDirectionSkin : _leftDirectionSkin) is { } skin) Skeleton.Skin = skin;
        if (!applyOnlySkin) Skeleton.FlipX = flip;
    }

    /// <summary>Gives a slot another sprite in the shape of the source slot's attachment. Without a sprite the slot is cleared.</summary>
    public void ReplaceAttachment(string sourceSlotName, string targetSlotName, Sprite? region)
    {
        if (Skeleton?.FindSlot(targetSlotName) is not { } target) return;
        target.Attachment = region != null && Skeleton.FindSlot(sourceSlotName)?.Attachment is PictureAttachment source
            ? source.With(region, Skeleton.Data.Unit)
            : null;
    }

    /// <summary>Fits a collider to the current pose.</summary>
    public void AttachCollider()
    {
        if (SkeletonRenderer == null) return;
        var collider = GameObject.GetOrAdd<BoxCollider>();
        var bounds = SkeletonRenderer.LocalBounds;
        (collider.Size, collider.Offset) = (bounds.Size, bounds.Center);
    }

    /// <summary>Tweens the colour of the whole skeleton. An earlier tween is stopped without completing.</summary>
    public void SetColorTween(float duration, Color startColor, Color endColor, Action? onComplete)
    {
        foreach (var slot in GetSlots()) slot.IgnoresColorKeys = true;
        if (!GameObject.ActiveInHierarchy) return;
        StopRoutines();
        StartRoutine(ChangeColor(duration, startColor, endColor, onComplete));
    }

    private IEnumerator<Wait> ChangeColor(float duration, Color startColor, Color endColor, Action? onComplete)
    {
        for (float time = 0; time < duration;)
        {
            time += Clock.Delta;
            if (Skeleton != null) Skeleton.Color = Color.Lerp(startColor, endColor, Math.Min(time / duration, 1));
            yield return Wait.Frame;
        }
        onComplete?.Invoke();
    }

    // Agreed names that nothing uses at present.
    public void PlayAnimation(string animationName, bool loop)
    {
        if (SkeletonRenderer == null) return;
        SkeletonRenderer.Loop = loop;
        SkeletonRenderer.Animation = animationName;
    }

    public void SetSkin(string skinName)
    {
        if (FindSkin(skinName) is { } skin) Skeleton!.Skin = skin;
    }

    /// <summary>Colours each slot; animations that change colours write over it.</summary>
    public void SetColor(Color color, bool applyAlpha)
    {
        foreach (var slot in GetSlots()) slot.Color = applyAlpha ? color : color.WithAlpha(slot.Color.A);
    }

    /// <summary>Flashes briefly.</summary>
    public IEnumerator<Wait> DoFlash()
    {
        const float Half = 0.2f, Light = 0.3f;
        if (SkeletonRenderer == null) yield break;
        yield return Wait.For(Tweens.Number(0, Light, Half, Shine).OwnedBy(this));
        yield return Wait.For(Tweens.Number(Light, 0, Half, Shine).OwnedBy(this));

        void Shine(float light) => SkeletonRenderer.Light = new Color(light, light, light);
    }
}

/// <summary>The land that a diorama stands on.</summary>
public sealed class DDioramaSpineObject : DSpineObject;
