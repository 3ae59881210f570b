using Vorna.Engine;

namespace Vorna;

/// <summary>What can hang on a bone of somebody else's skeleton.</summary>
public interface ISpineBoneAttachable
{
    void SetSortingOrder(int order);
    BoneFollower AttachToBone(SkeletonRenderer renderer, Bone bone, bool followBoneRot, bool followSkelFlip, bool followLocalScale);
}
