/*
 * Drives a stage's controller on a board filled from text and checks its states, timers, coins and
 * toy machines. Callbacks that a whole game would connect, such as the end of the time, are set by
 * the tests themselves. A test brings the controller into a state, feeds it swipes or seconds, and
 * advances the loop by frames, of which sixty make a second. What happens between two checks is
 * collected by subscriptions, which therefore have to be made before the action.
 */
using R3;
using Vorna.Engine;
using VornaFigure;

namespace Vorna.Tests;

/// <summary>The flow of a stage on a bare board, without a server or interface.</summary>
public sealed class StageFlowTests : BoardTest
{
    private const string TwoReds =
        ".  .  .  .  .  .  .\n" +
        ".  .  .  .  .  .  .\n" +
        ".  .  .  B  B  .  .\n" +
        ".  .  .  B  B  .  .\n" +
        ".  .  .  .  .  .  .\n" +
        ".  .  .  .  .  .  .\n" +
        "r  .  .  .  .  r  .\n";

    /// <summary>
    /// Returns a list that goes on growing after the return. A name is added when it differs from
    /// the last, so a state that lasts many frames appears once, while one that begins and ends
    /// between two updates is missed.
    /// </summary>
    private List<string> FollowStates()
    {
        var states = new List<string>();
        Observable.EveryUpdate().Subscribe(_ =>
        {
            string name = Controller.GetCurrState()!.GetType().Name["DInGameState_".Length..];
            if (states.Count == 0 || states[^1] != name) states.Add(name);
        });
        return states;
    }

    [Fact]
    public void A_swipe_plays_out_and_brings_new_blocks()
    {
        BoardText.Read(Board, TwoReds);
        Controller.SetState<DInGameState_Idle>();
        var states = FollowStates();
        Player.Swipe(Enum_Direction.Right);
        Assert.Equal(["Idle", "Reaction", "Spawn", "Idle"], states);
        // At least three: the merged red, the toy machine and one new block. At most 49, the
        // fields of a board of seven by seven.
        Assert.InRange(Board.GetBoardBlocks(true).Count, 3, 49);
        Assert.Equal(Enum_Direction.None, Controller.InputDirection);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Nothing_moves_while_input_is_locked_or_the_stage_is_paused(bool locked, bool paused)
    {
        BoardText.Read(Board, TwoReds);
        Controller.SetState<DInGameState_Idle>();
        // Lets the idle state settle before the board is written down, so that a later difference
        // could come just from the swipe.
        Loop.Advance(2);
        string before = BoardText.Write(Board);
        Controller.LockUserInput = locked;
        if (paused) Controller.Pause();
        Player.Swipe(Enum_Direction.Right);
        Assert.Equal(before, BoardText.Write(Board));
    }

    [Fact]
    public void When_the_time_is_up_the_last_swipe_ends_and_then_the_stage()
    {
        int over = 0;
        // Connected by hand, so that the end of the time reaches the controller.
        Controller.EndConditionTimeAction = Controller.EndConditionTime;
        Controller.GameManager.GameOver = () => over++;
        Controller.GameManager.StartGame();
        BoardText.Read(Board, TwoReds);
        Controller.SetState<DInGameState_Idle>();
        Factors.ConditionSystem.Begin();
        // Leaves one second of sixty. After 55 frames about five are left, so the swipe begins in
        // time and the clock runs out within the next eight.
        Factors.DecreaseCondition(59);
        Loop.Advance(55);
        Input.Press(new(100, 500));
        Input.Move(new(300, 500));
        Loop.Advance(8);   // the time runs out in the middle of the reaction
        Assert.True(Factors.ConditionSystem.TimeUp);
        Assert.False(InGameData.IsDetermineContinue);
        Loop.Advance(120);
        Assert.True(Controller.IsCurrState<DInGameState_LastBonus>());
        Assert.Equal(1, over);
    }

    [Fact]
    public void Timers_are_paused_together_or_by_their_class()
    {
        float Left() => Factors.GetConditionValue()!.Value;
        Factors.ConditionSystem.Begin();
        Controller.Pause();
        Loop.Advance(10);
        Assert.Equal(60, Left());
        Controller.Resume();
        // Pausing one class leaves the other timers running: sixty frames take one second off, and
        // the stage as a whole doesn't count as paused.
        Controller.Pause<DFeverSystem>();
        Loop.Advance(60);
        Assert.Equal(59, Left(), 0.01);
        Assert.False(Controller.IsPause);
    }

    [Fact]
    public void Coins_are_reported_as_increments()
    {
        var gains = new List<int>();
        Controller.MessageBroker.Receive<IInGameFigure>()
            .Subscribe(figure => { if (figure is DInGameFigure_IncreaseCoin coins) gains.Add(coins.IncreaseDelta); });
        // The second 5 changes nothing and is not reported. The step from 5 to 12 is reported as
        // 7, while the stage's state keeps the total of 12.
        foreach (int coins in (int[])[5, 5, 12]) Controller.GameManager.Coin.Value = coins;
        Assert.Equal([5, 7], gains);
        Assert.Equal(12, Controller.StageState.Get().gainCoin);
    }

    [Fact]
    public void Every_character_brings_a_toy_machine_before_one_comes_again()
    {
        var game = Controller.GameManager;
        for (int round = 0; round < 5; round++)
        {
            var colours = new HashSet<Enum_BlockColor>();
            var current = game.CurrentDustyColor;
            for (int i = 0; i < 3; i++)
            {
                var next = game.GetNextDustySlot();
                // Looking at the next toy must not use it up, whereas picking does. Hence both
                // return the same object here, and the next turn of the loop brings another.
                Assert.Same(next, game.PickNextDustySlot());
                colours.Add(next.ColorDescriptor!.ColorName);
            }
            Assert.Equal(3, colours.Count);
            Assert.DoesNotContain(current, colours);
            // Puts the last picked toy on duty, so the next round starts from another current
            // colour, which must again be missing from its three picks.
            game.ChangeDustyBlockColorCharacter(colours.Last());
        }
    }
}
