using System.Numerics;
using Vorna.Engine;

namespace Vorna;

public static class DTransformExtension
{
    public static Canvas? GetParentCanvas(this Transform transform) => transform.GameObject.GetAbove<Canvas>();

    /// <summary>
    /// Flies in an arc to a possibly moving target, with its y axis pointing ahead. The flight is cancelled if the object is
    /// deactivated, as when an effect returns to its pool.
    /// </summary>
    public static Routine TowardMoveCurve(this Transform source, Transform target, float degree, float duration,
        float jumpPower, Action? complete = null) =>
        Routines.Start(Fly(source, target, degree, duration, jumpPower, complete));

    private static IEnumerator<Wait> Fly(Transform source, Transform target, float degree, float duration,
        float jumpPower, Action? complete)
    {
        var start = source.Position with { Z = 0 };
        for (float elapsed = 0; elapsed < duration; elapsed += Clock.Delta)
        {
            if (!source.GameObject.ActiveInHierarchy || target.IsDestroyed) yield break;
            float t = elapsed / duration;
            var way = target.Position - start;
            var next = start + new Vector3(t * way.X, t * way.Y + MathF.Sin(t * MathF.PI) * jumpPower, 0);
            source.LocalRotation = DGameObjectUtil.LookRotation(degree, next - source.Position);
            source.Position = next;
            yield return Wait.Frame;
        }
        if (!source.GameObject.ActiveInHierarchy || target.IsDestroyed) yield break;
        source.Position = target.Position;
        complete?.Invoke();
    }
}
