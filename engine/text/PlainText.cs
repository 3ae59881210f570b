namespace Vorna.Engine;

/// <summary>Text without styles or tags, for messages shown before content is loaded and for what players wrote.</summary>
public class PlainText : TextBlock;
