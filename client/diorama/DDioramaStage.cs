using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A toy's home with what stands in it. Of the homes themselves nothing is drawn yet: the toy stands alone.</summary>
public sealed class DDioramaStage : Component
{
    private const float CharacterScale = 0.22f;

    /// <summary>The home that the toy's row names, and the toy in it.</summary>
    public static DDioramaStage CreateDiorama(int characterId, int dioramaId, int step,
        DCharacterDescriptor characterDescriptor, DDioramaDescriptorManager dioramaDescriptorManager)
    {
        var stage = new GameObject(characterDescriptor.DioramaDataDescriptor.DioramaName).Add<DDioramaStage>();
        var toy = DSpineUtil.CreateSpineObjectBySkeletonAssetRenewal(stage.Transform, EDAssetBundle.CharacterSkeletonData,
            characterDescriptor.ResourceId, characterDescriptor.ResourceId);
        toy.Transform.LocalScale = new Vector3(CharacterScale);
        toy.SetAnimation(characterDescriptor.InGameAni1, loop: true);
        return stage;
    }

    public bool PauseUpdate { get; set; }

    public void SetStep(int step, bool startEnvObjectAnimation, bool activeCollider) { }
    public bool SendTouchEventToCharacter(Vector3 worldPos) => false;
    public void FitInto(Rect frame) => Transform.LocalPosition = new Vector3(frame.Center, 0);

    /// <summary>The home alone; none when there is no plan of it.</summary>
    public static DDioramaStage? CreateDioramaOnly(int dioramaId, int step, DDioramaDescriptorManager dioramaDescriptorManager) => null;

    /// <summary>What a camera sees that shows a home in a texture.</summary>
    public static int GetRenderTexureLayerMask() => (int)Layers.Mask("Default");
}
