/*
 * Names the two directions of a list; Horizontal is zero, hence the default.
 */
namespace Vorna;

public enum ListDirection { Horizontal, Vertical }
