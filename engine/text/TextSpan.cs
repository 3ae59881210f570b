namespace Vorna.Engine;

/// <summary>A stretch of a text that looks different from the rest; <c>Size</c> is 0 where it keeps the text's own.</summary>
internal readonly record struct TextSpan(int Start, int End, Color? Color, float Size, bool Bold, string? Sprite);
