/*
 * Casts the trick of each toy from 1 to 12 over a full board in fever, and measures the slowest
 * toy's median frame and the assets that first casts read. Frame and Reads both open the loop, let
 * Begin bring a stage into fever and hand Cast the action to run for each frame. Each toy gets a
 * fresh loop and stage, so none profits from what an earlier stage had set up.
 */
using Vorna.Engine;

namespace Vorna.Bench;

/// <summary>The cut-ins of all twelve toys at their strongest, over a full board in a fever.</summary>
static class TrickBenchmarks
{
    private const int Casts = 3;

    private const string FullBoard = """
        b  o  y  g  b  o  y
        y  g  b  o  y  g  b
        o  y  .  b  .  y  o
        b  .  y  g  o  .  g
        y  G  G  .  b  o  y
        o  G  G  y  .  b  g
        g  y  .  b  g  .  o
        """;

    public static readonly Benchmark[] All =
    [
        new("the heaviest trick over a full board in fever, a frame", 4, "ms", () => Enumerable.Range(1, 12).Max(Frame)),
        new("assets read by the first casts of all tricks", 0, "", () => Enumerable.Range(1, 12).Sum(Reads))
    ];

    // The median frame time while the trick plays, measured at its last cast.
    private static double Frame(int toy)
    {
        Loop.Open();
        using var window = Window.Open("Bench", 640, 1136);
        var stage = Begin(toy);
        var costs = new List<double>();
        for (int i = 0; i < Casts; i++)
        {
            // Clearing at each cast leaves only the times of the third, so one-time work in the
            // first two doesn't count.
            costs.Clear();
            Cast(stage, () => costs.Add(Benchmark.Time(StepAndDraw)));
        }
        Loop.Close();
        return Benchmark.Median(costs);

        void StepAndDraw()
        {
            Loop.Step();
            window.Present();
            Window.Finish();
        }
    }

    private static double Reads(int toy)
    {
        Loop.Open();
        var stage = Begin(toy);
        // Cast reads the same board again, but what its blocks load has then been read before the
        // count begins.
        BoardText.Read(stage.BoardManager, FullBoard);
        // The counter only runs on, so the difference counts: 340 before and 342 after are 2
        // reads.
        int before = Bundle.Reads;
        Cast(stage, () => Loop.Step());
        int reads = Bundle.Reads - before;
        Loop.Close();
        return reads;
    }

    private static DInGameController Begin(int toy)
    {
        Chance.Seed(1);
        var loading = Routines.Start(ResourceSystem.InitializeCDNDownAfter());   // as at the game's start
        while (!loading.IsDone) Loop.Advance(1);

        DInGameController? stage = null;
        // The stage is there only once the callback has run, and may still lock input then; the
        // loop below waits for both.
        LocalGameScene.Load(begun => stage = begun, toy: toy, strength: 2);
        while (stage is not { LockUserInput: false }) Loop.Advance(1);
        stage.FactorManager.FeverSystem.PlayFeverTime();
        // Lets the start of the fever pass before anything is measured.
        Loop.Advance(120);
        return stage;
    }

    private static void Cast(DInGameController stage, Action frame)
    {
        // The previous trick may have changed the board, so each cast starts from the same one.
        BoardText.Read(stage.BoardManager, FullBoard);
        stage.InGameUI!.SkillButton.OnClick();
        // The frame runs before the first check, so a cast gives at least one measurement and the
        // median has a value.
        do frame();
        while (stage.SkillSystem.IsWaiting || !stage.IsEnableTouch());
    }
}
