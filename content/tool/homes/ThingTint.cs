/*
 * Rewrites the text of a drawing before HomeStep cuts it: the listed colours take the hue and
 * saturation of the family's base colour, and one common shift of lightness.
 */
using SkiaSharp;

namespace Vorna.Content;

/// <summary>Recolours some colours of a drawing with a palette family, keeping their relative lightness.</summary>
sealed record ThingTint(RigLine Line, string Family, string[] Colours)
{
    public string Apply(string drawing)
    {
        var family = Palette.Read(Line.Source).GetValueOrDefault(Family) ?? throw Line.Error($"the palette has no {Family}");
        // The match is by exact text, so upper and lower case count.
        if (Array.Find(Colours, colour => !drawing.Contains(colour)) is { } missing)
            throw Line.Error($"the drawing has no {missing}");
        SKColor.Parse(family["base"]).ToHsl(out float hue, out float saturation, out float lightness);
        // With a base lightness of 40 and colours of 50 and 70, the average is 60 and the lift
        // -20, giving 30 and 50.
        float lift = lightness - Colours.Average(Lightness);
        foreach (string colour in Colours)
        {
            var tinted = SKColor.FromHsl(hue, saturation, Math.Clamp(Lightness(colour) + lift, 0, 100));
            drawing = drawing.Replace(colour, $"#{tinted.Red:X2}{tinted.Green:X2}{tinted.Blue:X2}");
        }
        return drawing;
    }

    private static float Lightness(string colour)
    {
        SKColor.Parse(colour).ToHsl(out _, out _, out float lightness);
        return lightness;
    }
}
