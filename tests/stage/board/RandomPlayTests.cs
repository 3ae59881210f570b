/*
 * Plays many random swipes on a freshly initialised board, patiently or impatiently, and checks
 * that enough of them were made.
 */
using System.Globalization;
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>Longer, or from another seed, on request: <c>SWIPES=100000 SEED=7 ./test RandomPlayTests</c></summary>
public sealed class RandomPlayTests : BoardTest
{
    /// <summary>
    /// Gives the fallback if the variable is not set; text that is not a whole number throws.
    /// </summary>
    public static int Setting(string variable, int fallback) =>
        Environment.GetEnvironmentVariable(variable) is { } text ? int.Parse(text, CultureInfo.InvariantCulture) : fallback;

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void The_board_stays_whole_whatever_the_swipes(int seed, bool isImpatient)
    {
        int swipes = Setting("SWIPES", 2000);
        // SEED=7 gives the seeds 701, 702 and 703, so the cases stay distinct. Seeding precedes
        // the Init state so that its random choices can be repeated too.
        Chance.Seed(Setting("SEED", 0) * 100 + seed);
        Controller.SetState<DInGameState_Init>();
        Controller.FactorManager.ConditionSystem.BeginDummy();
        Player.WaitUntilIdle();

        if (isImpatient) Player.PlayImpatiently(swipes);
        else Player.Play(swipes);

        Assert.InRange(Player.Swipes, swipes / 2, swipes);
    }
}
