using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// A texture in a rectangle, or a part of it that can be moved and repeats beyond the edges. Without a texture nothing shows.
/// </summary>
public sealed class RawImage : Graphic
{
    private const int MaxTiles = 64;   // on each axis

    [Wired] public Texture? Texture { get; set; }

    /// <summary>In fractions of the texture, from its bottom left corner.</summary>
    [Wired] public Rect Part { get; set; } = new(0, 0, 1, 1);

    protected override void Draw(DrawList list, int layer, int order)
    {
        var area = Rect;
        if (Texture == null || Texture.IsDisposed || Part.Width <= 0 || Part.Height <= 0 || area.Width <= 0 || area.Height <= 0)
            return;
        var part = Part with { X = Part.X - MathF.Floor(Part.X), Y = Part.Y - MathF.Floor(Part.Y) };
        part = part with { Width = Math.Min(part.Width, MaxTiles), Height = Math.Min(part.Height, MaxTiles) };
        var scale = area.Size / part.Size;
        var toWorld = Transform.ToWorld2D;
        for (float y = part.Y; y < part.Top - 1e-5f; y = MathF.Floor(y + 1e-5f) + 1)
            for (float x = part.X; x < part.Right - 1e-5f; x = MathF.Floor(x + 1e-5f) + 1)
            {
                float width = Math.Min(MathF.Floor(x + 1e-5f) + 1, part.Right) - x,
                    height = Math.Min(MathF.Floor(y + 1e-5f) + 1, part.Top) - y;
                float u = x - MathF.Floor(x + 1e-5f), v = y - MathF.Floor(y + 1e-5f);
                list.Quad(layer, order, Texture, toWorld,
                    new Rect(area.X + (x - part.X) * scale.X, area.Y + (y - part.Y) * scale.Y, width * scale.X, height * scale.Y),
                    new Rect(u * Texture.Width, (1 - v - height) * Texture.Height, width * Texture.Width, height * Texture.Height), Color);
            }
    }
}
