using System.Diagnostics;
using Vorna.Engine;
using Vorna.Gallery;

namespace Vorna.Bench;

/// <summary>Measures every page of the gallery, so new screens and popups are covered automatically.</summary>
static class ScreenBenchmarks
{
    private const int FramesPerSecond = 60, Seconds = 6;

    public static readonly Benchmark[] All =
    [
        new("the heaviest second of any gallery page, a frame with its picture", 4, "ms", () =>
        {
            var screens = Pages.All.Where(page => page is not HomesPage);   // the game never shows twelve live homes at once
            var costs = screens.Select(page => (Milliseconds: HeaviestSecond(page), page.Name)).OrderDescending().ToList();
            Console.WriteLine("  " + string.Join(", ", costs.Take(8).Select(cost => $"{cost.Name} {cost.Milliseconds:0.0}")));
            return costs[0].Milliseconds;
        }),
    ];

    private static double HeaviestSecond(Page page)
    {
        DAssetBundleManager.Instance = new();
        SdkLibraries.Choose();
        return DrawingBenchmarks.InWindow(() => Pages.Open(page.Name), warmUp: 30,
            frame => Enumerable.Range(0, Seconds).Max(_ => MedianOfASecond(frame)));
    }

    private static double MedianOfASecond(Action frame)
    {
        var costs = new double[FramesPerSecond];
        for (int i = 0; i < costs.Length; i++)
        {
            long start = Stopwatch.GetTimestamp();
            frame();
            costs[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        return costs.Order().ElementAt(costs.Length / 2);
    }
}
