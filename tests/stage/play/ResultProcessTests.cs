/*
 * Checks that the steps after a stage run in the order of their keys, one after another as each
 * calls UpdateProcess.
 */
using static Vorna.DInGameResultProcess.ENUM_Process_Step;

namespace Vorna.Tests;

[Collection("engine")]
public sealed class ResultProcessTests
{
    [Fact]
    public void Steps_run_by_their_keys_and_not_those_of_a_run_that_was_left()
    {
        // The instance is shared between runs, so Initialize has to drop the step left open;
        // otherwise it would be recorded twice.
        var process = DInGameResultProcess.Instance;
        var recorded = new List<string>();
        process.Initialize();
        process.AddProcess(CHARACTER_EXP, () => recorded.Add("left open"));
        process.StartProcess(null);

        process.Initialize();
        process.AddProcess(USER_LEVELUP, () => recorded.Add("level"));   // never closed, so the scene doesn't change
        process.AddProcess(RESULT, () => { recorded.Add("score"); process.UpdateProcess(); });
        process.AddProcess(FINISHED_EVENT, () => { recorded.Add("event"); process.UpdateProcess(); });
        process.StartProcess(null);
        Assert.Equal(["left open", "event", "score", "level"], recorded);
    }
}
