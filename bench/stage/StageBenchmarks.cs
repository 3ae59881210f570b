using Vorna.Engine;

namespace Vorna.Bench;

/// <summary>What a stage computes between two frames.</summary>
static class StageBenchmarks
{
    // Full, so that each of the four swipes has all blocks to try; few can move.
    private const string FullBoard =
        "r b g y r b g\n" +
        "b g y r b g y\n" +
        "g y R R g y r\n" +
        "y r R R y r b\n" +
        "r b g y r b g\n" +
        "b g y r b g y\n" +
        "g y r b g y r\n";

    public static readonly Benchmark[] All =
    [
        new("find the best swipe on a full board", 1, "ms", () => Benchmark.Milliseconds(FindSwipe()))
    ];

    private static Action FindSwipe()
    {
        var stage = Open();
        return () => stage.InGameGuideSystem.FindSwipe(stage.BoardManager);
    }

    private static DInGameController Open()
    {
        Loop.Open();
        new GameObject("Main Camera").Add<Camera>();
        var stage = LocalStage.Open();
        BoardText.Read(stage.BoardManager, FullBoard);
        Loop.Advance(5);
        return stage;
    }
}
