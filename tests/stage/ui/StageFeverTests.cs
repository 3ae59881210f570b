/*
 * Checks the fever gauge with its background, and the skill button's gauge. StartFever brings the
 * fever on at once, and the tests then compare the gauge's fill, the two room objects and the
 * effects in the scene as frames pass. The fever test also listens to the UI's own signal, to see
 * that it reports one start and one end.
 */
using R3;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class StageFeverTests : StageTest
{
    /// <summary>
    /// Both calls are needed: the first only fills the gauge, the second lets the full gauge turn
    /// into a fever without waiting for the board.
    /// </summary>
    private void StartFever()
    {
        Factors.FeverSystem.FillFeverGauge();
        Factors.FeverSystem.CheckFeverState();
    }

    private float Filled => Thing("Fill").Get<Image>()!.FillAmount;

    [Fact]
    public void The_gauge_fills_and_runs_down_while_the_fever_background_shows()
    {
        Begin();
        var rooms = new List<bool>();
        // Subscribed before the fever starts, so that both changes are caught.
        UI.FeverUI.OnFeverObserverble.Subscribe(rooms.Add);
        Factors.IncreaseFeverGauge(InGameData.FeverMaxAmount / 2);
        Loop.Advance(10);
        // The fill may trail its target a little, so anything from 0.48 up to the true half will
        // do.
        Assert.InRange(Filled, 0.48f, 0.5f);
        StartFever();
        Loop.Advance(2 * Second);
        Assert.True(Factors.IsFever());
        Assert.True(Thing("FeverRoom").ActiveSelf);
        Assert.False(Thing("NormalRoom").ActiveSelf);
        // During a fever the gauge shows the time left, so after two seconds about a fifth is
        // gone.
        Assert.InRange(Filled, 0.78f, 0.86f);

        Stage.Pause<DFeverSystem>();
        float held = Filled;
        Loop.Advance(Second);
        Assert.Equal(held, Filled);
        Stage.Resume<DFeverSystem>();
        // The paused second does not count. With the two seconds before it, eleven seconds of
        // fever time have passed, enough to empty the gauge.
        Loop.Advance(9 * Second);
        Assert.False(Factors.IsFever());
        Assert.False(Thing("FeverRoom").ActiveSelf);
        Assert.Equal(0, Filled);
        Assert.Equal([true, false], rooms);
    }

    [Fact]
    public void The_last_bonus_ends_a_fever_at_once()
    {
        Begin();
        StartFever();
        Loop.Advance(30);
        Stage.SetState<DInGameState_LastBonus>();
        Loop.Advance(2);
        Assert.False(Thing("FeverRoom").ActiveSelf);
    }

    [Fact]
    public void A_full_skill_gauge_sparkles_once_and_nothing_happens_after_the_end()
    {
        Begin();
        var button = UI.SkillButton;
        button.IncreaseSkillGauge(10);
        Assert.False(button.IsReady);
        button.IncreaseSkillGauge(100);
        // The gauge is already full, so this call must not light a second effect.
        button.IncreaseSkillGauge(100);
        Loop.Advance(20);
        Assert.True(button.IsReady);
        Assert.Single(Find.All<DEffectEmitter>(), effect => effect.GameObject.Name == "Effect_UI_SkillReady");
        // Using the skill empties the gauge and must also put out its sparkle.
        button.Interaction();
        Loop.Advance(20);
        Assert.False(button.IsReady);
        Assert.DoesNotContain(Find.All<DEffectEmitter>(), effect => effect.GameObject.Name == "Effect_UI_SkillReady");
    }
}
