using System.Globalization;
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>
/// Plays random swipes on a board without a window. Chance is seeded before the first state is set,
/// so that the set-up draws from the seed too.
/// </summary>
public sealed class RandomPlayTests : BoardTest
{
    /// <summary>More on request: <c>SWIPES=100000 ./test RandomPlay</c></summary>
    private static readonly int Swipes = int.Parse(Environment.GetEnvironmentVariable("SWIPES") ?? "2000", CultureInfo.InvariantCulture);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_board_stays_whole_whatever_the_swipes(int seed)
    {
        Chance.Seed(seed);
        Controller.SetState<DInGameState_Init>();
        Controller.FactorManager.ConditionSystem.BeginDummy();
        Player.Rest();
        Player.Play(Swipes);
        // By default 1000 to 2000 swipes must have counted, so a game that gets stuck early fails.
        Assert.InRange(Player.Swipes, Swipes / 2, Swipes);
    }
}
