/*
 * Builds a toy's home at its current step and has the caller's snapshot controller render it into
 * a texture of the given size.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

public static partial class DUIUtil
{
    /// <summary>A live picture of a toy's home, or null when there is nothing to show.</summary>
    public static RenderTexture? CreateDioramaTexture(SnapShotController snapShotController, Character character,
        Vector2 resolution, Vector3 offset, bool withCharacter)
    {
        snapShotController.ChangeTextureSize((int)resolution.X, (int)resolution.Y);
        var (diorama, homes) = (character.diorama, GameData.DioramaDescriptorManager);
        var stage = withCharacter
            ? DDioramaStage.CreateDiorama(character.id, diorama.id, diorama.curStep,
                GameData.CharacterDescriptorManager.Get(character.id), homes)
            : DDioramaStage.CreateDioramaOnly(diorama.id, diorama.curStep, homes);
        // A home that can't be built returns null before the controller gets a new target, so an
        // earlier target stays in place. DioramaWindow.Show clears the camera beforehand.
        return stage == null
            ? null
            : snapShotController.RenderTarget(stage.GameObject, offset, DDioramaStage.GetRenderTexureLayerMask(), newInstance: false);
    }
}
