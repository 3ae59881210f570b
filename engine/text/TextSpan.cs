namespace Vorna.Engine;

/// <summary>A range of text with its own formatting. A <c>Size</c> of 0 keeps the text's size.</summary>
internal readonly record struct TextSpan(int Start, int End, Color? Color, float Size, bool Bold, string? Sprite);
