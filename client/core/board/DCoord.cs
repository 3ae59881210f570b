using System.Numerics;

namespace Vorna;

/// <summary>
/// A place on the board, or a way across it: row 0 is the top one, column 0 the left one. All operators give shared objects,
/// so that thousands of steps a swipe make no garbage. Compare by value: the pool starts anew with each board.
/// </summary>
public sealed class DCoord(int row, int column)
{
    /// <summary>From one field to the next, in the units of the board.</summary>
    public static readonly Vector2 CoordDistance = new(0.86f, 0.86f);
    public static readonly DCoord Left = new(0, -1), Right = new(0, 1), Bottom = new(1, 0), Top = new(-1, 0);

    private static readonly Dictionary<int, DCoord> CoordPool = [];

    public int Row { get; } = row;
    public int Column { get; } = column;

    public static DCoord Memoize(int row, int column)
    {
        int key = GenerateHash(row, column);
        if (!CoordPool.TryGetValue(key, out var coord)) CoordPool.Add(key, coord = new DCoord(row, column));
        return coord;
    }

    /// <summary>Different for all places and ways that a board can have; it wraps on purpose.</summary>
    public static int GenerateHash(int row, int column) => unchecked(column - row * 1521134295 - 488302278);

    public static void ResetPool() => CoordPool.Clear();

    /// <summary>Where it lies on the board, y up.</summary>
    public Vector2 World => new(CoordDistance.X * Column, CoordDistance.Y * -Row);

    public DCoord Inverse() => Memoize(-Row, -Column);
    public DCoord Transpose() => Memoize(Column, Row);
    public DCoord Absoulte() => Memoize(Math.Abs(Row), Math.Abs(Column));

    /// <summary>For ways along one axis: how far, with its sign.</summary>
    public int Length() => Row + Column;

    public static DCoord operator +(DCoord a, DCoord b) => Memoize(a.Row + b.Row, a.Column + b.Column);
    public static DCoord operator -(DCoord a, DCoord b) => Memoize(a.Row - b.Row, a.Column - b.Column);
    public static DCoord operator *(DCoord a, DCoord b) => Memoize(a.Row * b.Row, a.Column * b.Column);
    public static DCoord operator *(DCoord a, int times) => Memoize(a.Row * times, a.Column * times);
    public static bool operator ==(DCoord? a, DCoord? b) =>
        ReferenceEquals(a, b) || (a is not null && b is not null && a.Row == b.Row && a.Column == b.Column);
    public static bool operator !=(DCoord? a, DCoord? b) => !(a == b);

    /// <summary>Null for what is no direction.</summary>
    public static DCoord? GetDirectionCoord(Enum_Direction direction) => direction switch
    {
        Enum_Direction.Left => Left,
        Enum_Direction.Top => Top,
        Enum_Direction.Right => Right,
        Enum_Direction.Bottom => Bottom,
        _ => null
    };

    public override bool Equals(object? obj) => obj is DCoord other && this == other;
    public override int GetHashCode() => GenerateHash(Row, Column);
    public override string ToString() => $"{Row},{Column}";
}
