using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>How the lobby's homes and banners slide.</summary>
internal static class PageMotion
{
    /// <summary>The first step is scaled by the frame time; each later one is <paramref name="speed"/> units.</summary>
    public static IEnumerator<Wait> Approach(Transform page, Vector2 target, float speed, Action? onComplete)
    {
        var goal = new Vector3(target, 0);
        for (float step = speed * Clock.Delta; ; step = speed)
        {
            var way = goal - page.LocalPosition;
            if (step >= 2 * way.Length()) break;
            page.LocalPosition += Vector3.Normalize(way) * step;
            yield return Wait.Frame;
        }
        page.LocalPosition = goal;
        onComplete?.Invoke();
    }

    public static Vector2 Shifted(Transform page, float distance) => new(page.LocalPosition.X + distance, page.LocalPosition.Y);

    /// <summary>The page nearest to the middle; the earlier one in a tie.</summary>
    public static T? Middle<T>(List<T> pages) where T : Component => pages.MinBy(page => Math.Abs(page.Transform.LocalPosition.X));

    /// <summary>Whether a page lies more than <paramref name="distance"/> to this side of the middle page.</summary>
    public static bool HasPageBeyond<T>(List<T> pages, bool isRight, float distance, float gap) where T : Component
    {
        float reach = pages.Max(page => Towards(isRight, page)) - Towards(isRight, Middle(pages)!);
        return reach > distance + gap / 2;   // half a gap of tolerance for rounding
    }

    /// <summary>Moves the outermost page of the other side to the end of this side.</summary>
    public static void WrapAround<T>(List<T> pages, bool isRight, float gap) where T : Component
    {
        var end = pages.MaxBy(page => Towards(isRight, page))!;
        var moved = pages.MinBy(page => Towards(isRight, page))!;
        moved.Transform.LocalPosition = end.Transform.LocalPosition + new Vector3(isRight ? gap : -gap, 0, 0);
    }

    private static float Towards(bool isRight, Component page) => page.Transform.LocalPosition.X * (isRight ? 1 : -1);
}
