namespace Vorna.Engine;

/// <summary>
/// A text that keeps its own look and knows no tags, for messages before any content is there and for what players wrote.
/// </summary>
public class PlainText : TextBlock;
