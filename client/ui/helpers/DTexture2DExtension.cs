using System.Numerics;
using Vorna.Engine;

namespace Vorna;

public static class DTexture2DExtension
{
    /// <summary>A sprite of the whole texture.</summary>
    public static Sprite ToSprite(this Texture texture, Vector2 pivot, float pixelsPerUnit) =>
        Sprite.Of(texture, pivot) with { TexelsPerUnit = pixelsPerUnit };
}
