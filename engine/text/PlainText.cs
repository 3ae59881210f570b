namespace Vorna.Engine;

/// <summary>A text without styles and tags, for messages before any content is there and for what players wrote.</summary>
public class PlainText : TextBlock;
