using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Makes and sets up objects with skeletons.</summary>
public static class DSpineUtil
{
    public const string SkeletonSuffixName = "_SkeletonData";

    public static SkeletonData? GetSkeletonDataAssetReNewal(EDAssetBundle kind, string assetName, string bundleName)
    {
        if (!assetName.EndsWith(SkeletonSuffixName, StringComparison.Ordinal)) assetName += SkeletonSuffixName;
        return ResourceSystem.GetSkeletonAssetResource(kind, assetName, bundleName);
    }

    /// <summary>Each character's skeleton is in its own bundle.</summary>
    public static SkeletonData? GetCharacterSkeletonDataAsset(string resourceID) =>
        GetSkeletonDataAssetReNewal(EDAssetBundle.CharacterSkeletonData, resourceID, resourceID);

    public static DSpineObject CreateSpineObjectBySkeletonAsset(Transform? parent, SkeletonData? data, string assetName)
    {
        var made = new GameObject(assetName, parent);
        made.Add<SkeletonRenderer>().Data = data;
        return made.Add<DSpineObject>();
    }

    /// <summary>A skeleton in the interface, cheering and facing right.</summary>
    public static SkeletonGraphic CreateSkeletonGraphic(Transform parent, EDAssetBundle kind, string assetName, string bundleName)
    {
        var graphic = new GameObject(assetName, parent, new RectTransform()).Add<SkeletonGraphic>();
        graphic.Data = GetSkeletonDataAssetReNewal(kind, assetName, bundleName);
        (graphic.Animation, graphic.Loop) = ("emo_0", true);
        SetFlip(graphic, Enum_Direction.Right);
        (graphic.Transform.LocalPosition, graphic.Transform.LocalRotation, graphic.Transform.LocalScale) =
            (Vector3.Zero, Quaternion.Identity, Vector3.One);
        return graphic;
    }

    /// <summary>Uses the skin for the direction if there is one, and mirrors it to face right.</summary>
    public static void SetFlip(SkeletonGraphic graphic, Enum_Direction direction)
    {
        string suffix = direction == Enum_Direction.Left ? "L" : "R";
        if (graphic.Data?.Skins.FirstOrDefault(skin => skin.Name.EndsWith(suffix, StringComparison.Ordinal)) is { } skin)
            graphic.Skin = skin.Name;
        var scale = graphic.Transform.LocalScale;
        graphic.Transform.LocalScale = scale with { X = direction == Enum_Direction.Right ? -Math.Abs(scale.X) : Math.Abs(scale.X) };
    }

    /// <summary>Makes the object follow a bone immediately, keeping its own scale.</summary>
    public static BoneFollower AttachToBone(GameObject target, SkeletonRenderer renderer, Bone bone,
        bool followBoneRot, bool followSkelFlip, bool followLocalScale)
    {
        var scale = target.Transform.LocalScale;
        var follower = target.GetOrAdd<BoneFollower>();
        follower.Enabled = true;
        (follower.Target, follower.BoneName) = (renderer, bone.Data.Name);
        (follower.FollowRotation, follower.FollowFlip, follower.FollowScale) = (followBoneRot, followSkelFlip, followLocalScale);
        (target.Transform.LocalPosition, target.Transform.LocalScale) = (Vector3.Zero, scale);
        follower.Apply();
        return follower;
    }

    // Agreed names that nothing uses at present.
    public static DSpineObject CreateSpineObjectBySkeletonAssetRenewal(Transform? parent, EDAssetBundle kind,
        string assetName, string bundleName) =>
        CreateSpineObjectBySkeletonAsset(parent, GetSkeletonDataAssetReNewal(kind, assetName, bundleName), assetName);

    /// <summary>The atlas page on which the attachment's picture lies, if it has one.</summary>
    public static Texture? GetMaterial(Attachment attachment) => (attachment as PictureAttachment)?.Sprite?.Texture;

    /// <summary>Draws the skeleton in parts that begin at these slots, so that other objects can be drawn between them.</summary>
    public static void Separate(SkeletonRenderer renderer, List<string> slotNames) => renderer.Split(slotNames);
}
