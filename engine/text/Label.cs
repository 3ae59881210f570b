using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// A styled text with outline and shadow. Supports the tags <c>&lt;color=#rrggbb&gt;</c>, <c>&lt;size=40&gt;</c>, <c>&lt;b&gt;</c> and
/// <c>&lt;sprite name="…"&gt;</c>.
/// </summary>
public class Label : TextBlock
{
    /// <summary>Finds the sprites that texts name in their tags.</summary>
    public static Func<string, Sprite?>? Icons { get; set; }

    [Wired] public Color ShadowColor { get => Style.ShadowColor; set => Style = Style with { ShadowColor = value }; }
    [Wired] public Vector2 ShadowOffset { get => Style.ShadowOffset; set => Style = Style with { ShadowOffset = value }; }
    [Wired] public float ShadowBlur { get => Style.ShadowBlur; set => Style = Style with { ShadowBlur = value }; }
    [Wired] public bool CloseDigits { get => Style.CloseDigits; set => Style = Style with { CloseDigits = value }; }

    /// <summary>Applies a style, but keeps the size and spacing, and also the colour if the style has none.</summary>
    public void ApplyStyle(TextStyle style)
    {
        Style = style with { Size = Size, LineHeight = LineHeight, CloseDigits = CloseDigits };
        if (style.Color is { } color) Color = color;
    }

    private protected override void Write(TextLayout layout) => layout.Write(Text, Style, tags: true, Icons);
}
