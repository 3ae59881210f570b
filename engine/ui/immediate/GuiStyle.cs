namespace Vorna.Engine;

/// <summary>The look of a control of <see cref="Gui"/>.</summary>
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

    public Color TextColor { get; init; } = Color.White;
    public Color Background { get; init; } = Color.Clear;
    public Color? HoverBackground { get; init; }
    public TextAlignment Alignment { get; init; } = TextAlignment.Left;
    public float TextSize { get; init; } = 15;
    public float Padding { get; init; } = 4;
    /// <summary>Without it a text that is too long gets smaller.</summary>
    public bool Wraps { get; init; }

    /// <summary>The height of a control with one line.</summary>
    public float LineHeight => MathF.Ceiling(TextSize * 1.3f) + 2 * Padding;

    public static GuiStyle Named(string name) => name switch
    {
        "button" => Button,
        "box" => Box,
        _ => throw new ArgumentException($"There is no style '{name}'."),
    };
}
