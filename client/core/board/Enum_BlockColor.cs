/*
 * Numbers the block colours from 0, with Count behind the last.
 */
namespace Vorna;

public enum Enum_BlockColor { None = -1, Red, Orange, Yellow, Green, Blue, Purple, Pink, White, Count }
