/*
 * Checks the toy machine, the 2 x 2 block that swallows others: what a swipe earns, which side its
 * mouth opens to, how it ages and is replaced, and what a rock buff changes. Begin lays out the
 * board and then collects the figures published from that moment on. Swipes go through Player,
 * while ageing and buffs are driven by advancing the loop with a fixed time per frame.
 */
using R3;
using Vorna.Engine;
using VornaFigure;

namespace Vorna.Tests;

public sealed class ToyMachineTests : BoardTest
{
    private readonly List<IInGameFigure> _figures = [];

    private void Begin(string rows)
    {
        Lay(rows);
        // Subscribed after the board is laid, so that figures published while laying it stay out
        // of the list.
        Controller.MessageBroker.Receive<IInGameFigure>().Subscribe(_figures.Add);
    }

    [Fact]
    public void What_it_swallows_in_a_swipe_scores_counts_a_combo_and_pays()
    {
        Begin("G  G  .  g  .  .  g2\nG  G  .  .  .  .  *\n");
        int fever = Factors.FeverSystem.Gauge.Value;
        Player.Swipe(Enum_Direction.Left);

        // (100 x (3 + 5 + 1) x 1.5)² + 100, divided by 100.
        Assert.Equal(18226, Factors.GetMatchScore().Value);
        // The weight of 8 is 1 for g, 2 for g2 and 5 for the rainbow block. All three make a
        // single combo.
        Assert.Equal((1, 8), (Factors.GetCurrCombo().Value, Board.CurrentDusty!.TotalMatchWeight));
        // The count for one swipe is back at zero once the board rests, and swallowing has left
        // the fever gauge alone.
        Assert.Equal((0, fever), (Board.CurrentDusty.GainMergeCountAtOnce, Factors.FeverSystem.Gauge.Value));
        // The formula gives about 25.9, and the fraction is cut off.
        Assert.Equal(25, Controller.GameManager.Coin.Value);   // 1 + (0.65 x 8)^1.95
        Assert.Equal(
            ["CharacterIncreaseExp", "ScoreInfo_DustyMergeScore", "DustyBlockInfo_MergedNormalBlock",
                "DustyBlockInfo_MergedNormalBlock", "DustyBlockInfo_PurityGainOnce",
                "RainbowBlockDustyMergeInfo", "DustyMergeInfo", "BigMatch", "IncreaseCoin", "CoinInfo_ByMeringCount",
                "DustyMergeInfoAtOnce"],
            _figures.Select(figure => figure.GetType().Name["DInGameFigure_".Length..]).Where(name =>
                !name.StartsWith("Block_", StringComparison.Ordinal) && !name.StartsWith("NormalMerge", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData("G  G  .  g  .  .  .\nG  G  .  .  .  .  .\n", Enum_Direction.Left, Enum_Direction.Right)]
    [InlineData(".  g  .  .  G  G  .\n.  .  .  .  G  G  .\n", Enum_Direction.Left, Enum_Direction.Left)]
    [InlineData("g  .  .  .  .  .  .\nG  G  .  .  .  .  .\nG  G  .  .  .  .  .\n", Enum_Direction.Bottom, Enum_Direction.Top)]
    public void It_opens_its_mouth_to_where_the_food_is(string rows, Enum_Direction swipe, Enum_Direction side)
    {
        Begin(rows);
        Player.Swipe(swipe);
        // The side depends on who moves. A machine at the left edge is reached from the right by
        // g, one that slides left meets g on its left, and one that falls away downwards is
        // followed by g from the top.
        Assert.Equal((1, side), (Board.CurrentDusty!.TotalMatchWeight, Board.CurrentDusty.FoodSide));
    }

    [Fact]
    public void An_old_one_gives_way_to_the_next_colour_in_its_place()
    {
        Begin(".  .  .  .  .  .  .\n.  .  G  G  .  .  r\n.  .  G  G  .  .  .\n");
        var old = Board.CurrentDusty!;
        var fields = old.Fields;
        old.AddMatchWeight(40);
        Factors.ConditionSystem.Begin();
        Controller.Pause();
        // Fifteen seconds in the pause, more than its life of 12, do not age it.
        Loop.Advance(50, 0.3f);
        Assert.Equal(12, old.LifeTime);
        Controller.Resume();
        while (!old.IsDead) Loop.Advance(1, 0.3f);

        // The old one is removed at once. In the next frame the new one appears and displaces any block that has moved there.
        Assert.Null(Board.CurrentDusty);
        // The weight of 40 added above is paid out as points when it dies: 4000.
        Assert.Equal(4 * 100 * 40 / 4, Factors.GetMatchScore().Value);
        // Has to happen before the next frame, while the place is free, to put a block in the way
        // of the new machine.
        Board.BlockFactory.CreateNormaBlockByColor(fields[3], Enum_BlockColor.Red, 1);
        Loop.Advance(1, 0.1f);
        Assert.Equal(fields, Board.CurrentDusty!.Fields);
        Assert.NotEqual(Enum_BlockColor.Green, Board.CurrentDusty.Color);
        // The new machine and the r laid at the start; the red block put in its place is gone.
        Assert.Equal(2, Board.GetBoardBlocks(true).Count);
    }

    [Fact]
    public void One_that_went_some_other_way_is_replaced_by_the_next_character()
    {
        Begin("G  G  .  .  .  .  .\nG  G  .  .  .  .  .\n");
        // Removed directly instead of dying of age, so the replacement must come about without the
        // ageing path.
        Board.CurrentDusty!.RemoveForce();
        Player.WaitUntilIdle();
        Assert.Contains(Board.CurrentDusty!.Color, Controller.GameManager.CharacterInfos.Select(info => info.ColorDescriptor!.ColorName));
    }

    [Fact]
    public void As_a_rock_it_takes_along_everything_but_bubbles_until_the_last_rock_ends()
    {
        Begin(".  @1  .  r  *  G  G\n.  .  y  .  .  G  G\n");
        var dusty = Board.CurrentDusty!;
        dusty.PushBuff(new DBlockBuff_Rock(dusty, 2));
        dusty.PushBuff(new DBlockBuff_Rock(dusty, 10));
        // Three seconds end the first rock but not the second. If the first one took the changed
        // movement rule with it, r would stop the machine in the swipe below.
        Loop.Advance(30, 0.1f);
        Assert.Single(dusty.Buffs);
        Player.Swipe(Enum_Direction.Left);
        Assert.Equal(0, dusty.Row);
        // The bubble slides to column 0 and is not swallowed, so the machine stops beside it.
        Assert.Equal(1, dusty.Column);
        // 1 for r and 5 for the rainbow block. The y slides ahead to column 0 of the second row
        // and is not reached.
        Assert.Equal(6, dusty.TotalMatchWeight);
        Loop.Advance(100, 0.1f);
        Assert.Empty(dusty.Buffs);
        // The last rock to end must also give back the normal movement rule.
        Assert.Null(dusty.IsMovableFieldOverrided);
    }
}
