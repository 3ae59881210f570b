/*
 * Covers the option popup that pauses a stage, and the popup for a new record. The stage tests
 * open the popup through UI.PauseInGame, give it a second to settle and then read its labels or
 * tap it at its place on the screen. Popups are looked up in PopupManager by name, so the tests
 * share its list of active popups with the game.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna.Tests;

public sealed class PauseTests : StageTest
{
    /// <summary>
    /// Null when no such popup is active, or when it is of another type.
    /// </summary>
    private static DInGameOptionPopup? Popup => PopupManager.GetActivePopup("InGameOptionPopup") as DInGameOptionPopup;

    [Fact]
    public void One_question_is_asked_however_often_the_window_comes_and_goes()
    {
        Begin();
        Loop.SetPaused(true);
        Loop.SetPaused(false);
        // The return of the window and this call both ask for the popup, yet only one may be in
        // the list.
        UI.PauseInGame();
        Assert.True(Stage.IsPause);
        Assert.Single(PopupManager.ActivePopupList);
        Loop.Advance(Second);
        // Read while paused; three seconds later the text must be the same.
        string left = TextOf("Seconds");
        Loop.Advance(3 * Second);
        Assert.Equal(left, TextOf("Seconds"));
        Popup!.Close();
        Loop.Advance(Second);
        Assert.Equal((false, 0), (Stage.IsPause, PopupManager.ActivePopupList.Count));
    }

    [Theory]
    [InlineData(false, "Ingame_Option_Desc_HeartSpent")]
    [InlineData(true, "Ingame_Option_Desc_HeartsFree")]
    public void Leaving_says_what_becomes_of_the_heart(bool areHeartsFree, string words)
    {
        User.UpdateData(new HeartInfo { count = 1, chargeMaxCount = 5, isTimeLimitedHeart = areHeartsFree, remainTime = 600 });
        Begin();
        UI.PauseInGame();
        Loop.Advance(Second);
        string[] shown = [.. Popup!.GetAllBelow<Label>().Select(label => label.Text)];
        // The intersection drops all labels but the two heart sentences, so a failure lists only
        // the text that matters here.
        Assert.Single(shown.Intersect([Words("Ingame_Option_Desc_HeartSpent"), Words("Ingame_Option_Desc_HeartsFree")]), Words(words));
    }

    [Fact]
    public void The_skill_button_changes_sides_and_stays_there()
    {
        Begin();
        float x = UI.SkillButtonPanel.LocalPosition.X;
        UI.PauseInGame();
        Loop.Advance(Second);
        // The spot is worked out once and used for all three taps, so the switch has to stay where
        // it is when the side changes.
        var at = Camera.Main!.WorldToScreen(Popup!.GetBelow<DInGameOptionPopupSideMode>()!.GetBelow<PointerListener>()!.Transform.Position);
        Tap(at);
        Assert.Equal(-x, UI.SkillButtonPanel.LocalPosition.X);
        Tap(at);
        Assert.Equal(x, UI.SkillButtonPanel.LocalPosition.X);
        // The third tap leaves the button on the other side from where it began. Only then can the
        // newly loaded stage show that Save kept the choice.
        Tap(at);
        Popup!.GetBelow<DInGameOptionPopupSideMode>()!.Save();
        Begin();
        Assert.Equal(-x, UI.SkillButtonPanel.LocalPosition.X);
    }

    /// <summary>
    /// Press and release fall in different frames, with three frames after each, so that the game
    /// sees both before the caller checks the result.
    /// </summary>
    private static void Tap(System.Numerics.Vector2 at)
    {
        Input.Press(at);
        Loop.Advance(3);
        Input.Release(at);
        Loop.Advance(3);
    }

    [Fact]
    public void A_record_is_cheered_each_time_with_effects_of_its_own()
    {
        Begin();
        // Each round opens a new popup and leaves it by another button. The pool is emptied in
        // between, so the second popup passes only if it gets a working emitter again and does not
        // rely on one from the first round.
        foreach (string button in new[] { "ShowOff", "Close" })
        {
            var popup = (DHighScorePopoup)PopupManager.OpenPopup("HighScorePopup", path: "Prefabs/UI/Popup/")!;
            popup.SetAchieveBestScoreNotify(new() { bestScore = 1234567 }, Stage);
            Loop.Advance(Second);
            Assert.Equal(4, popup.GetAllBelow<SkeletonGraphic>().Count);
            Assert.Single(popup.GetAllBelow<DEffectEmitter>());
            Press(popup, button);
            Loop.Advance(Second);
            Assert.True(popup.IsClosed);
            DEffectSystem.Instance.ClearPool();   // as every change of scenes does
        }
    }
}
