/*
 * Checks which swipe is suggested to a hesitating player, from the trial on a copied board to the
 * arrow on the screen. Boards are written as text: a small letter is a block, and a capital letter
 * filling two by two fields is the toy machine. Fill puts the text on the board. The guide is then
 * either asked directly through FindSwipe or PlayGuide, or left to start by itself once the
 * controller is in the idle state, where it depends on the frames that pass.
 */
using Vorna.Engine;
using VornaGuide;

namespace Vorna.Tests;

/// <summary>The swipe that is suggested when the player hesitates.</summary>
public sealed class GuideTests : BoardTest
{
    private DInGameGuideSystem Guide => Controller.InGameGuideSystem;

    [Theory]
    // Two rows, the swipe, what the toy machine swallows, the largest merge of its colour and that of others.
    [InlineData("r . r . . B B", ". . . . . B B", Enum_Direction.Left, 0, 0, 2)]
    [InlineData("r b r . . B B", ". . . . . B B", Enum_Direction.Left, 0, 0, 0)]
    [InlineData("r . . . . R R", "* . . . . R R", Enum_Direction.Left, 2, 0, 0)]
    [InlineData("r . . . . R R", "b . . . . R R", Enum_Direction.Left, 0, 0, 0)]
    [InlineData("r r . R R . .", ". . . R R . .", Enum_Direction.Right, 2, 0, 0)]
    [InlineData("r . r . b B B", ". . . . . B B", Enum_Direction.Right, 1, 0, 2)]
    [InlineData("b . b g . B B", ". . . . . B B", Enum_Direction.Right, 0, 2, 0)]
    [InlineData("@1 . r . R R .", ". . r . R R .", Enum_Direction.Left, 1, 0, 0)]
    public void A_swipe_is_tried_on_a_copy(string upper, string lower, Enum_Direction direction, int fed, int ofItsColour, int ofOthers)
    {
        // Two empty rows come first, so the given rows become rows 2 and 3. With "r . . . . R R"
        // over "b . . . . R R", a swipe to the left feeds nothing, because the b is of another
        // colour and stands in the way of the machine's lower half.
        Fill($"{Empty}{Empty}{upper}\n{lower}");
        var copy = SwipeCopy(direction);
        Assert.Equal(fed, copy.GetToyMachineMatchResult().MatchBlockCount);
        Assert.Equal(ofItsColour, copy.GetNormalBlockToyMachineColorResults().MatchBlockCount);
        Assert.Equal(ofOthers, copy.GetNormalBlockExceptToyMachineColorResults().MatchBlockCount);
    }

    [Theory]
    // The upper rows, the suggested swipe, and which blocks flash. Feeding is preferred to merging.
    [InlineData(". . r g . . . / . . . . . . . / . . R R . . . / . . R R . . . / . . . . . . . / . . . . . . . / b . . . . b .",
        Enum_Direction.Bottom, "0,2")]
    [InlineData("b r . . R R . / b . . . R R . / b . . . . . .", Enum_Direction.Right, "0,1")]
    // If both directions merge equally, the swipe goes towards the toy machine.
    [InlineData("g . . . g . . / . . . . . . . / . . . . . . . / . . . . . . . / . . . R R . . / . . . R R . .",
        Enum_Direction.Left, "0,0 0,4")]
    [InlineData("g . . . g . . / . . . . . . . / . . . . . . . / . . . . . . . / . . . . R R . / . . . . R R .",
        Enum_Direction.Right, "0,0 0,4")]
    [InlineData("g . . . . . . / . . . . . . . / . . . . . . . / g . . . . . . / . . . . R R . / . . . . R R .",
        Enum_Direction.Bottom, "0,0 3,0")]
    public void The_best_swipe_is_suggested(string rows, Enum_Direction direction, string flashing)
    {
        // The two cases with g in columns 0 and 4 differ just in the machine's place: in columns 3
        // and 4 it draws the swipe to the left, in columns 4 and 5 to the right.
        Fill(rows);
        var swipe = Guide.FindSwipe(Board)!;
        Assert.Equal(direction, swipe.Direction);
        // Sorted by row and column, so that the order in which the guide lists the fields doesn't
        // matter.
        Assert.Equal(flashing, string.Join(" ", swipe.HighlightCoords.OrderBy(coord => coord.Row).ThenBy(coord => coord.Column)));
    }

    [Fact]
    public void When_nothing_merges_the_arrow_still_runs_along_the_toy_machine()
    {
        Fill($"{Empty}{Empty}. . R R . . .\n. . R R . . .");
        // The direction can differ from call to call, so the guide is asked twenty times. For a
        // swipe to the left, the units run from column 6 down to column 0, and the first and last
        // cover both rows of the machine.
        for (int i = 0; i < 20; i++)
        {
            var swipe = Guide.FindSwipe(Board)!;
            Assert.Empty(swipe.HighlightCoords);
            Assert.Equal(7, swipe.Units.Count);
            if (swipe.Direction != Enum_Direction.Left) continue;
            Assert.Equal(["2,6", "3,6"], swipe.Units[0].Fields.ConvertAll(field => field.GetCoord().ToString()));
            Assert.Equal(["2,0", "3,0"], swipe.Units[^1].Fields.ConvertAll(field => field.GetCoord().ToString()));
        }
    }

    [Fact]
    public void A_swipe_that_moves_nothing_is_not_suggested()
    {
        // The machine fills the top left corner and b stands right below it at the edge, so
        // neither a swipe to the left nor one upwards would move anything.
        Fill("R R . . . . . / R R . . . . . / b . . . . . .");
        for (int i = 0; i < 20; i++)
            Assert.True(Guide.FindSwipe(Board)!.Direction is Enum_Direction.Right or Enum_Direction.Bottom);
    }

    [Fact]
    public void A_hint_comes_after_a_while_and_goes_with_the_next_swipe()
    {
        Fill($"{Empty}{Empty}. . R R . . r\n. . R R . . .");
        Controller.SetState<DInGameState_Idle>();
        // At sixty frames a second the hint has to start between 3.3 and 3.7 seconds: not yet
        // after 200 frames, but by frame 220.
        Loop.Advance(200);
        Assert.False(Guide.IsPlaying);
        Loop.Advance(20);
        Assert.True(Guide.IsPlaying);
        Assert.True(CountEffects() > 0);
        Player.Swipe(Enum_Direction.Left);
        Assert.False(Guide.IsPlaying);
        Assert.Equal(0, CountEffects());
    }

    [Fact]
    public void An_arrow_that_is_played_by_hand_tells_its_end_once()
    {
        Fill($"{Empty}{Empty}. . R R . . r\n. . R R . . .");
        Guide.PlayGuide(Board);
        int ends = 0;
        Find.All<DInGameGuideArrow>().First().Play(() => ends++);
        // Play must not call back at once. After ten more seconds exactly one call is expected, so
        // an arrow that reports its end repeatedly fails here.
        Assert.Equal(0, ends);
        Loop.Advance(600);
        Assert.Equal(1, ends);
    }

    private static int CountEffects() =>
        Find.All<DEffectEmitter>().Count(effect => effect.GameObject.Name.StartsWith("Effect_Guide", StringComparison.Ordinal));

    [Fact]
    public void Without_a_toy_machine_no_hint_comes()
    {
        Fill($"{Empty}{Empty}r . r . . . .");
        Board.MaintainToyMachine = _ => true;
        Controller.SetState<DInGameState_Idle>();
        // Well past the 220 frames by which a hint plays when there is a machine, although the two
        // r could merge.
        Loop.Advance(300);
        Assert.False(Guide.IsPlaying);
    }
}
