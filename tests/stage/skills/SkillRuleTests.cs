/*
 * Checks skill rules through table rows that no toy needs to have, and a few block, combiner and
 * range rules beside them. Most tests set up a board from text, cast a row made by Row and compare
 * the cells that are left. Cast(row) replaces the table's skills, so a test that needs the usual
 * ones afterwards has to apply the local tables again. The last tests work on the combiners and
 * the range export directly, without a board.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna.Tests;

/// <summary>What tables may ask for beyond the toys' own tricks.</summary>
public sealed class SkillRuleTests : SkillTest
{
    /// <summary>
    /// The usual board holds * b b2 g o o y y besides the machine. The machine is green, so Machine
    /// takes g and Others spares it. The caster is Rulo, whose own colour is y, so Own takes both
    /// y. All takes the rainbow too, and NoColor takes nothing else.
    /// </summary>
    [Theory]
    [InlineData(All, "")]
    [InlineData(NoColor, "b b2 g o o y y")]
    [InlineData(Machine, "* b b2 o o y y")]
    [InlineData(Others, "* g")]
    [InlineData(Own, "* b b2 g o o")]
    public void A_selection_names_colours(int selection, string left)
    {
        SetUpBoard();
        Cast(Row("REMOVE", selection));
        // Ordinal order puts * before the letters and b before b2, whatever the culture of the
        // computer.
        Assert.Equal(left, string.Join(' ', Cells.Where(cell => cell is not ("." or "G")).Order(StringComparer.Ordinal)));
    }

    /// <summary>
    /// The board starts with four colours. One drawn leaves 3, and the machine's with two more
    /// leaves 1. AnyOne may or may not draw green, so null skips the check on the g.
    /// </summary>
    [Theory]
    [InlineData(OneOther, 3, true)]
    [InlineData(MachineAndTwo, 1, false)]
    [InlineData(AnyOne, 3, null)]
    public void A_selection_draws_colours(int selection, int left, bool? sparesFood)
    {
        SetUpBoard();
        Cast(Row("REMOVE", selection));
        Assert.Equal(left, Board.GetBoardBlocksByType<DNormalBlockActor>(true).DistinctBy(block => block.Color).Count());
        if (sparesFood != null) Assert.Equal(sparesFood, Count("g") == 1);
    }

    [Fact]
    public void Skill_blocks_set_each_other_off_and_the_machine_is_never_transformed()
    {
        SetUpBoard(board: Usual.Replace("* ", "!2"));
        Cast(Row("TRANSFORM", Machine, 10000303));
        // Cell 27 is the g at the end of row 3, which the Machine selection picks. The machine has
        // the same colour but must keep its four cells.
        Assert.Equal(("y3", 4), (Cells[27], Count("G")));

        // The cast above left its row as the table's only skill, so the tables are loaded again
        // before the skill block goes off.
        LocalTables.Apply();
        Board.FindField(6, 3)!.Block!.RemoveBySkill();
        Player.WaitUntilIdle();
        // The block at row 6, column 3 clears its own column and row: cells 17 and 24 lie above it
        // and cell 48 beside it. Cell 23 is one column to the left and keeps its o.
        Assert.Equal(".", Cells[17]);
        Assert.Equal(".", Cells[24]);
        Assert.Equal(".", Cells[48]);
        Assert.Equal("o", Cells[23]);
    }

    [Fact]
    public void On_a_full_board_lesser_blocks_make_room()
    {
        // All 49 cells are taken, with five rainbows in the last column. The two bubbles must
        // replace ordinary blocks, so the rainbows stay five and no gap appears.
        SetUpBoard(board: string.Concat(Enumerable.Repeat("y b y b y b *\n", 5)) + "G G y b y b y\nG G b y b y b");
        Cast(Row("GENERATE", 11));
        Assert.Equal(2, Count("@8"));
        Assert.Equal(5, Count("*"));
        Assert.Equal(0, Count("."));
    }

    [Fact]
    public void A_skill_that_fails_or_lacks_its_range_leaves_the_stage_running()
    {
        // The errors are expected in the log and must not get out of the cast, as the next cast
        // and the final checks need a running stage.
        LogWatch.Expect("Index was out of range", "'WILD'", "There is no skill 1");
        SetUpBoard();
        Cast(Row("CHANGE", Others));

        var lost = Row("GET_COIN", 7);
        (lost.rangeInfo, lost.keepSkill.type) = ("Nowhere", "EVER");
        Cast(lost);

        var unknown = Row("REMOVE", All);
        unknown.targetInfo.type = "WILD";
        Cast(unknown);

        AssertBoard(Usual);
        Assert.Equal((7, false), (Stage.GameManager.Coin.Value, Skills.IsExistKeepSkill()));
    }

    [Fact]
    public void Removing_a_block_that_has_gone_does_nothing()
    {
        SetUpBoard();
        var field = Board.FindField(0, 0)!;
        var gone = field.Block!;
        gone.RemoveForce();
        Board.BlockFactory.CreateSkillBlock(field, 1);

        // The variable still refers to the removed b while its field holds a new skill block. A
        // removal that went by the field would take that one and might score for it.
        gone.RemoveForce();
        gone.RemoveBySkill();
        Board.BlockFactory.RemoveAndCreateRainbowBlock(gone);
        Player.WaitUntilIdle();
        Assert.Equal(("!1", 0), (Cells[0], Factors.GetCurrScore()));
    }

    [Fact]
    public void What_survives_a_rock_is_not_left_squashed()
    {
        SetUpBoard(board: Usual.Replace("G  G  .  *  .  .  o", "G  G  *  .  .  .  y"));
        var (rainbow, rock) = (Board.FindField(6, 2)!.Block!, Board.FindField(6, 6)!.Block!);
        // The rainbow can't give way, so it stays beside the machine while the rock slides towards
        // it from the other end of the row.
        rainbow.IsMovableFieldOverrided = _ => false;
        rock.PushBuff(new DBlockBuff_Rock(rock, 5));
        Player.Swipe(Enum_Direction.Left);
        Assert.Equal(System.Numerics.Vector3.One, rainbow.Model!.Transform.LocalScale);
    }

    [Fact]
    public void An_id_that_is_too_short_names_no_block() => Assert.Throws<InvalidDataException>(() => new DBlockSpecifier(14002));

    [Fact]
    public void Combiners_pick_in_turn_or_by_weight()
    {
        // Ids count from 1 in the order of the rates. Each Pick returns a collection that may be
        // empty, so four picks are flattened into one list.
        static List<int> Picks(DSkillCombiner combiner, params int[] rates)
        {
            var choices = rates.Select((rate, i) => new DSkillCombineIndicidualInfo(new() { id = i + 1, randomRate = rate }));
            combiner.Initialize([.. choices], 1);
            return [.. Enumerable.Range(0, 4).SelectMany(_ => combiner.Pick()).Select(pick => pick.Id)];
        }

        // Picking in turn ignores the rates and starts over after the last. Picking by weight
        // can't hit a rate of 0, and with nothing but zeros it picks nothing.
        Assert.Equal([1, 2, 3, 1], Picks(new DSkillCombiner_Order(), 0, 0, 0));
        Assert.Equal([2, 2, 2, 2], Picks(new DSkillCombiner_Random(), 0, 5, 0));
        Assert.Empty(Picks(new DSkillCombiner_Random(), 0, 0));
    }

    [Fact]
    public void An_editors_range_is_written_from_its_control_point()
    {
        var painted = new DSkillInfoData();
        painted.AddTargetRangeUnits([new(new(1, 2)), new(new(0, 3)), new(new(2, 2))]);
        painted.AddInvokeRangeUnit(new DSkillInvokeRangeUnit(new(1, 3), false, 4, [1, 2]));
        // The only unit so far isn't a control point, and without one there is nothing to measure
        // the others from.
        Assert.Throws<InvalidOperationException>(() => DSkillInfoUtil.Export(painted));
        painted.AddInvokeRangeUnit(new DSkillInvokeRangeUnit(new(2, 2), true, 0, [1]));
        painted.AddInvokeRangeUnit(new DSkillInvokeRangeUnit(new(2, 2), false, 9, [1]));   // its place is taken

        var read = DSkillInfoUtil.Import(SkillInfoData.Parse(JSON.ToJson(DSkillInfoUtil.Export(painted))));
        Assert.Equal([(1, 2), (2, 2), (0, 3)], read.Range.TargetRanges.Select(unit => (unit.Row, unit.Column)));
        // Invoke units are stored relative to the control point at (2, 2), so (1, 3) becomes (-1,
        // 1). Target units keep their places and come back sorted by column, then row.
        Assert.Equal([(0, 0), (-1, 1)], read.Range.InvokeRanges.Select(unit => (unit.Row, unit.Column)));
        // Asked for group 1, the highest order is 4, from the unit in groups 1 and 2. Asked for
        // exactly the set [1], only the control point fits, with 0. The refused unit would have
        // shown as 9.
        Assert.Equal((4u, 0u), (read.GetInvokeRangeMostOrder(1), read.GetInvokeRangeMostOrder([1])));
    }
}
