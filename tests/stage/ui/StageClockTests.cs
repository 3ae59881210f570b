/*
 * Checks the stage clock near its end: the warning of the last seconds, and the time a player buys
 * to go on. Both tests shorten the wait with DecreaseCondition, which takes seconds off the 60 at
 * once, and read the outcome from the number shown and the state of the gear's animator.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class StageClockTests : StageTest
{
    private Animator Gear => UI.TimeBoard.TimeGear.Get<Animator>()!;

    [Fact]
    public void The_last_seconds_warn_until_time_is_added()
    {
        Begin();
        Factors.DecreaseCondition(54);
        // Six seconds are left, just above the limit, so the warning must not play yet. The loop
        // then runs to the first frame at or below it.
        Assert.False(UI.TimeBoard.IsPlayFinishDirection);
        while (Factors.GetConditionValue()!.Value > DGameManager.DANGER_TIME) Loop.Advance(1);
        Assert.True(UI.TimeBoard.IsPlayFinishDirection);
        Assert.Equal("Danger", Gear.State);
        Assert.Equal("5", TextOf("Seconds"));

        Stage.Pause();
        Assert.Equal(0, Gear.Speed);
        Stage.Resume();
        // Five more seconds lift the clock over the limit and end the warning. Taking them away
        // again must start it anew, so it is not limited to one showing.
        Factors.IncreaseCondition(5);
        Assert.Equal((false, "Idle"), (UI.TimeBoard.IsPlayFinishDirection, Gear.State));
        Factors.DecreaseCondition(5);
        Assert.Equal("Danger", Gear.State);
    }

    [Fact]
    public void Bought_time_is_added_once_and_play_goes_on_after_a_countdown()
    {
        Begin();
        Factors.DecreaseCondition(60);
        InGameData.IsAlreadyContinue = true;
        Stage.LockUserInput = true;
        UI.TimeBoard.StopPressureDirection();
        Stage.Pause();
        Stage.GameManager.ContinueAddtionTime = 10;
        Stage.StartRoutine(UI.DoContinueDirection());
        Loop.Advance(2 * Second);
        Assert.True(Thing("FieldBlind").ActiveSelf);
        Assert.True(Stage.IsPause);
        Assert.Equal("10", TextOf("Seconds"));
        // The routine has already brought the clock to 10. This further call must not add the
        // amount again, or the value checked below would be near 20.
        UI.AddTime();
        Loop.Advance(3 * Second);
        Assert.False(Thing("FieldBlind").ActiveSelf);
        Assert.False(Stage.IsPause);
        Assert.False(Stage.LockUserInput);
        // A range, because some of the three seconds go to the countdown and only the rest to
        // play.
        Assert.InRange(Factors.GetConditionValue()!.Value, 8, 10);

        // No warning after the player has bought time.
        Factors.DecreaseCondition(5);
        // Between three and five seconds are left here, low enough for the warning in a stage
        // without bought time.
        Loop.Advance(1);
        Assert.NotEqual("Danger", Gear.State);
    }
}
