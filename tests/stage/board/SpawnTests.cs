/*
 * Checks which blocks appear on the board and where: at the start, after a swipe and as a reward
 * for a combo. Colours are made predictable by replacing NextBlockColorGenerator with one that
 * gives red, so a new green block can only stem from the rule that favours the machine's colour.
 * Rewards arrive over several frames, and DInGameState_Spawn.SpawnCount must be back at zero when
 * they have landed or been given up.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna.Tests;

public sealed class SpawnTests : BoardTest
{
    private const string Machine = "G  G  .  .  .  .  .\nG  G  .  .  .  .  .\n";

    [Fact]
    public void A_stage_begins_with_a_machine_in_the_middle_and_as_many_blocks_as_it_keeps()
    {
        Board.CreateStartBlocks();
        Assert.Equal(13, Board.CurrentDusty!.Fields.Sum(field => field.Priority));
        Assert.InRange(Board.GetBoardBlocksByType<DNormalBlockActor>(true).Count, 10, 11);
    }

    [Fact]
    public void A_thin_board_is_filled_up_with_a_share_of_the_machines_colour()
    {
        // The rows laid below hold no green either, so each green block counted later is a new one
        // made for the machine.
        Board.NextBlockColorGenerator = _ => Enum_BlockColor.Red;
        for (int i = 0; i < 20; i++)
        {
            Fill(Machine + "r  y  b  r  y  b  r\n");
            Board.CreateNextBlock();
            var blocks = Board.GetBoardBlocksByType<DNormalBlockActor>(true);
            // Seven blocks were laid in the third row; the rest are new.
            int made = blocks.Count - 7;
            Assert.InRange(made, 5, 6);
            // The share is rounded up: of 5 new blocks 1.75 becomes 2 green ones, of 6 blocks 2.1
            // becomes 3.
            Assert.Equal((int)Math.Ceiling(0.35f * made), blocks.Count(block => block.Color == Enum_BlockColor.Green));
        }
    }

    [Fact]
    public void What_a_swipe_has_merged_away_in_the_machines_colour_comes_back()
    {
        Board.NextBlockColorGenerator = _ => Enum_BlockColor.Red;
        Board.GameData.GlobalDescriptorManager.Load(new GameGlobalWeightInfo
        {
            globalWeightDict = new() { ["ColorRevisionValue"] = "200" },
        });
        DDataManager.Instance.ResetInGameData();
        BoardText.Read(Board, """
            y  .  .  .  .  .  .
            .  .  .  .  .  .  .
            .  .  .  .  .  .  .
            .  .  .  .  .  .  .
            g  g  g  g  .  .  .
            .  .  .  .  .  G  G
            .  .  .  .  .  G  G
            """);
        Controller.SetState<DInGameState_Idle>();
        Player.WaitUntilIdle();
        Player.Swipe(Enum_Direction.Left);   // three merge into the fourth
        // With the setting at 200, six green blocks of step 1 come for the three merged away. The
        // merged block has grown beyond step 1 and is not among them.
        Assert.Equal(6, Board.GetBoardBlocksByType<DNormalBlockActor>(true)
            .Count(block => block is { Color: Enum_BlockColor.Green, Step: 1 }));
    }

    [Fact]
    public void Groups_are_what_touches_and_new_blocks_may_join_them()
    {
        Fill("r  r  .  .  .  G  G\n.  r  .  .  .  G  G\n.  .  .  .  .  .  .\n.  .  .  r  .  .  .\n");
        var bunches = Board.GetBlockBunchs(Enum_BlockColor.Red);
        // Only sides connect, and the larger group comes first: three blocks in the corner, then
        // the single one in the fourth row.
        Assert.Equal([3, 1], bunches.Select(bunch => bunch.Count));
        // The free fields are (0, 2), (1, 0), (1, 2) and (2, 1). (1, 0) touches two blocks of the
        // group but counts once.
        Assert.Equal(4, bunches[0].GetAdjoiningEmptyFieldCount());
        Assert.Same(bunches[0], Board.GetStandardBunch(bunches));
        Assert.True(Board.IsExistHaveEmptyAdjoiningFieldBlock(Enum_BlockColor.Red));
    }

    [Theory]
    [InlineData(Machine)]
    [InlineData("""
        r  y  r  y  r  y  r
        y  r  y  r  y  r  y
        r  y  r  y  r  y  r
        y  r  y  r  y  r  y
        r  y  r  y  r  y  r
        y  r  y  r  y  G  G
        r  y  r  y  r  G  G
        """)]
    [InlineData("""
        *  *  *  *  *  *  *
        *  *  *  *  *  *  *
        *  *  *  *  *  *  *
        *  *  *  *  *  *  *
        *  *  *  *  *  *  *
        *  *  *  *  *  G  G
        *  *  *  *  *  G  G
        """)]
    public void The_reward_of_a_combo_finds_a_place_or_falls_away(string board)
    {
        Fill(board);
        int before = Board.GetBoardBlocks(true).Count;
        Board.StartRoutine(Board.CreateComboCreationBlock(14000100));
        Loop.Advance(20);
        Assert.Equal(0, DInGameState_Spawn.SpawnCount);
        int bubbles = Board.GetBoardBlocksByType<DBubbleBlockActor>(true).Count;
        // A board full of rainbow blocks has no place for the bubble, so the reward is dropped.
        Assert.Equal(board.StartsWith('*') ? 0 : 1, bubbles);
        // With free fields the bubble is one block more. On the full board of normal blocks it
        // takes the place of one, so the number stays the same.
        Assert.Equal(board == Machine ? before + 1 : before, Board.GetBoardBlocks(true).Count);
    }

    [Fact]
    public void A_stage_left_while_a_reward_flies_leaves_nothing_to_wait_for()
    {
        Board.StartRoutine(Board.CreateComboCreationBlock(14000100));
        Loop.Advance(2);
        // The reward is still on its way after two frames and is counted as pending.
        Assert.Equal(1, DInGameState_Spawn.SpawnCount);
        Controller.GameObject.Destroy();
        Loop.Advance(1);
        // The count is static and outlives the stage, so destroying the controller must take back
        // the pending one, or the next stage would start with it.
        Assert.Equal(0, DInGameState_Spawn.SpawnCount);
    }
}
