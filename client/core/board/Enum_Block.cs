/*
 * Numbers the block kinds and move types, with NONE before them and MAX after.
 */
namespace Vorna;

public enum Enum_Block { NONE = -1, NORMAL, DUSTY, SKILL, ITEM, BUBBLE, RAINBOW, MAX }

public enum Enum_BlockMoveType { NONE = -1, MOVE, FIXED, MAX }
