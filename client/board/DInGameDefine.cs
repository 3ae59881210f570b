/*
 * Gives the field's size, 7 by 7, as compile-time constants.
 */
namespace Vorna;

public static class DInGameDefine
{
    public const int FIELD_ROW = 7, FIELD_COL = 7;
}
