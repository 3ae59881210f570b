namespace Vorna.Bench;

/// <summary>
/// A skilled player's choice of swipe. It looks ahead, and feeds the toy machine small bites only when no big one can be built up.
/// </summary>
sealed class Lookahead
{
    private const int Depth = 3;

    private sealed class Piece
    {
        public required Type Kind;
        public required Enum_BlockColor Color;
        public required int Step, Row, Column, Size;
        public int Taken;

        public bool Is<T>() => Kind == typeof(T);
        public Piece Copy() => new() { Kind = Kind, Color = Color, Step = Step, Row = Row, Column = Column, Size = Size };
    }

    private readonly List<Piece> _pieces;

    private Lookahead(List<Piece> pieces) => _pieces = pieces;

    public static Enum_Direction Choose(DInGameController stage)
    {
        var machine = stage.BoardManager.CurrentDusty!;
        var board = new Lookahead([.. stage.BoardManager.GetBoardBlocks(true).Select(block => new Piece
        {
            Kind = block.GetType(), Color = block.Color, Step = block.Step, Row = block.Row, Column = block.Column, Size = block.Size,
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
            if (!after.Swipe(direction, out int eaten)) continue;
            double worth = Points(eaten) + after.Best(depth - 1, savedWeight).Worth * 0.95;
            if (worth > best.Worth) best = (worth, direction);
        }
        return best.Worth == double.MinValue ? (Potential(savedWeight), Enum_Direction.Left) : best;
    }

    private static double Points(int steps) => steps == 0 ? 0 : (steps + 1) * (steps + 1);

    private double Potential(double savedWeight)
    {
        var machine = _pieces.Find(piece => piece.Is<DDustyBlockActor>());
        int rainbows = _pieces.Where(piece => piece.Is<DRainbowBlockActor>()).Sum(piece => piece.Step);
        int own = _pieces.Where(piece => piece.Is<DNormalBlockActor>() && piece.Color == machine?.Color).Sum(piece => piece.Step);
        return Math.Max(savedWeight * Points(rainbows + own), 0.6 * Points(rainbows)) - 2 * _pieces.Count;
    }

    private bool Swipe(Enum_Direction direction, out int eaten)
    {
        var way = DCoord.GetDirectionCoord(direction)!;
        bool hasMoved = false;
        eaten = 0;
        int Lead(Piece piece) => piece.Row * way.Row + piece.Column * way.Column + (way.Row + way.Column > 0 ? piece.Size : 0);
        foreach (var piece in _pieces.OrderByDescending(Lead).ToArray())
        {
            while (_pieces.Contains(piece))
            {
                int row = piece.Row + way.Row, column = piece.Column + way.Column;
                if (row < 0 || column < 0 || row + piece.Size > DInGameDefine.FIELD_ROW || column + piece.Size > DInGameDefine.FIELD_COL)
                    break;
                var ahead = _pieces.FindAll(other => other != piece && other.Row < row + piece.Size
                    && row < other.Row + other.Size && other.Column < column + piece.Size && column < other.Column + other.Size);
                if (!ahead.TrueForAll(other => CanMerge(piece, other))) break;
                hasMoved = true;
                foreach (var other in ahead)
                {
                    if (piece.Is<DDustyBlockActor>() || other.Is<DDustyBlockActor>())
                    {
                        var food = piece.Is<DDustyBlockActor>() ? other : piece;
                        eaten += food.Step + food.Taken;
                        _pieces.Remove(food);
                    }
                    else
                    {
                        other.Taken += piece.Step + piece.Taken;
                        _pieces.Remove(piece);
                    }
                }
                (piece.Row, piece.Column) = (row, column);
            }
        }
        var color = _pieces.Find(piece => piece.Is<DDustyBlockActor>())?.Color;
        _pieces.RemoveAll(piece => piece.Taken > 0 && piece.Color != color);
        foreach (var piece in _pieces)
        {
            piece.Step = Math.Min(piece.Step + piece.Taken, 5);
            if (piece.Step == 5) piece.Kind = typeof(DRainbowBlockActor);
            piece.Taken = 0;
        }
        return hasMoved;
    }

    private static bool CanMerge(Piece one, Piece other)
    {
        if (one.Is<DDustyBlockActor>()) return Feeds(other, one);
        if (other.Is<DDustyBlockActor>()) return Feeds(one, other);
        return one.Is<DNormalBlockActor>() && other.Is<DNormalBlockActor>() && one.Color == other.Color;
    }

    private static bool Feeds(Piece food, Piece machine) =>
        food.Is<DRainbowBlockActor>() || food.Is<DSkillBlockActor>() || (food.Is<DNormalBlockActor>() && food.Color == machine.Color);
}
