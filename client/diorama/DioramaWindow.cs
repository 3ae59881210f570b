using System.Numerics;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>Shows an animated home in a square picture of the interface.</summary>
public static class DioramaWindow
{
    private const float CameraSize = 3;

    /// <summary>
    /// Shows the toy's home at its current step, replacing what the camera showed. Returns null and hides the picture if it can't be
    /// built.
    /// </summary>
    public static DDioramaStage? Show(RawImage picture, SnapShotController camera, Character character, int largestSize, bool withCharacter)
    {
        camera.Initialize(true, CameraSize, 0);
        camera.Clear();
        DUIUtil.CreateDioramaTexture(camera, character, new Vector2(TextureSize(picture, largestSize)), Vector3.Zero, withCharacter);
        return Frame(picture, camera);
    }

    /// <summary>The same for a home that is built already.</summary>
    public static void Show(RawImage picture, SnapShotController camera, DDioramaStage? stage, int largestSize)
    {
        camera.Initialize(true, CameraSize, 0);
        int size = TextureSize(picture, largestSize);
        camera.ChangeTextureSize(size, size);
        if (stage != null)
            camera.RenderTarget(stage.GameObject, Vector3.Zero, DDioramaStage.GetRenderTexureLayerMask(), newInstance: false);
        Frame(picture, camera);
    }

    /// <summary>One texel per window pixel: a larger texture would only be scaled down again in every frame.</summary>
    private static int TextureSize(RawImage picture, int largest) =>
        Math.Clamp((int)MathF.Round(((RectTransform)picture.Transform).Width * Screen.Scale), 1, largest);

    private static DDioramaStage? Frame(RawImage picture, SnapShotController camera)
    {
        var stage = camera.TargetObject?.Get<DDioramaStage>();
        stage?.FitInto(camera.Cam!);
        (picture.Texture, picture.Enabled) = (camera.RenderTexture?.Texture, stage != null);
        return stage;
    }
}
