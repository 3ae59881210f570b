using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>In the editor and the runner a home is not scaled or moved; the camera is fitted to it.</summary>
public static class StageCamera
{
    // For a home on the largest land, between the panels.
    private const float Size = 5.2f, Height = 2.7f;

    public static void LookAt(this Camera camera, DDioramaStage stage)
    {
        camera.Size = Size * stage.AppliedLandScale;
        camera.Transform.LocalPosition = new Vector3(0, Height * stage.AppliedLandScale, 0);
    }
}
