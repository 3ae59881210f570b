using System.Numerics;

namespace Vorna.Engine;

/// <summary>A rectangle that shows one region of an atlas.</summary>
public sealed class RegionAttachment : Attachment
{
    readonly Vector2[] corners;

    /// <param name="region">The picture's name in the atlas.</param>
    /// <param name="center">Where its middle stands, seen from the bone.</param>
    /// <param name="rotation">Degrees, counterclockwise.</param>
    public RegionAttachment(string name, string region, Vector2 center, Vector2 size, float rotation = 0) : base(name)
    {
        (Region, Center, Size, Rotation) = (region, center, size, rotation);
        var turn = Matrix3x2.CreateRotation(rotation * MathF.PI / 180);
        Vector2 Corner(float x, float y) => center + Vector2.Transform(new Vector2(x, y) * size, turn);
        corners = [Corner(-0.5f, 0.5f), Corner(0.5f, 0.5f), Corner(0.5f, -0.5f), Corner(-0.5f, -0.5f)];
    }

    public string Region { get; }
    public Vector2 Center { get; }
    public Vector2 Size { get; }
    public float Rotation { get; }

    /// <summary>Top left, top right, bottom right, bottom left.</summary>
    public override ReadOnlySpan<Vector2> Points => corners;
}
