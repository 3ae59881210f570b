using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>What surrounds the letters of a text, as a file below "Fonts" says. Widths are shares of the text's size.</summary>
public sealed class FontMaterial
{
    public float OutlineWidth;
    public Color OutlineColor = TextStyle.Plum;
    public Color ShadowColor = new(0, 0, 0, 0);
    public float ShadowX, ShadowY = -0.08f, ShadowBlur;

    public TextStyle On(TextStyle font) => font with
    {
        OutlineWidth = OutlineWidth, OutlineColor = OutlineColor, ShadowColor = ShadowColor, ShadowOffset = new Vector2(ShadowX, ShadowY), ShadowBlur = ShadowBlur
    };
}
