using Vorna.Engine;

namespace Vorna;

public enum BehaviorFindType { OWNER, BY_TAG }

/// <summary>Finds what tasks act on. Each operation returns null when there is nothing.</summary>
public static class DBehaviorUtil
{
    public static T? ConvertTo<T>(SharedGameObject shared) where T : class => shared.Value.Alive()?.Get<T>();
    public static DSpineObject? ConvertToSpineObject(SharedGameObject shared) => ConvertTo<DSpineObject>(shared);

    /// <summary>The toy itself, or the thing with that tag, if the home has reached its step.</summary>
    public static GameObject? FindSharedGameObject(DDioramaCharacterController owner, BehaviorFindType findType, string findParam) =>
        findType switch
        {
            BehaviorFindType.OWNER => owner.CharacterTransform.GameObject,
            BehaviorFindType.BY_TAG when owner.Stage.FindObjectByTag(findParam) is { } thing && thing.Level <= owner.Stage.CurrentStep =>
                thing.GameObject,
            _ => null,
        };

    public static (SkeletonRenderer Renderer, Bone Bone)? FindBone(SharedGameObject shared, string boneName) =>
        ConvertTo<SkeletonRenderer>(shared) is { } renderer && renderer.Skeleton?.FindBone(boneName) is { } bone ? (renderer, bone) : null;

    // Agreed names that nothing uses at present.
    public static SharedGameObject? ConvertSpineObjectToSharedGameObject(DSpineObject? spine) =>
        spine == null ? null : new() { Value = spine.GameObject };
}
