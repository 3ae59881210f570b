using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>How the lobby's homes and banners slide.</summary>
internal static class PageMotion
{
    /// <summary>A gentle first step, then <paramref name="speed"/> units a frame until a step would come no closer.</summary>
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

    /// <summary>Of two that are equally near to the middle, the earlier one.</summary>
    public static T? Middle<T>(List<T> pages) where T : Component => pages.MinBy(page => Math.Abs(page.Transform.LocalPosition.X));

    /// <summary>
    /// Sees to it that a page waits more than <paramref name="beyond"/> from the middle one, on the side from which pages come
    /// for a move in this direction. If none does, the last page of the other side is brought around.
    /// </summary>
    public static void Wrap<T>(List<T> pages, int direction, float beyond, float gap) where T : Component
    {
        float Ahead(T page) => -direction * page.Transform.LocalPosition.X;
        var (first, last) = (pages.MaxBy(Ahead)!, pages.MinBy(Ahead)!);
        if (Ahead(first) - Ahead(Middle(pages)!) > beyond + gap / 2) return;   // half a gap forgives all rounding
        last.Transform.LocalPosition = first.Transform.LocalPosition - new Vector3(direction * gap, 0, 0);
    }
}
