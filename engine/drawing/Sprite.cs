using System.Numerics;

namespace Vorna.Engine;

/// <summary>Margins of a picture that keep their size when it is stretched, in texels.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom);

/// <summary>A part of a texture that can be placed.</summary>
/// <param name="Area">In texels from the top left corner of the texture.</param>
/// <param name="Pivot">0 to 1 from the bottom left corner of the picture.</param>
/// <param name="TexelsPerUnit">How many texels are as long as one unit of the world.</param>
/// <param name="TexelsPerPoint">How many texels are as long as one unit of the interface.</param>
public sealed record Sprite(string Name, Texture Texture, Rect Area, Vector2 Pivot, float TexelsPerUnit = Sprite.WorldScale,
    float TexelsPerPoint = 1, Border Border = default)
{
    /// <summary>Units of the 1136 high picture in one unit of the world.</summary>
    public const float WorldScale = 1136f / 14;

    /// <summary>A white area, for plain colours.</summary>
    public static Sprite Plain { get; } = Of(Texture.White);

    /// <summary>In units of the world.</summary>
    public Vector2 Size => Area.Size / TexelsPerUnit;

    /// <summary>In units of the interface.</summary>
    public Vector2 PointSize => Area.Size / TexelsPerPoint;

    /// <summary>Where the picture lies around its pivot, in units of the world.</summary>
    public Rect Bounds => new(-Pivot.X * Size.X, -Pivot.Y * Size.Y, Size.X, Size.Y);

    public static Sprite Of(Texture texture, Vector2? pivot = null) =>
        new(texture.Name, texture, new Rect(0, 0, texture.Width, texture.Height), pivot ?? new Vector2(0.5f));
}
