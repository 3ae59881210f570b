using System.Numerics;
using Vorna.Engine;

namespace Vorna;

public static class DGameObjectUtil
{
    public static void SetLayerRecursively(GameObject? target, int layer)
    {
        if (target == null) return;
        target.Layer = layer;
        foreach (var child in target.Transform.Children) SetLayerRecursively(child.GameObject, layer);
    }

    /// <summary>Copies the position and size of a template to its instance.</summary>
    public static void FixInstantiated(GameObject source, GameObject instance)
    {
        var (from, to) = ((RectTransform)source.Transform, (RectTransform)instance.Transform);
        (to.LocalPosition, to.LocalRotation, to.LocalScale) = (from.LocalPosition, from.LocalRotation, from.LocalScale);
        (to.AnchoredPosition, to.SizeDelta) = (from.AnchoredPosition, from.SizeDelta);
    }

    public static void FixInstantiated(Component source, Component instance) => FixInstantiated(source.GameObject, instance.GameObject);

    /// <summary>The rotation that points the object's y axis in a 2D direction, plus an offset in degrees.</summary>
    public static Quaternion LookRotation(float initDegree, Vector3 direction)
    {
        float angle = direction.X == 0 && direction.Y == 0 ? 0 : MathF.Atan2(-direction.X, direction.Y);
        return Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle + initDegree * MathF.PI / 180);
    }

    // Agreed names that nothing uses at present.
    public static List<GameObject> GetAllChildGameObject(GameObject parent, bool includeInactive) =>
        [.. parent.GetAllBelow<Transform>(includeInactive).Select(transform => transform.GameObject)];

    public static void RemoveComponent<T>(GameObject target, bool immediate = false) where T : Component
    {
        if (immediate) target.Get<T>()?.DestroyNow();
        else target.Get<T>()?.Destroy();
    }
}
