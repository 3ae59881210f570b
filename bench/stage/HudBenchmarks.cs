/*
 * Runs a whole stage with its interface and measures its frames in fever and its garbage both in
 * fever and at rest. Play loads the stage and waits until it has begun; for a busy stage it also
 * starts KeepBusy, which sets off scores, texts and effects over and over. Play only advances the
 * loop, so its caller must have opened it, as Garbage does.
 */
using Vorna.Engine;

namespace Vorna.Bench;

/// <summary>A whole stage with its interface, at its busiest and at rest.</summary>
static class HudBenchmarks
{
    public static readonly Benchmark[] All =
    [
        new("a stage in fever with a big match and combos, a frame", 4, "ms", () => DrawingBenchmarks.InWindow(() => Play(isBusy: true))),
        new("garbage of a quiet stage, a frame", 4096, "B", () => Garbage(isBusy: false)),
        new("garbage of a stage in fever, a frame", 4096, "B", () => Garbage(isBusy: true))
    ];

    private static double Garbage(bool isBusy)
    {
        Loop.Open();
        Chance.Seed(1);
        Play(isBusy);
        // These 600 frames come on top of the 150 in Play, so that allocations from loading and
        // the first effects stay out of the measurement.
        Loop.Advance(600);
        double garbage = Benchmark.Garbage(() => Loop.Step(), 1200);
        Loop.Close();
        return garbage;
    }

    private static void Play(bool isBusy)
    {
        // The callback sets this from within a later frame, so Play has to keep advancing the loop
        // until the stage exists.
        bool isBegun = false;
        LocalGameScene.Load(stage =>
        {
            isBegun = true;
            // Without its action the stage's time condition can't interrupt the measured frames.
            stage.EndConditionTimeAction = null;
            if (isBusy) stage.StartRoutine(KeepBusy(stage));
        });
        while (!isBegun) Loop.Advance(1);
        Loop.Advance(150);
    }

    /// <summary>
    /// Has no end of its own: it repeats every half second for as long as the stage's routines run.
    /// </summary>
    private static IEnumerator<Wait> KeepBusy(DInGameController stage)
    {
        while (stage.LockUserInput) yield return Wait.Frame;
        var ui = stage.InGameUI!;
        while (true)
        {
            stage.FactorManager.ConditionSystem.Increase(1);
            // The gauge is filled only when fever has run out, so a running fever isn't started
            // again; a gap lasts until the next round at most.
            if (!stage.FactorManager.IsFever())
            {
                stage.FactorManager.FeverSystem.FillFeverGauge();
                stage.FactorManager.FeverSystem.CheckFeverState();
            }
            // The score, text and effect are placed at the toy, so a round without one brings only
            // the combo and the points.
            if (stage.BoardManager.CurrentDusty is { } toyMachine)
            {
                ui.InvokeDustyScoreUI(25600, 12, toyMachine.Transform);
                ui.InvokeDustyBigMatchText(12, toyMachine.Transform);
                DEffectSystem.Instance.PlayEffect(EDAssetBundle.InGameCommonEffect,
                    DEffectSymbolsInGameCommon.BlockFeverMatching, toyMachine.Transform.Position, false, null, 50);
            }
            stage.FactorManager.Combo();
            stage.FactorManager.AddToTotalScore(1200);
            yield return Wait.Seconds(0.5f);
        }
    }
}
