/*
 * Measures what the toys' homes cost when paused, built, drawn as thumbnails and shown full
 * screen. Rows that need no picture run through WithTables, which opens just the loop and the
 * local tables; the others use DrawingBenchmarks.InWindow and apply the tables in their opener.
 * The tables must come first either way, because Toys and Build read their descriptors from the
 * game data.
 */
using System.Diagnostics;
using Vorna.Engine;

namespace Vorna.Bench;

/// <summary>The toys' homes at their last step. <see cref="LobbyScreenBenchmarks"/> measures the lobby with four of them.</summary>
static class HomeBenchmarks
{
    public static readonly Benchmark[] All =
    [
        new("a paused home out of sight, a frame", 0.05, "ms", () => WithTables(PausedHome)),
        new("build a home with its toy, the slowest of the twelve", 10, "ms", () => WithTables(() => Toys.Max(BuildingTime))),
        new("thumbnails of twelve homes", 100, "ms", () => DrawingBenchmarks.InWindow(LocalTables.Apply, 1, _ => Thumbnails())),
        new("a home over the whole screen, a frame with its picture", 4, "ms", () => DrawingBenchmarks.InWindow(OpenPreview, warmUp: 300)),
    ];

    private static IEnumerable<DCharacterDescriptor> Toys => GameData.CharacterDescriptorManager.Values();

    private static DDioramaStage Build(DCharacterDescriptor toy) =>
        DDioramaStage.CreateDiorama(toy.Id, toy.DioramaId, toy.DioramaDataDescriptor.MaxLevel, toy, GameData.DioramaDescriptorManager)!;

    private static double WithTables(Func<double> measure)
    {
        Loop.Open();
        LocalTables.Apply();
        double cost = measure();
        Loop.Close();
        return cost;
    }

    /// <summary>
    /// Removing the home is part of the time, and keeps homes from piling up over the 30 warm-up
    /// and 20 timed builds.
    /// </summary>
    private static double BuildingTime(DCharacterDescriptor toy) => Benchmark.Milliseconds(() => Build(toy).GameObject.DestroyNow(), 20);

    private static double PausedHome()
    {
        new GameObject("Main Camera").Add<Camera>();
        // The cost of an empty step is taken first and subtracted below. If a step takes 0.2 ms
        // without homes and 0.8 ms with twelve, one home costs 0.6 / 12 = 0.05 ms.
        double without = Benchmark.Milliseconds(() => Loop.Step(), 2000);
        foreach (var home in Toys.Select(Build))
        {
            // Far to the side of the camera, so the homes are out of sight.
            home.FitInto(new Rect(100, 0, 6, 6));
            home.PauseUpdate = true;
        }
        return (Benchmark.Milliseconds(() => Loop.Step(), 2000) - without) / Toys.Count();
    }

    /// <summary>Measured with the bundles already loaded. The time including loading is printed as well.</summary>
    private static double Thumbnails()
    {
        Console.WriteLine($"  with reading their bundles: {AllAt(step: 4):0} ms");
        // The first pass has loaded the bundles. This one asks for another step, so that a
        // thumbnail kept from step 4 can't answer for it.
        return AllAt(step: 5);

        static double AllAt(int step)
        {
            long start = Stopwatch.GetTimestamp();
            foreach (var toy in Toys) DDioramaThumbnailManager.SpriteOf(toy.DioramaId, step);
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }

    private static void OpenPreview()
    {
        LocalTables.Apply();
        PopupManager.SetMainCamera(new GameObject("Main Camera").Add<Camera>());
        var toy = MadeUp.Builder(5, 5);
        DDioramaPreviewPopup.Address.Open()!.SetupPreview(toy, DioramaPreviewPopupType.OK);
    }
}
