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
        Assert.False(UI.TimeBoard.IsPlayFinishDirection);
        while (Factors.GetConditionValue()!.Value > DGameManager.DANGER_TIME) Loop.Advance(1);
        Assert.Equal((true, "Danger", "5"), (UI.TimeBoard.IsPlayFinishDirection, Gear.State, TextOf("Seconds")));

        Stage.Pause();
        Assert.Equal(0, Gear.Speed);
        Stage.Resume();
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
        Assert.Equal((true, true, "10"), (Thing("FieldBlind").ActiveSelf, Stage.IsPause, TextOf("Seconds")));
        UI.AddTime();
        Loop.Advance(3 * Second);
        Assert.Equal((false, false, false), (Thing("FieldBlind").ActiveSelf, Stage.IsPause, Stage.LockUserInput));
        Assert.InRange(Factors.GetConditionValue()!.Value, 8, 10);

        // No warning after the player has bought time.
        Factors.DecreaseCondition(5);
        Loop.Advance(1);
        Assert.NotEqual("Danger", Gear.State);
    }
}
