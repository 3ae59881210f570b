using Vorna.Engine;

namespace Vorna;

public static class DPhysicUtil
{
    /// <summary>The component of the foremost collider of that layer under the pointer.</summary>
    public static T? GetRayCastHitComponent<T>(string layerName) where T : class
    {
        if (Camera.Main is not { } camera) return null;
        var point = camera.ScreenToWorld(Input.Pointer);
        return BoxCollider.At(new(point.X, point.Y), Layers.Mask(layerName)).FirstOrDefault()?.Get<T>();
    }
}
