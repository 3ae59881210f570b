namespace Vorna;

/// <summary>Sets of directions, a bit for each.</summary>
public static class DirectionOperator
{
    private static int Bit(Enum_Direction direction) => 1 << (int)direction;

    // Agreed names that nothing uses at present.
    public static bool Contain(int directionFlag, Enum_Direction direction) => (directionFlag & Bit(direction)) > 0;
    public static int Add(int directionFlag, Enum_Direction direction) => directionFlag | Bit(direction);
    public static int Sub(int directionFlag, Enum_Direction direction) => directionFlag & ~Bit(direction);
}
