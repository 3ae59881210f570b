using System.Globalization;
using System.Numerics;

namespace Vorna.Engine;

/// <summary>The appearance of a text. Widths and distances are fractions of the font size, so that one style works at every size.</summary>
public sealed record TextStyle
{
    public static readonly Color Plum = new(0x4A / 255f, 0x2C / 255f, 0x5E / 255f);

    /// <summary>One of the game's own typefaces or a family of the system.</summary>
    public string Font { get; init; } = "Vorna-Bold";
    public float Size { get; init; } = 32;

    /// <summary>The fill colour; null leaves each text's own colour.</summary>
    public Color? Color { get; init; }

    /// <summary>0 for no outline.</summary>
    public float OutlineWidth { get; init; }
    public Color OutlineColor { get; init; } = Plum;

    /// <summary>Transparent for no shadow.</summary>
    public Color ShadowColor { get; init; } = new(0, 0, 0, 0);
    public Vector2 ShadowOffset { get; init; } = new(0, -0.08f);
    public float ShadowBlur { get; init; }

    /// <summary>From one baseline to the next.</summary>
    public float LineHeight { get; init; } = 1.24f;

    /// <summary>
    /// Uses proportional digits, for fixed texts such as "Level 11". By default digits have equal width, so that counters don't jitter.
    /// </summary>
    public bool CloseDigits { get; init; }

    /// <summary>
    /// Parses a style's file. Each line is a word and its values: <c>font Vorna-Heavy</c>, <c>color #FFFFFF</c>, <c>outline 0.1
    /// #4A2C5E</c>, <c>shadow 0 -0.08 #4A2C5E</c> with an optional blur. Anything left out keeps its default.
    /// </summary>
    public static TextStyle Parse(string text)
    {
        var style = new TextStyle();
        int number = 0;
        foreach (string line in text.Split('\n'))
        {
            number++;
            string[] words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            style = words switch
            {
                [] or ["#", ..] => style,
                ["font", var name] => style with { Font = name },
                ["color", var color] => style with { Color = Vorna.Engine.Color.Parse(color) },
                ["outline", var width, var color] =>
                    style with { OutlineWidth = Number(width), OutlineColor = Vorna.Engine.Color.Parse(color) },
                ["shadow", var x, var y, var color, .. var blur] when blur.Length < 2 => style with
                {
                    ShadowOffset = new Vector2(Number(x), Number(y)),
                    ShadowColor = Vorna.Engine.Color.Parse(color),
                    ShadowBlur = blur.Length > 0 ? Number(blur[0]) : 0,
                },
                _ => throw new FormatException($"line {number}: '{line.Trim()}' is not a font, color, outline or shadow"),
            };
        }
        return style;
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
