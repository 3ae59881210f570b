/*
 * Checks what a stage counts while blocks are used: time, combo, fever gauge and points. The tests
 * lay out a board, change the counters through Factors or by a swipe, and let the loop run until
 * the board is idle, because fever and the end of time are acted on only then. Board, Controller,
 * Factors and Player come from the base class and refer to the same stage.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class ScoringTests : BoardTest
{
    private const string MachineOnly = "G  G  .  .  .  .  .\nG  G  .  .  .  .  .\n";

    [Fact]
    public void A_tapped_bubble_gives_its_things_once_and_leaves_a_block()
    {
        Lay("G  G  .  .  .  .  @1\nG  G  .  .  .  .  .\n");
        var bubble = Board.FindField(0, 6)!.Block!;
        float time = Factors.ConditionSystem.Value.Value;
        Assert.True(bubble.IsValidClick());
        bubble.OnClick();
        Assert.False(bubble.IsValidClick());
        // The bubble is already used up by the tap, so this second removal must not pay again: the
        // time grows by one gift and the combo stands at 1.
        bubble.RemoveBySkill();
        Player.WaitUntilIdle();
        int gift = Board.GameData.BlockDescriptorManager.GetBlockDescriptor<DBubbleBlockDescriptor>(1).ItemActingIds.Sum(id =>
            Board.GameData.BlockDescriptorManager.GetItemActing(id) is { ItemType: "TIME" } row ? row.Value : 0);
        // Without a gift the next check could not tell one payment from two or none.
        Assert.NotEqual(0, gift);
        Assert.Equal((time + gift, 1), (Factors.ConditionSystem.Value.Value, Factors.GetCurrCombo().Value));
        Assert.True(Board.FindField(0, 6)!.Block is DNormalBlockActor { Color: Enum_BlockColor.Green, Step: 1 });
    }

    [Fact]
    public void A_block_removed_right_after_spawning_can_be_reused()
    {
        Lay(MachineOnly);
        var field = Board.FindField(5, 5)!;
        var first = Board.BlockFactory.CreateNormaBlockByColor(field, Enum_BlockColor.Red, 1)!;
        DBlockActor next;
        // No frame passes in this loop, so the blocks are removed while still in their first
        // state. It goes on until the factory hands out the first object again, which need not be
        // at once.
        do
        {
            field.Block!.RemoveForce();
            next = Board.BlockFactory.CreateNormaBlockByColor(field, Enum_BlockColor.Blue, 2)!;
        } while (next != first);
        Assert.True(next.IsCurrentState<DBlockState_Init>());
        Player.WaitUntilIdle();
        // The reused block must reach Idle in its field, undisturbed by anything left over from
        // its earlier, interrupted life.
        Assert.True(field.Block == next && next.IsCurrentState<DBlockState_Idle>());
    }

    [Fact]
    public void A_combo_ends_when_its_time_has_run_out_but_not_while_the_game_is_paused()
    {
        Lay(MachineOnly);
        Factors.Combo();
        Factors.Combo();
        float window = Factors.ComboSystem.AvailableTime.Value;
        Controller.Pause();
        // Ten seconds pass in the pause, yet neither the combo nor its remaining time changes.
        Loop.Advance(100, 0.1f);
        Assert.Equal((2, window), (Factors.GetCurrCombo().Value, Factors.ComboSystem.AvailableTime.Value));
        Controller.Resume();
        // One frame more than fits into the window: 2.55 seconds would take 26 frames, or 2.6
        // seconds. The highest combo outlasts the end of the current one.
        Loop.Advance((int)(window / 0.1f) + 1, 0.1f);
        Assert.Equal((0, 2), (Factors.GetCurrCombo().Value, Factors.GetMaxCombo().Value));
    }

    [Fact]
    public void A_full_gauge_begins_the_fever_when_the_board_comes_to_rest_and_time_is_left()
    {
        Lay(MachineOnly);
        Factors.IncreaseFeverGauge(45);
        // 45 + 10 would be 55, but the gauge stops at 50. Being full does not start the fever yet;
        // the board must come to rest first.
        Factors.IncreaseFeverGauge(10);
        Assert.Equal((50, false), (Factors.FeverSystem.Gauge.Value, Factors.IsFever()));
        Factors.DecreaseCondition(60);
        Player.WaitUntilIdle();   // the toy machine has aged as well
        Player.Swipe(Enum_Direction.Right);
        Assert.False(Factors.IsFever());
        Factors.IncreaseCondition(10);
        Player.Swipe(Enum_Direction.Left);
        // The swipe that starts the fever also brings time, so 15 is left and not just the 10
        // added above.
        Assert.Equal((true, 15), (Factors.IsFever(), Factors.ConditionSystem.Value.Value));
    }

    [Fact]
    public void Time_up_is_acted_on_when_the_board_is_idle_again()
    {
        int calls = 0;
        Lay("G  G  .  .  .  .  r\nG  G  .  .  .  .  .\n");
        Controller.EndConditionTimeAction = () =>
        {
            Assert.True(Controller.IsCurrState<DInGameState_Idle>());
            calls++;
        };
        Factors.ConditionSystem.Begin();
        // Beginning twice must not make time run twice as fast: after ten frames of 0.1 seconds 59
        // is left, not 58.
        Factors.ConditionSystem.Begin();
        Loop.Advance(10, 0.1f);
        Assert.Equal(59, Factors.ConditionSystem.Value.Value, 3);
        Factors.DecreaseCondition(59);
        Player.Swipe(Enum_Direction.Left);
        // The action may be called more than once, but each call must find the board idle, which
        // the action itself asserts.
        Assert.NotEqual(0, calls);
        Assert.Equal(0, Factors.ConditionSystem.Value.Value);
    }

    [Fact]
    public void Points_reach_other_accounts_as_the_stage_has_it_and_never_wrap()
    {
        Lay(MachineOnly);
        // In this order: match score, combo bonus, last bonus, total.
        int[] Accounts() =>
            [Factors.GetMatchScore().Value, Factors.GetComboBonus().Value, Factors.GetLastBonusScore().Value, Factors.GetCurrScore()];
        Factors.Score(new DScore_Combo(Board, 50));
        Assert.Equal([0, 50, 0, 50], Accounts());
        Controller.SetState<DInGameState_LastBonus>();
        Factors.Score(new DScore_BubbleBlock(Board, Board.CurrentDusty!, 7));
        // During the last bonus the 7 points go to the match score and the last bonus alike, but
        // only once into the total: 50 + 7 = 57.
        Assert.Equal([7, 50, 7, 57], Accounts());
        Factors.IncreaseScore(DScoreSystem.Enum_Score.Total, int.MaxValue);
        // 57 more than the largest int would wrap to a negative number; the total stops at the
        // maximum instead.
        Assert.Equal(int.MaxValue, Factors.GetCurrScore());
    }
}
