/*
 * Numbers the directions clockwise, which OppositeDirection needs for its arithmetic.
 */
namespace Vorna;

public enum Enum_Direction { None = -1, Left, Top, Right, Bottom, Count }
