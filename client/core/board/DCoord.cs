using System.Numerics;

namespace Vorna;

/// <summary>
/// A position or offset on the board; row 0 is at the top and column 0 on the left. Operators return pooled instances, so that swipes
/// don't allocate. Compare by value, because the pool is reset for each board.
/// </summary>
public sealed class DCoord(int row, int column)
{
    /// <summary>The distance between neighbouring fields, in board units.</summary>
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

    /// <summary>Unique for all positions and offsets on a board. The overflow is intended.</summary>
    public static int GenerateHash(int row, int column) => unchecked(column - row * 1521134295 - 488302278);

    public static void ResetPool() => CoordPool.Clear();

    /// <summary>The position in board space, with y up.</summary>
    public Vector2 World => new(CoordDistance.X * Column, CoordDistance.Y * -Row);

    public static DCoord operator +(DCoord a, DCoord b) => Memoize(a.Row + b.Row, a.Column + b.Column);
    public static DCoord operator -(DCoord a, DCoord b) => Memoize(a.Row - b.Row, a.Column - b.Column);
    public static DCoord operator *(DCoord a, DCoord b) => Memoize(a.Row * b.Row, a.Column * b.Column);
    public static DCoord operator *(DCoord a, int times) => Memoize(a.Row * times, a.Column * times);
    public static bool operator ==(DCoord? a, DCoord? b) =>
        ReferenceEquals(a, b) || (a is not null && b is not null && a.Row == b.Row && a.Column == b.Column);
    public static bool operator !=(DCoord? a, DCoord? b) => !(a == b);

    /// <summary>Null for an invalid direction.</summary>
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

    public DCoord Transpose() => Memoize(Column, Row);
    public DCoord Absoulte() => Memoize(Math.Abs(Row), Math.Abs(Column));

    // Agreed names that nothing uses at present.
    public DCoord Inverse() => Memoize(-Row, -Column);

    /// <summary>The signed length of an offset along one axis.</summary>
    public int Length() => Row + Column;
}
