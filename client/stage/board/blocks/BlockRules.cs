namespace Vorna;

/// <summary>Which blocks merge: for the board, and for all who try out swipes on a copy of it.</summary>
public static class BlockRules
{
    /// <summary>Whether the toy machine swallows such a block when it gets there. An item block can't go into it by itself.</summary>
    public static bool IsFood(Enum_Block kind, Enum_BlockColor color, Enum_BlockColor machineColor) => kind switch
    {
        Enum_Block.SKILL or Enum_Block.RAINBOW => true,
        Enum_Block.NORMAL or Enum_Block.ITEM => color == machineColor,
        _ => false
    };

    /// <summary>Whether a moving block can enter the field of the other one, and so merge with it.</summary>
    public static bool CanMerge(Enum_Block mover, Enum_BlockColor moverColor, Enum_Block other, Enum_BlockColor otherColor) => mover switch
    {
        Enum_Block.DUSTY => IsFood(other, otherColor, moverColor),
        Enum_Block.NORMAL => other is Enum_Block.NORMAL or Enum_Block.DUSTY && otherColor == moverColor,
        Enum_Block.RAINBOW or Enum_Block.SKILL => other == Enum_Block.DUSTY,
        _ => false
    };
}
