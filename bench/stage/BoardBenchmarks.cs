/*
 * Measures the board's rules and its frames on fixed boards of seven by seven cells. The two rule
 * measurements go through OnBoard, which opens one stage, times a call on it and puts the board
 * back for the next call. The frame measurement builds its stage inside DrawingBenchmarks.InWindow
 * and lets Swiper move the blocks, while the last one counts the garbage of a board that nobody
 * touches.
 */
using Vorna.Engine;

namespace Vorna.Bench;

/// <summary>The cost of the board's rules and of drawing it.</summary>
static class BoardBenchmarks
{
    private const string Full = """
        r y b r y b r
        r y b r y b r
        y r G G b y r
        b r G G g r b
        g y g r b r y
        r b y b g g r
        y g b r y b r
        """;

    private const string Thin = """
        . . . . r . .
        . . . . . . .
        . . G G . y .
        . . G G . . .
        b . . . . . .
        . . . g . . .
        . . r . . . .
        """;

    public static readonly Benchmark[] All =
    [
        new("a swipe of a full board", 0.1, "ms", () => OnBoard(Full, stage => stage.BoardManager.Swipe(Enum_Direction.Left))),
        new("new blocks on a thin board", 0.1, "ms", () => OnBoard(Thin, stage => stage.BoardManager.CreateNextBlock())),
        new("a full board that is swiped, a frame with its picture", 4, "ms", () => DrawingBenchmarks.InWindow(() =>
        {
            new GameObject("Main Camera").Add<Camera>();
            var stage = LocalStage.Open();
            BoardText.Read(stage.BoardManager, Full);
            stage.SetState<DInGameState_Idle>();
            stage.GameObject.Add<Swiper>();
        })),
        new("garbage of a frame in which the board waits", 4096, "B", () =>
        {
            Loop.Open();
            new GameObject("Main Camera").Add<Camera>();
            var stage = LocalStage.Open();
            BoardText.Read(stage.BoardManager, Full);
            // The board is idle before the measurement begins, so the steps count only what
            // waiting allocates.
            stage.SetState<DInGameState_Idle>();
            double garbage = Benchmark.Garbage(() => Loop.Step());
            Loop.Close();
            return garbage;
        })
    ];

    private static double OnBoard(string picture, Action<DInGameController> call)
    {
        Loop.Open();
        // The same seed in each run makes the random choices repeat, so that two runs can be
        // compared.
        Chance.Seed(1);
        var stage = LocalStage.Open();
        stage.BoardManager.IsValidCreateNextBlock = false;
        // A swipe or a new block changes the board. The last argument restores it, as later calls
        // would otherwise measure a different position.
        double cost = Benchmark.Milliseconds(() => call(stage), 400, () =>
        {
            // Merged blocks are removed only after their animation.
            stage.SetState<DInGameState_Reaction>();
            // Eight frames with a step of 0.1 give the animation 0.8 in all before the board is
            // read anew.
            for (int i = 0; i < 8; i++) Loop.Advance(1, 0.1f);
            stage.BoardManager.BlockCoach.ReactionActors.Clear();
            BoardText.Read(stage.BoardManager, picture);
            Loop.Advance(2, 0.1f);
        });
        Loop.Close();
        return cost;
    }

    /// <summary>Swipes back and forth as fast as the board allows.</summary>
    private sealed class Swiper : Component
    {
        protected override void OnFrame()
        {
            // A new swipe begins only when the last touch is gone, so gestures never overlap.
            if (Input.Touches.Count > 0) return;
            Input.Press(new(320, 300));
            // The direction follows the frame number: on an even frame the finger goes from x 320
            // to 420, on an odd one to 220.
            Input.Move(new(320 + (Clock.Frame % 2 == 0 ? 100 : -100), 300));
            Input.Release(new(320, 300));
        }
    }
}
