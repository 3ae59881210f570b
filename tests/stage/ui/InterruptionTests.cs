/*
 * Breaks into a stage at awkward moments and checks that nothing goes on that should have stopped.
 * The main theory brings a stage to a named moment through Reach, pauses and resumes the whole
 * loop, then opens a second stage and looks for leftovers of the first. The other tests cover lost
 * focus, a pause between board states, heart requests and a cut-in after the time is up.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna.Tests;

public sealed class InterruptionTests : StageTest
{
    [Theory]
    [InlineData("countdown", 1)]
    [InlineData("fever", 0.5f)]
    [InlineData("last seconds", 1)]
    [InlineData("alarm", 0.6f)]
    [InlineData("roulette", 4)]
    [InlineData("bought time", 0.5f)]
    [InlineData("bought time", 2)]
    public void A_stage_left_in_the_middle_leaves_nothing_to_the_next(string moment, float seconds)
    {
        Open();
        // The countdown case stays inside the opening, while input is still locked; the others
        // first run past it.
        if (moment != "countdown") Loop.Advance((int)(2.2f * Second));
        UI.SkillButton.IncreaseSkillGauge(1000);
        Reach(moment);
        Loop.Advance((int)(seconds * Second));
        Loop.SetPaused(true);
        Loop.SetPaused(false);
        Loop.Advance(Second / 2);
        // Close is skipped where no popup came up, as in the countdown.
        PopupManager.GetActivePopup("InGameOptionPopup")?.Close();   // it opens only while the stage accepts input
        Loop.Advance(Second / 2);

        // The second stage is loaded over the first without any tidying here, so clock, score,
        // animators, gauges and effects must all begin afresh by themselves.
        Open();
        Assert.Equal("60", TextOf("Seconds"));
        Assert.Equal("0", TextOf("Score"));
        Assert.Equal("Idle", UI.TimeBoard.TimeGear.Get<Animator>()!.State);
        Assert.Equal("Idle", Thing("Banner").Get<Animator>()!.State);
        Assert.False(Stage.IsPause);
        Assert.False(Factors.IsFever());
        Assert.False(UI.SkillButton.IsReady);
        Assert.False(Thing("FeverRoom").ActiveSelf);
        Assert.Equal(0, Thing("Fill").Get<Image>()!.FillAmount);
        Assert.Empty(Find.All<DEffectEmitter>());
        Loop.Advance((int)(2.2f * Second));
        Assert.False(Stage.LockUserInput);
    }

    [Theory]
    [InlineData("another window")]
    [InlineData("quit question")]
    public void A_player_who_turns_away_during_the_countdown_loses_no_time(string where)
    {
        Open();
        if (where == "another window") Input.HasFocus = false;
        else DTopMostUI.Instance.OpenAppQuitUI();
        // Eight seconds are far more than the opening takes, so a clock that ran on unseen would
        // no longer show 60.
        Loop.Advance(8 * Second);
        Assert.True(Stage.IsPause);
        Assert.Equal("60", TextOf("Seconds"));
    }

    [Fact]
    public void Neither_hint_nor_fever_begins_while_the_stage_is_paused()
    {
        Begin();
        Factors.FeverSystem.FillFeverGauge();
        Loop.Advance(10);
        Assert.False(Factors.IsFever());   // it waits for the next time that the board comes to rest
        Stage.Pause();
        // The reaction state is entered while paused. It must settle into idle without starting
        // the hint or the waiting fever, which then begins within one frame of Resume.
        Stage.SetState<DInGameState_Reaction>();
        Loop.Advance(5 * Second);
        Assert.Equal((true, false, false), (Stage.IsCurrState<DInGameState_Idle>(), Stage.IsPlayingGuide(), Factors.IsFever()));
        Stage.Resume();
        Loop.Advance(1);
        Assert.True(Factors.IsFever());
    }

    [Fact]
    public void A_stage_asks_for_no_hearts()
    {
        Begin();
        NetworkClient.RequestAction += request => Recorded.Add(request.GetName());
        var hearts = DApplicationVorna.At<DHeartControlSystem>();
        User.UpdateData(new HeartInfo { count = 1, chargeMaxCount = 5, remainTime = 2 });
        // The heart timer has two seconds left, so four seconds run it out during play. It must
        // stop at zero without sending a request.
        Loop.Advance(4 * Second);
        Assert.Equal(0, hearts.HeartRemainSec.CurrentValue);
        Assert.Empty(Recorded);
    }

    [Fact]
    public void A_trick_after_the_time_is_up_sets_neither_fever_nor_belt_going()
    {
        Begin();
        Stage.EndConditionTime();
        Stage.PauseForCutIn(true);
        // Lifting the cut-in's pause must not also lift the one that came with the end of time.
        Stage.PauseForCutIn(false);
        Assert.Equal((true, true), (UI.ConveyerBelt.IsPause, Factors.FeverSystem.IsPause));
    }

    private void Reach(string moment)
    {
        switch (moment)
        {
            case "fever":
                Factors.FeverSystem.FillFeverGauge();
                // Filling the gauge alone leaves the fever waiting for the board to rest; this
                // check starts it now.
                Factors.FeverSystem.CheckFeverState();
                break;
            case "last seconds":
                // A clock of 60 is left with about four seconds, while the 60 of the alarm case
                // use it up.
                Factors.DecreaseCondition(56);
                break;
            case "alarm":
                Factors.DecreaseCondition(60);
                break;
            case "roulette":
                Stage.SetState<DInGameState_LastBonus>();
                break;
            case "bought time":
                // Input is locked and the stage paused before the routine starts, which is the
                // state in which time is bought. The two cases of 0.5 and 2 seconds leave it at
                // different points.
                Stage.LockUserInput = true;
                Stage.Pause();
                Stage.GameManager.ContinueAddtionTime = 10;
                Stage.StartRoutine(UI.DoContinueDirection());
                break;
        }
    }
}
