using System.Text.RegularExpressions;
using Vorna.Engine;
using VornaGuide;

namespace Vorna.Tests;

public sealed class SwipeTests : BoardTest
{
    /// <summary>Its rows, without empty ones.</summary>
    private static string Rows(string board)
    {
        var left = board.Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(line => string.Join(' ', line.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
        return string.Join(" / ", left).Replace(" / . . . . . . .", "");
    }

    /// <summary>The fields that are taken after the swipe on the copy with which hints are found.</summary>
    private string RowsOfCopy(Enum_Direction direction)
    {
        var copy = SwipeCopy(direction);
        // Merged blocks vanish, except in the toy machine's colour.
        bool IsTaken(Field field) => field.Block is { } block
            && (field.Blocks.Count == 1 || block is ToyMachine || block.Color == Board.CurrentDusty!.Color);
        return Rows(string.Concat(Board.BoardFields.Select(field =>
            (IsTaken(copy.FindField(field.Row, field.Column)!) ? "x " : ". ") + (field.Column == 6 ? "\n" : ""))));
    }

    [Theory]
    // A block slides up to the edge or the next block.
    [InlineData("r . . b . . . / . . . . . . . / R R . . . . . / R R . . . . .", Enum_Direction.Right,
        ". . . . . r b / . . . . . R R / . . . . . R R")]
    // Blocks of one colour that meet vanish. In the machine's colour they grow instead, and finally become a rainbow block.
    [InlineData("r . r r . b r / . . . . . . . / . . . . G G . / . . . . G G .", Enum_Direction.Left,
        ". b r . . . . / G G . . . . . / G G . . . . .")]
    [InlineData("g . g2 . . . . / g3 . g . g . . / . . . . G G . / . . . . G G .", Enum_Direction.Left,
        "g3 . . . . . . / * . . . . . . / G G . . . . . / G G . . . . .")]
    [InlineData("G G . g r . . / G G . . . . . / . . . r g . . / . . . r . . .", Enum_Direction.Top, "G G . g r . . / G G . . g . .")]
    // The toy machine swallows what slides into it and what it slides into, and keeps moving.
    [InlineData("G G . g . . g2 / G G . * !1 . .", Enum_Direction.Left, "G G . . . . . / G G . . . . .")]
    [InlineData(". g * G G . . / . . g G G . .", Enum_Direction.Left, "G G . . . . . / G G . . . . .")]
    // Bubbles and rainbow blocks merge with nothing else; another colour stops the machine.
    [InlineData("* . * @1 . @1 r / . . . . . . . / . . . . G G . / . . . . G G .", Enum_Direction.Left,
        "* * @1 @1 r . . / G G . . . . . / G G . . . . .")]
    [InlineData(". r . G G . . / . . . G G . .", Enum_Direction.Left, "r G G . . . . / . G G . . . .")]
    // The machine takes an item block of its colour, which stops beside it when it moves by itself.
    [InlineData(". . =g G G . . / . . . G G . .", Enum_Direction.Left, "G G . . . . . / G G . . . . .")]
    [InlineData("=g . . . . G G / . . . . . G G", Enum_Direction.Right, ". . . . =g G G / . . . . . G G")]
    public void Blocks_slide_merge_and_stop(string before, Enum_Direction direction, string after)
    {
        Lay(before);
        string ofCopy = RowsOfCopy(direction);
        Player.Swipe(direction);
        Assert.Equal(after, Rows(BoardText.Write(Board)));
        Assert.Equal(Regex.Replace(after, "[^ ./]+", "x"), ofCopy);
    }

    [Fact]
    public void A_skill_block_goes_off_when_it_is_swallowed()
    {
        Lay("G G . . . . . / G G . * !1 . r");
        Player.Swipe(Enum_Direction.Left);
        Assert.Equal("G G . . . . . / G G . . . . .", Rows(BoardText.Write(Board)));
    }

    [Fact]
    public void Every_kind_of_blocks_has_its_row_and_can_be_written()
    {
        Assert.Equal(Enumerable.Range(0, (int)Enum_Block.MAX), BlockKind.All.Select(kind => (int)kind.Type).Order());
        const string board = "r b2 =g @2 !3 * . / G G . . . . . / G G . . . . .";
        Lay(board);
        Assert.Equal(board, Rows(BoardText.Write(Board)));
        Assert.Equal(BlockKind.All.Select(kind => kind.Type).Order(),
            Board.GetBoardBlocks(true).Select(block => block.BlockType).Distinct().Order());
    }

    [Fact]
    public void Blocks_are_seen_to_move_in_the_frame_after_the_swipe()
    {
        Lay("G G . . . . r / G G . . . . .");
        var block = Board.FindField(0, 6)!.Block!;
        float before = block.Transform.Position.X;
        Input.Press(new(300, 300));
        Input.Move(new(200, 300));
        Loop.Advance(1);
        Assert.Equal(before, block.Transform.Position.X);
        Loop.Advance(1);
        Assert.True(Controller.IsCurrState<DInGameState_Reaction>());
        Loop.Advance(1);
        Assert.True(block.Transform.Position.X < before - 1 / Sprite.WorldScale);
    }

    [Fact]
    public void A_board_that_is_stuck_gives_way_a_little_and_can_be_swiped_on()
    {
        Lay("G G r . . . . / G G y . . . . / r y . . . . .");
        var block = Board.FindField(0, 2)!.Block!;
        var place = block.Transform.Position;
        Assert.False(Board.Swipe(Enum_Direction.Left));
        Loop.Advance(4);
        Assert.False(Board.Swipe(Enum_Direction.Top));
        Assert.True(block.Transform.Position.X < place.X && Controller.IsCurrState<DInGameState_Idle>());
        Loop.Advance(20);
        Assert.Equal(place, block.Transform.Position);
    }

    [Fact]
    public void The_same_seed_and_swipes_give_the_same_board()
    {
        static string Play()
        {
            Chance.Seed(7);
            var stage = LocalStage.Open();
            while (stage.LockUserInput) Loop.Advance(1);
            stage.SetState<DInGameState_Init>();
            var player = new RandomPlayer(stage);
            player.WaitUntilIdle();
            player.Play(50);
            string board = BoardText.Write(stage.BoardManager);
            stage.GameObject.Destroy();
            return board;
        }
        Controller.GameObject.Destroy();
        Assert.Equal(Play(), Play());
    }
}
