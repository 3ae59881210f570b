using Vorna.Engine;
using Vorna.Gallery;

namespace Vorna.Bench;

/// <summary>Measures every page of the gallery, so new screens and popups are covered automatically.</summary>
static class ScreenBenchmarks
{
    private const int FramesPerSecond = 60, Seconds = 6;

    public static readonly Benchmark[] All =
    [
        new("the heaviest second of any screen, a frame with its picture", 4, "ms", () =>
        {
            // These two are no screens of the game: the gallery's own menu, and twelve live homes at once.
            var screens = Pages.All.Where(page => page is not (MenuPage or HomesPage));
            var costs = screens.Select(page => (Milliseconds: HeaviestSecond(page), page.Name)).OrderDescending().ToList();
            Console.WriteLine("  " + string.Join(", ", costs.Take(8).Select(cost => $"{cost.Name} {cost.Milliseconds:0.0}")));
            return costs[0].Milliseconds;
        }),
    ];

    private static double HeaviestSecond(Page page)
    {
        SdkLibraries.Choose();
        return DrawingBenchmarks.InWindow(() => Pages.Open(page.Name), warmUp: 30,
            frame => Enumerable.Range(0, Seconds).Max(_ => MedianOfASecond(frame)));
    }

    private static double MedianOfASecond(Action frame) =>
        Benchmark.Median([.. Enumerable.Range(0, FramesPerSecond).Select(_ => Benchmark.Time(frame))]);
}
