/*
 * Holds the board's fixed numbers and turns directions round.
 */
namespace Vorna;

public static class DInGameDefine
{
    public const int FIELD_ROW = 7, FIELD_COL = 7;
    public const int BLOCK_COLOR_COUNT = 4;
    public const int NEXT_BLOCK_DEFAULT_LEVEL = 1;
    public const int CONST_NEXT_BLOCK_CREATE_COUNT = 1;
    public const float FEVER_CHARACTER_ANIM_SPEED = 3;
    /// <summary>The range of combo sounds; longer combos repeat the last one.</summary>
    public const int COMBO_SOUND_MIN_VALUE = 1, COMBO_SOUND_MAX_VALUE = 6;

    /// <summary>
    /// Relies on opposite directions being two apart in the enumeration: Left 0 becomes Right 2,
    /// and Bottom 3 becomes 5 % 4 = 1, Top. None and Count give None.
    /// </summary>
    public static Enum_Direction OppositeDirection(Enum_Direction direction) =>
        direction is >= Enum_Direction.Left and < Enum_Direction.Count ? (Enum_Direction)(((int)direction + 2) % 4) : Enum_Direction.None;
}
