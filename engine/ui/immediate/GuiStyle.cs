namespace Vorna.Engine;

/// <summary>The look of a control of <see cref="Gui"/>. Make one of your own from another with <c>with</c>.</summary>
[Wired]
public sealed record GuiStyle
{
    public static readonly GuiStyle Label = new();
    public static readonly GuiStyle Box = new() { Background = new(0.14f, 0.14f, 0.16f) };
    public static readonly GuiStyle Field = new() { Background = new(0.06f, 0.06f, 0.07f) };
    public static readonly GuiStyle Button = new()
    {
        Background = new(0.29f, 0.3f, 0.35f),
        HoverBackground = new(0.37f, 0.39f, 0.46f),
        Alignment = TextAlignment.Center,
    };

    /// <summary>The name in a <see cref="GuiSkin"/>.</summary>
    [Wired] public string Name { get; init; } = "";
    [Wired] public Color TextColor { get; init; } = Color.White;
    [Wired] public Color Background { get; init; } = Color.Clear;
    [Wired] public Color? HoverBackground { get; init; }
    /// <summary>The background of a pressed button, and of a toggle that is on.</summary>
    [Wired] public Color OnBackground { get; init; } = new(0, 0.4f, 0.6f);
    /// <summary>The shape of the background, which takes its colour; null for a plain rectangle.</summary>
    [Wired] public Sprite? Face { get; init; }
    [Wired] public TextAlignment Alignment { get; init; } = TextAlignment.Left;
    [Wired] public float TextSize { get; init; } = 15;
    [Wired] public float Padding { get; init; } = 4;
    /// <summary>The control's inset from its given rectangle.</summary>
    [Wired] public float Margin { get; init; }
    /// <summary>Whether a text that is too long wraps instead of shrinking.</summary>
    [Wired] public bool Wraps { get; init; }
    /// <summary>Whether a text that is too long ends in "…" instead of shrinking. Not for texts with tags.</summary>
    [Wired] public bool Cuts { get; init; }
    /// <summary>The text may hold the tags of a <see cref="Engine.Label"/>.</summary>
    [Wired] public bool HasTags { get; init; }

    /// <summary>The height of a control with one line.</summary>
    public float LineHeight => MathF.Ceiling(TextSize * 1.3f) + 2 * Padding;

    /// <summary>A copy with another background colour. A style that highlights on hover still does.</summary>
    public GuiStyle On(Color color) =>
        this with { Background = color, HoverBackground = HoverBackground == null ? null : Color.Lerp(color, Color.White, 0.14f) };

    public static GuiStyle Named(string name) => name.ToLowerInvariant() switch
    {
        "label" => Label,
        "button" => Button,
        "box" => Box,
        "textfield" => Field,
        _ => throw new ArgumentException($"There is no style '{name}'."),
    };
}
