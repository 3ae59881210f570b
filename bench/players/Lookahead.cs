/*
 * Searches a copy of the board for the swipe with the best prospects. Choose turns the stage's
 * blocks into pieces, and Best tries the four directions recursively, each on its own copy, so the
 * real stage is never touched. Swipe moves and merges the pieces, then Grow settles what the
 * merged ones have become. A path is worth the bites taken on the way plus the Potential of the
 * board at its end.
 */
namespace Vorna.Bench;

/// <summary>
/// A skilled player's choice of swipe. It looks ahead, and feeds the toy machine small bites only when no big one can be built up.
/// </summary>
sealed class Lookahead
{
    /// <summary>
    /// Three swipes deep means at most 4 + 16 + 64 = 84 simulated swipes for one choice.
    /// </summary>
    private const int Depth = 3;

    private sealed class Piece
    {
        public required Enum_Block Kind;
        public required Enum_BlockColor Color;
        public required int Step, Row, Column, Size;
        /// <summary>
        /// Steps gained by merging during the current swipe. Grow adds them to Step and sets this
        /// back to 0.
        /// </summary>
        public int Taken;

        public Piece Copy() => new() { Kind = Kind, Color = Color, Step = Step, Row = Row, Column = Column, Size = Size };
    }

    private readonly List<Piece> _pieces;
    /// <summary>
    /// Steps that the machine has swallowed. Each copy starts at 0, so it covers a single swipe.
    /// </summary>
    private int _eaten;

    private Lookahead(List<Piece> pieces) => _pieces = pieces;

    public static Enum_Direction Choose(DInGameController stage)
    {
        var machine = stage.BoardManager.CurrentDusty!;
        var board = new Lookahead([.. stage.BoardManager.GetBoardBlocks(true).Select(block => new Piece
        {
            Kind = block.BlockType, Color = block.Color, Step = block.Step, Row = block.Row, Column = block.Column, Size = block.Size,
        })]);
        // Blocks saved up for a big bite are worth less as the machine's time runs out.
        return board.Best(Depth, Math.Clamp(machine.LifeTime / 6, 0, 1) * 0.4).Direction;
    }

    private (double Worth, Enum_Direction Direction) Best(int depth, double savedWeight)
    {
        if (depth == 0) return (Potential(savedWeight), Enum_Direction.None);
        var best = (Worth: double.MinValue, Direction: Enum_Direction.Left);
        foreach (var direction in StagePlayer.Directions)
        {
            var after = new Lookahead(_pieces.ConvertAll(piece => piece.Copy()));
            // A swipe that moves nothing is no choice. If that holds for all four, the board is
            // valued as it stands and Left is returned.
            if (!after.Swipe(direction)) continue;
            // The factor makes a later bite worth slightly less than the same bite now.
            double worth = Points(after._eaten) + after.Best(depth - 1, savedWeight).Worth * 0.95;
            if (worth > best.Worth) best = (worth, direction);
        }
        return best.Worth == double.MinValue ? (Potential(savedWeight), Enum_Direction.Left) : best;
    }

    /// <summary>
    /// Grows with the square, so one bite of 6 steps (49) beats two bites of 3 (16 each).
    /// </summary>
    private static double Points(int steps) => steps == 0 ? 0 : (steps + 1) * (steps + 1);

    private double Potential(double savedWeight)
    {
        var machine = _pieces.Find(piece => piece.Kind == Enum_Block.DUSTY);
        int rainbows = _pieces.Where(piece => piece.Kind == Enum_Block.RAINBOW).Sum(piece => piece.Step);
        int own = _pieces.Where(piece => piece.Kind == Enum_Block.NORMAL && piece.Color == machine?.Color).Sum(piece => piece.Step);
        // Rainbows keep a floor of 0.6 whatever the saved weight, and each piece on the board
        // costs 2. With weight 0.4, 2 rainbow steps, 3 of the machine's colour and 10 pieces:
        // max(0.4 * 36, 0.6 * 9) - 20 = -5.6.
        return Math.Max(savedWeight * Points(rainbows + own), 0.6 * Points(rainbows)) - 2 * _pieces.Count;
    }

    /// <summary>Whether anything has moved.</summary>
    private bool Swipe(Enum_Direction direction)
    {
        var way = DCoord.GetDirectionCoord(direction)!;
        // How far a piece's front edge lies along the way. Towards higher rows or columns that is
        // the far edge, so the size counts: a piece of size 2 at column 1 going right leads with
        // 3.
        int Lead(Piece piece) => piece.Row * way.Row + piece.Column * way.Column + (way.Row + way.Column > 0 ? piece.Size : 0);
        bool hasMoved = false;
        // The front pieces go first and clear the way for those behind. Merging removes pieces
        // from the list, hence the array to walk over and the test whether the piece is still
        // there.
        foreach (var piece in _pieces.OrderByDescending(Lead).ToArray())
            while (_pieces.Contains(piece) && Step(piece, piece.Row + way.Row, piece.Column + way.Column)) hasMoved = true;
        Grow();
        return hasMoved;
    }

    // Moves a piece to the next field, unless the edge or another piece is in its way.
    private bool Step(Piece piece, int row, int column)
    {
        if (row < 0 || column < 0 || row + piece.Size > DInGameDefine.FIELD_ROW || column + piece.Size > DInGameDefine.FIELD_COL)
            return false;
        // Finds the pieces whose squares overlap the target square. A large piece can meet several
        // at once, and must be able to merge with each of them to move.
        var ahead = _pieces.FindAll(other => other != piece && other.Row < row + piece.Size
            && row < other.Row + other.Size && other.Column < column + piece.Size && column < other.Column + other.Size);
        if (!ahead.TrueForAll(other => BlockRules.CanMerge(piece.Kind, piece.Color, other.Kind, other.Color)))
            return false;
        foreach (var other in ahead) Merge(piece, other);
        (piece.Row, piece.Column) = (row, column);
        return true;
    }

    private void Merge(Piece mover, Piece other)
    {
        // The mover disappears into the piece it hits, except that the machine swallows what it
        // runs into. Steps go to _eaten when the machine is involved, otherwise to the piece that
        // remains.
        var gone = mover.Kind == Enum_Block.DUSTY ? other : mover;
        if (gone == mover && other.Kind != Enum_Block.DUSTY) other.Taken += gone.Step + gone.Taken;
        else _eaten += gone.Step + gone.Taken;
        _pieces.Remove(gone);
    }

    // Merged pieces of the machine's colour gain steps; others have vanished.
    private void Grow()
    {
        var color = _pieces.Find(piece => piece.Kind == Enum_Block.DUSTY)?.Color;
        // Runs after all movement, so a piece keeps its old steps and kind until the swipe is
        // over.
        _pieces.RemoveAll(piece => piece.Taken > 0 && piece.Color != color);
        foreach (var piece in _pieces)
        {
            piece.Step = Math.Min(piece.Step + piece.Taken, InGameData.BlockMaxStep);
            if (piece.Step == InGameData.BlockMaxStep) piece.Kind = Enum_Block.RAINBOW;
            piece.Taken = 0;
        }
    }
}
