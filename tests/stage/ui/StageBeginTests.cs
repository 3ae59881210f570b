/*
 * Follows the opening of a stage along its time line, from the first frame to the running clock.
 * The steps add up: each Loop.Advance goes on from the one before, so changing one moves all later
 * checks.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna.Tests;

public sealed class StageBeginTests : StageTest
{
    [Fact]
    public void Each_part_of_the_beginning_has_its_moment()
    {
        Open();
        var belt = UI.ConveyerBelt;
        // Counts only active spots that hold a character.
        Assert.Equal(4, belt.WaitSpotContainer.Children.Count(spot =>
            spot.GameObject.ActiveSelf && spot.GameObject.GetBelow<DCharacterSlot>() != null));
        Assert.True(Stage.LockUserInput);
        Assert.True(belt.IsPauseBelt);
        Assert.Equal("0", TextOf("Score"));
        Assert.Equal("60", TextOf("Seconds"));
        // Input is still locked, so the request to pause must be ignored.
        UI.PauseInGame();
        Assert.False(Stage.IsPause);

        // At 1.7 seconds the belt runs over an empty board, at 1.9 the blocks are there, and at
        // 2.3 input is free and the pause button shows.
        Loop.Advance((int)(1.7f * Second));
        Assert.Equal((false, 0), (belt.IsPauseBelt, Stage.BoardManager.GetBoardBlocks(true).Count));
        Loop.Advance((int)(0.2f * Second));
        Assert.True(Stage.BoardManager.GetBoardBlocks(true).Count > 5);
        Assert.False(Thing("Pause").ActiveInHierarchy);
        Loop.Advance((int)(0.4f * Second));
        Assert.Equal((false, true), (Stage.LockUserInput, Thing("Pause").ActiveInHierarchy));
        Assert.DoesNotContain(belt.WaitSpotContainer.Children, spot => spot.GameObject.ActiveSelf);
        Loop.Advance(2 * Second);
        // The clock starts only with play, so two seconds later it shows 58 and has lost nothing
        // to the opening.
        Assert.Equal("58", TextOf("Seconds"));
    }

    [Fact]
    public void A_time_booster_counts_from_the_first_second()
    {
        Open();
        // Set while the opening still runs, so the clock starts at 60 + 5 = 65.
        InGameData.BuffList = [new Buff { buffId = 4 }];   // five seconds more
        Loop.Advance((int)(2.2f * Second));
        Assert.Equal(("+5", "65"), (TextOf("Added"), TextOf("Seconds")));
    }
}
