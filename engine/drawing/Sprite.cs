using System.Numerics;

namespace Vorna.Engine;

/// <summary>The nine-slice margins of a sprite, in texels.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom);

/// <summary>A rectangle of a texture, with a pivot and a scale.</summary>
/// <param name="Area">In texels from the top left corner of the texture.</param>
/// <param name="Pivot">0 to 1 from the bottom left corner of the picture.</param>
/// <param name="TexelsPerUnit">Texels per world unit.</param>
/// <param name="TexelsPerPoint">Texels per UI unit.</param>
public sealed record Sprite(string Name, Texture Texture, Rect Area, Vector2 Pivot, float TexelsPerUnit = Sprite.WorldScale,
    float TexelsPerPoint = 1, Border Border = default)
{
    /// <summary>Screen units per world unit.</summary>
    public const float WorldScale = 1136f / 14;

    /// <summary>A white area, for plain colours.</summary>
    public static Sprite Plain { get; } = Of(Texture.White);

    /// <summary>In world units.</summary>
    public Vector2 Size => Area.Size / TexelsPerUnit;

    /// <summary>In UI units.</summary>
    public Vector2 PointSize => Area.Size / TexelsPerPoint;

    /// <summary>The sprite's rectangle relative to its pivot, in world units.</summary>
    public Rect Bounds => new(-Pivot.X * Size.X, -Pivot.Y * Size.Y, Size.X, Size.Y);

    public static Sprite Of(Texture texture, Vector2? pivot = null) =>
        new(texture.Name, texture, new Rect(0, 0, texture.Width, texture.Height), pivot ?? new Vector2(0.5f));
}
