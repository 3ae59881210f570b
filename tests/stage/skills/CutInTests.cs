/*
 * Casts tricks on a whole stage and checks how the cut-in shown with them affects the board, the
 * clock and the playing effects. Replace loads another scene text for a toy, Scene wraps
 * hand-written tacks into such a text, and a press on the skill button then sets the trick going.
 * Cast returns once the stage is idle, while a bare OnClick followed by Loop.Advance stops in the
 * middle of the cut-in. SetUpBoard or Begin has to come first, because the other steps work on the
 * stage they start.
 */
using R3;
using Vorna.Engine;
using VornaFigure;

namespace Vorna.Tests;

/// <summary>A cut-in and the stage around it.</summary>
public sealed class CutInTests : SkillTest
{
    /// <summary>
    /// The loading is a routine, so it needs the five frames to run before a test may press the
    /// button.
    /// </summary>
    private void Replace(string toy, string? text)
    {
        CutIns.StartRoutine(CutIns.DoLoadText(toy, "Scene_" + toy, text));
        Loop.Advance(5);
    }

    /// <summary>
    /// With two dollar signs only the doubled braces insert a value, so the single ones stay as
    /// JSON. The one time line sits on layer 10, which the sorting orders in the tests build on.
    /// </summary>
    private static string Scene(string tacks) =>
        $$"""{ "scoreList": [ { "TimeLineList": [ { "Layer": 10, "TackList": [ {{tacks}} ] } ] } ] }""";

    [Theory]
    [InlineData(null)]
    [InlineData("""{ "scoreList": [ { "TimeLi""")]
    [InlineData("""{ "scoreList": [] }""")]
    [InlineData("""{ "scoreList": [ { "TimeLineList": [ { "TackList": [ null ] } ] } ] }""")]
    [InlineData("""{ "scoreList": [ { "TimeLineList": [ { "TackList": [ { "$type": "System.Diagnostics.Process, System" } ] } ] } ] }""")]
    public void With_a_missing_or_broken_cut_in_the_trick_fires_all_the_same(string? text)
    {
        SetUpBoard(Nubo);
        int lines = 0;
        // Two casts follow but one line is expected, so a broken scene must be reported once and
        // not again at each cast.
        void Hear(LogEntry entry) => lines += entry.Text.Contains("Scene_Nubo") ? 1 : 0;
        Log.Written += Hear;
        Replace("Nubo", text);
        Cast();
        Cast();
        Log.Written -= Hear;
        Assert.Equal(1, lines);
        // These are the results of two undisturbed casts, 10 coins and 2 bubbles each, so the
        // broken text has cost nothing.
        Assert.Equal(20, Stage.GameManager.Coin.Value);
        Assert.Equal(4, Count("@8"));
    }

    [Fact]
    public void The_stage_stands_until_the_board_has_changed_even_when_the_tacks_end_sooner()
    {
        SetUpBoard(Mauno);
        // The skill tack starts at frame 2 and the other tack is empty, so the cut-in is over long
        // before the trick has done its work on the board.
        Replace("Mauno", Scene("""{ "$type": "SkillSceneTackUseSkill, Any", "StartFrame": 2 }, { }"""));
        UI.SkillButton.OnClick();
        Loop.Advance(10);
        Assert.False(Skills.IsChangingBoard);
        Loop.Advance(10);
        Assert.False(CutIns.IsPlaying());
        // The cut-in has ended by now, yet the stage must stay paused in its skill state, or the
        // player could swipe on a board that is about to change.
        Assert.True(Stage.IsPause);
        Assert.True(Stage.IsCurrState<DInGameState_Skill>());
        Player.WaitUntilIdle();
        Assert.True(Board.CurrentDusty!.TotalMatchWeight > 0);
    }

    [Fact]
    public void Lines_groups_and_skeletons_go_where_the_range_is()
    {
        // Each replacement keeps the width of the picture. What stays is the y in row 2, the g in
        // row 3, the rainbow and the machine.
        SetUpBoard(Zefi, Usual.Replace("b ", ". ").Replace("b2", ". ").Replace("o", ".").Replace("y\n", ".\n"));
        Replace("Zefi", Scene("""
            { "$type": "SkillSceneTackDirectEffect", "EndFrame": 9, "DirectEffectName": "Effect_Skill_Spark", "DirectInfoList": [ {} ] },
            { "$type": "SkillSceneTackFieldsEffect", "EndFrame": 9, "EffectName": "Effect_Skill_Mark", "EffectType": 1, "LayerRange": 5 },
            { "$type": "SkillSceneTackSpine", "EndFrame": 9, "SpineName": "Zefi", "IsColorChange": true, "LayerRange": 5 }
            """));
        UI.SkillButton.OnClick();
        Loop.Advance(8);

        // Single also fails when two active effects share the name, so each lookup checks that the
        // effect is playing exactly once.
        DEffectEmitter Effect(string name) =>
            Find.All<DEffectEmitter>().Single(effect => effect.GameObject.Name == name && effect.IsActive);
        var (line, group, toy) = (Effect("Effect_Skill_Spark"), Effect("Effect_Skill_Mark"), CutIns.GetBelow<DSpineObject>()!);
        // The line lies at the height of row 2, where the only y stands, and is centred on x 0
        // instead of on that block's column.
        Assert.Equal(new(0, Board.FindField(2, 3)!.Transform.Position.Y, 0), line.Transform.Position);
        Assert.Equal(Board.FindField(3, 3)!.Transform.Position.Y, group.Transform.Position.Y, 0.001);
        // The toy stands on the time line's own layer 10. The group's 19 is five above the line's
        // 14, and of these two effects only the group has a LayerRange, 5.
        Assert.Equal(14, line.SortingOrder);
        Assert.Equal(19, group.SortingOrder);
        Assert.Equal(10, toy.GetSortingOrder());
        // The colour change is still under way at this frame, so the opacity is checked against a
        // range.
        Assert.InRange(toy.GetColor().A, 0.5, 0.95);
    }

    [Fact]
    public void With_nothing_to_act_on_it_ends_early_and_leaves_nothing()
    {
        // All loose blocks but the rainbow take the machine's green. Fabi's trick works on another
        // colour, so it finds no target.
        SetUpBoard(Fabi, Usual.Replace("b", "g").Replace("o", "g").Replace("y", "g"));
        UI.SkillButton.OnClick();
        Loop.Advance(Second / 2);
        Assert.True(Stage.IsEnableTouch());
        Assert.False(Stage.IsPause);
        Assert.Equal(0, Playing("Fabi"));
        Assert.False(CutIns.TargetBG.GameObject.ActiveSelf);
    }

    [Fact]
    public void Two_casts_in_a_row_both_fire()
    {
        SetUpBoard(Nubo);
        // The first press isn't waited for, so the one in Cast comes while the first trick is
        // still under way. Both must count, which gives twice 10 coins and twice 2 bubbles.
        UI.SkillButton.OnClick();
        Cast();
        Assert.Equal((20, 4), (Stage.GameManager.Coin.Value, Count("@8")));
    }

    [Fact]
    public void A_trick_whose_targets_have_gone_finds_new_ones()
    {
        SetUpBoard(Fabi);
        UI.SkillButton.OnClick();
        // The skill is still in reserve with its targets already chosen, and those blocks are now
        // taken away under it.
        foreach (var target in Skills.GetFirstReserveInvokeSkill()!.SkillRange) target.Field.Block!.RemoveForce();
        Player.WaitUntilIdle();
        // On the usual board b, y and o have two blocks each. Whichever colour is chosen anew, two
        // rainbows join the one that was there: 1 + 2 = 3.
        Assert.Equal(3, Count("*"));
    }

    [Theory]
    [InlineData(5)]
    [InlineData(3 * Second)]
    public void A_pause_and_a_cut_in_do_not_end_each_other(int frames)
    {
        // Begin is used without SetUpBoard, which would reset the condition system that this test
        // reads the remaining time from.
        Begin(Wuli);
        UI.SkillButton.OnClick();
        Loop.Advance(5);
        float seconds = Factors.GetConditionValue()!.Value;
        UI.PauseInGame();
        Loop.Advance(frames);
        Stage.Resume();
        // After 5 frames the cut-in is still running and keeps the stage paused in spite of
        // Resume. After three seconds it has run out during the pause, so Resume sets the stage
        // going.
        Assert.Equal(frames < Second, Stage.IsPause);
        Assert.Equal(seconds, Factors.GetConditionValue()!.Value);
    }

    [Fact]
    public void All_that_waits_when_the_time_is_up_is_played_before_the_last_bonus()
    {
        Begin(Zefi);
        int fired = 0;
        Stage.MessageBroker.Receive<IInGameFigure>().Subscribe(figure => fired += figure is DInGameFigure_SkillInfo_Character ? 1 : 0);
        // This uses up the time first, so the four presses below come when the stage is already
        // due to end.
        Factors.DecreaseCondition(60);
        Loop.Advance(2);
        for (int i = 0; i < 4; i++) UI.SkillButton.OnClick();

        // The limit of 300 steps turns a stage that doesn't end into a failed assertion instead of
        // an endless loop.
        for (int i = 0; i < 300 && !Stage.IsCurrState<DInGameState_GameOver>(); i++) Loop.Advance(1, 0.1f);
        Assert.True(Stage.IsCurrState<DInGameState_GameOver>());
        Assert.Equal(4, fired);
        Assert.Equal(0, Playing("Wind"));
    }

    /// <summary>Longer, or from another seed, on request: <c>SWIPES=10000 SEED=7 ./test RandomPlay_with_tricks</c></summary>
    [Theory]
    [MemberData(nameof(Toys))]
    public void RandomPlay_with_tricks_keeps_the_stage_whole_to_its_end(int toy)
    {
        int swipes = RandomPlayTests.Setting("SWIPES", 40), seed = RandomPlayTests.Setting("SEED", 0);
        // Toy numbers stay below 100, so no two pairs of seed and toy share a sequence: seed 7
        // with toy 3 gives 703.
        Chance.Seed(seed * 100 + toy);
        Begin(toy, (toy + seed) % 3);
        var player = new RandomPlayer(Stage);
        while (player.Swipes < swipes)
        {
            // This fills the time up to 60 again, so that the stage doesn't end before the swipes
            // are done. The cast drops the fraction: at 12.7 it adds 48 and reaches 60.7.
            Factors.IncreaseCondition(60 - (int)Factors.GetConditionValue()!.Value);
            if (Board.GetEmptyFields() is [var free, ..]) Board.BlockFactory.CreateSkillBlock(free, Chance.Next(1, 4));
            // The empty fields are asked for again, because the line above may just have filled
            // the only one.
            if (Board.GetEmptyFields() is [.., var last]) Board.BlockFactory.CreateBlockActor(new DBubbleBlockProperty(6), last);
            UI.SkillButton.IncreaseSkillGauge(100);
            player.Play(3);
            player.WaitUntilIdle();
            // The routine runs on the stage's own loop, so its gauge filling and its pause fall at
            // random moments of the impatient play below.
            Stage.StartRoutine(Interfere());
            player.PlayImpatiently(10);
        }

        // The stage is left in the middle of a cut-in.
        UI.SkillButton.OnClick();
        Loop.Advance(Chance.Next(5, Second));
        Scenes.Load(VornaSceneName.Game);
        Loop.Advance(3);
        Assert.Equal(0, Playing("Band") + Playing("Prop") + Playing("Mark") + Playing("Wind") + Playing("Stone_LOOF"));
    }

    public static TheoryData<int> Toys => [.. Enumerable.Range(1, 12)];

    /// <summary>
    /// Every pause here is followed by a Resume within a second, so the routine doesn't leave the
    /// stage standing.
    /// </summary>
    private IEnumerator<Wait> Interfere()
    {
        yield return Wait.Seconds(Chance.Next(0, 1f));
        UI.SkillButton.IncreaseSkillGauge(100);
        yield return Wait.Seconds(Chance.Next(0, 1f));
        Stage.Pause();
        yield return Wait.Seconds(Chance.Next(0, 1f));
        Stage.Resume();
    }
}
