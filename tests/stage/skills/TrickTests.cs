/*
 * Casts each toy's trick, and sets off each skill block, on a small board whose outcome can be
 * worked out by hand. Most tests alter the picture with Replace, cast, and compare cells or
 * counts. Tricks that last are followed over several swipes, and the board is read in again before
 * each one so that the counts start from the same state.
 */
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>What each toy's trick and each skill block does to a board.</summary>
public sealed class TrickTests : SkillTest
{
    /// <summary>
    /// Only a y in cell 3 and a g in cell 21 stand beside the machine. So 43 cells are empty at
    /// first, and 45 once both blocks are gone.
    /// </summary>
    private const string Lonely = """
        .  .  .  y  .  .  .
        .  .  .  .  .  .  .
        .  .  .  .  .  .  .
        g  .  .  .  .  .  .
        .  .  .  .  .  .  .
        G  G  .  .  .  .  .
        G  G  .  .  .  .  .
        """;

    [Fact]
    public void Nubo_brings_coins_and_bubbles_at_every_cast()
    {
        SetUpBoard(Nubo);
        Cast();
        Cast();
        Assert.Equal((20, 4), (Stage.GameManager.Coin.Value, Count("@8")));
    }

    [Fact]
    public void Sarvi_raises_all_by_the_same_steps_and_the_highest_become_rainbows()
    {
        // Both blocks rise by the same number of steps. The y at step 1 may end at 3 or 4, so the
        // g3 would reach 5 or 6 and becomes a rainbow instead.
        SetUpBoard(Sarvi, Lonely.Replace("g ", "g3"));
        Cast();
        Assert.Equal("*", Cells[21]);
        Assert.Contains(Cells[3], (string[])["y3", "y4"]);
    }

    [Fact]
    public void Wuli_sorts_by_kind_colour_and_step_around_what_cannot_move()
    {
        SetUpBoard(Wuli, Usual.Replace("b  .  .", "b  @1 ."));
        Cast();
        AssertBoard("""
            g  @1 y  y  b2 b  o
            o  *  .  .  .  .  .
            .  .  .  .  .  .  .
            .  .  .  .  .  .  .
            .  .  .  .  .  .  .
            G  G  .  .  .  .  .
            G  G  .  .  .  .  .
            """);
    }

    [Fact]
    public void Zefis_wind_blows_after_each_swipe_without_a_cut_in_until_its_time_is_over()
    {
        SetUpBoard(Zefi, Lonely);
        Cast();
        Assert.Equal(0, Count("y"));
        Assert.Equal(1, Count("g"));
        Assert.Equal(1, Playing("Wind"));

        // The first wind has taken the y, so the board is read in again to give the next wind
        // something to blow away.
        BoardText.Read(Board, Lonely);
        long frames = Clock.Frame;
        Player.Swipe(Enum_Direction.Right);
        Assert.Equal(0, Count("y"));
        // A cut-in would take longer than these 20 frames, so the limit shows that the repeated
        // wind blows without one.
        Assert.InRange(Clock.Frame - frames, 1, 20);

        // Four seconds outlast the trick. The same swipe now leaves the y standing, and the wind
        // effect has stopped.
        Loop.Advance(4 * Second);
        BoardText.Read(Board, Lonely);
        Player.Swipe(Enum_Direction.Right);
        Assert.Equal((1, 0), (Count("y"), Playing("Wind")));
    }

    [Fact]
    public void Rulo_paints_the_edge_in_his_colour()
    {
        // The board's own y blocks go first, so each y found later has been painted.
        SetUpBoard(Rulo, Usual.Replace("y", "."));
        Cast();
        Assert.Equal("y", Cells[0]);
        Assert.Equal("y", Cells[48]);
        // The g lies on the edge as well but keeps the machine's colour, while the o and b2 lie
        // inside and are out of reach.
        Assert.Equal("g", Cells[27]);
        Assert.Equal("o", Cells[23]);
        Assert.Equal("b2", Cells[24]);
    }

    [Fact]
    public void Mauno_feeds_the_machine_one_bite_of_several_colours()
    {
        SetUpBoard(Mauno, Lonely.Replace("g ", "g4").Replace("y ", "y3"));
        Cast();
        Loop.Advance(Second);
        Assert.Equal(45, Count("."));
        // The weights add up across colours in one bite: 4 from the g and 3 from the y. The gauge
        // gets the same 7.
        Assert.Equal((7, 7), (Board.CurrentDusty!.TotalMatchWeight, InGameData.EquippedCharacterInfo!.ReactiveSkillGauge.Value));
        Assert.True(Factors.GetCurrScore() > 0 && Stage.GameManager.Coin.Value > 0);
    }

    /// <summary>
    /// The y is the only colour besides the machine's, so there is just one possible target. Fabi
    /// makes it a rainbow and Tizo gives it the machine's green.
    /// </summary>
    [Theory]
    [InlineData(Fabi, "*")]
    [InlineData(Tizo, "g")]
    public void The_other_colour_becomes_food(int toy, string food)
    {
        SetUpBoard(toy, Lonely);
        Cast();
        AssertBoard(Lonely.Replace("y", food));
    }

    [Fact]
    public void Yopi_drops_the_machines_colour()
    {
        SetUpBoard(Yopi, Lonely);
        Cast();
        // The number of new blocks is read from the skill's own table row, so the test holds when
        // that number changes. The 1 is the g that was there.
        Assert.Equal((1 + InGameData.EquippedCharacterInfo!.SkillDescriptor!.TargetInfo.Count, 1), (Count("g"), Count("y")));
    }

    [Fact]
    public void Iksi_takes_what_lies_under_her_crosses_but_no_food()
    {
        // The row grows to ten cells when the y becomes four, so the second replacement cuts three
        // empty ones off again. Of the four y two are hit, while the rainbow and the machine must
        // stay.
        SetUpBoard(Iksi, Lonely.Replace("y", "y  y  y  y").Replace("y  .  .  .\n", "y\n").Replace("g", "*"));
        Cast();
        Assert.Equal(2, Count("y"));
        Assert.Equal(1, Count("*"));
        Assert.Equal(4, Count("G"));
    }

    [Fact]
    public void Ambo_gives_then_takes_after_the_next_swipe_and_then_is_done()
    {
        SetUpBoard(Ambo, Lonely);
        // The second round shows that a finished trick leaves nothing behind that would change the
        // next cast.
        for (int cast = 0; cast < 2; cast++)
        {
            BoardText.Read(Board, Lonely);
            Cast();
            // Four new g join the one on the board.
            Assert.Equal(5, Count("g"));

            BoardText.Read(Board, Lonely);
            Player.Swipe(Enum_Direction.Right);
            // The swipe after the cast takes both blocks, so only the machine's four cells are
            // filled.
            Assert.Equal(45, Count("."));

            BoardText.Read(Board, Lonely);
            Player.Swipe(Enum_Direction.Right);
            // A further swipe takes nothing, so both blocks still stand and no skill is kept.
            Assert.Equal((43, false), (Count("."), Skills.IsExistKeepSkill()));
        }
    }

    [Fact]
    public void Lentos_rock_swallows_any_colour_and_leaves_the_number_readable()
    {
        // The b stands in the machine's left column and has a colour the machine wouldn't take by
        // itself. The y is in neither of its columns, so the weight comes to 1.
        SetUpBoard(Lento, Lonely.Replace("g", "b"));
        var number = Board.CurrentDusty!.GetBelow<Label>(inactive: true)!;
        var ink = number.Color;
        Cast();
        Player.Swipe(Enum_Direction.Top);
        // Painting the model white must leave the number's colour as it was before the cast, or it
        // couldn't be read.
        Board.CurrentDusty.SetModelColor(Color.White);
        Assert.Equal(0, Count("b"));
        Assert.Equal(1, Board.CurrentDusty.TotalMatchWeight);
        Assert.Equal(ink, number.Color);
    }

    /// <summary>
    /// From the middle of the board, block 1 clears what is near and spares the top row, block 2
    /// clears along its column, and block 3 along both diagonals, up to the corners.
    /// </summary>
    [Theory]
    [InlineData(1, "b  .  .  y  .  .  b / .  .  .  .  .  .  . / .  .  .  .  .  .  .")]
    [InlineData(2, "b  .  .  .  .  .  b / .  o  .  .  .  .  . / .  .  y  .  .  .  .")]
    [InlineData(3, ".  .  .  y  .  .  . / .  .  .  .  .  .  . / .  .  .  o  .  .  .")]
    public void A_skill_block_clears_its_shape_around_the_place_where_it_stood(int block, string top)
    {
        SetUpBoard(board: $"""
            b  .  .  y  .  .  b
            .  o  .  .  .  .  .
            .  .  y  o  .  .  .
            .  .  .  !{block} .  .  .
            .  .  .  .  .  .  .
            G  G  .  .  .  .  .
            G  G  .  .  .  .  .
            """);
        Board.FindField(3, 3)!.Block!.RemoveBySkill();
        Player.WaitUntilIdle();
        // Only the first three rows are compared, 21 cells. The slashes just mark the rows for the
        // reader and are dropped by the split.
        Assert.Equal(top.Split([' ', '/'], StringSplitOptions.RemoveEmptyEntries), Cells[..21]);
        Assert.Single(Find.All<BoardWindow>());   // one of the effects on the blocks shows the shape
    }
}
