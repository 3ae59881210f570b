using Vorna.Engine;

namespace Vorna;

/// <summary>An object that can be attached to a bone of another skeleton.</summary>
public interface ISpineBoneAttachable
{
    void SetSortingOrder(int order);
    BoneFollower AttachToBone(SkeletonRenderer renderer, Bone bone, bool followBoneRot, bool followSkelFlip, bool followLocalScale);
}
