using System.Numerics;
using SkiaSharp;

namespace Vorna.Engine;

/// <summary>Fills a wide window to the left and right of the picture: a repeating pattern with the picture's shadow on it.</summary>
internal static class SideBands
{
    private const float ShadowWidth = 6;
    private static readonly Color Shadow = new(0, 0, 0, 0.19f);
    private static readonly DrawList List = new();

    /// <param name="surface">Its canvas is scaled to the picture, but not yet clipped to it.</param>
    /// <param name="width">Of each band, in units.</param>
    public static void Paint(SKSurface surface, float width)
    {
        if (Resources.Find<Texture>("Window/sides") is not { } pattern) return;
        List.Begin(null, Matrix3x2.CreateScale(1, -1));
        for (float y = 0; y < Screen.Height; y += pattern.Height)
            for (float x = 0; x < width; x += pattern.Width)
            {
                Add(pattern, new Rect(-x - pattern.Width, -y - pattern.Height, pattern.Width, pattern.Height), Color.White);
                Add(pattern, new Rect(Screen.Width + x, -y - pattern.Height, pattern.Width, pattern.Height), Color.White);
            }
        Add(Texture.White, new Rect(-ShadowWidth, -Screen.Height, ShadowWidth, Screen.Height), Shadow);
        Add(Texture.White, new Rect(Screen.Width, -Screen.Height, ShadowWidth, Screen.Height), Shadow);
        List.End();
        List.Paint(surface);
    }

    private static void Add(Texture texture, Rect area, Color color) =>
        List.Quad(0, 0, texture, Matrix3x2.Identity, area, new Rect(0, 0, texture.Width, texture.Height), color);
}
