using System.Numerics;

namespace Vorna.Engine;

/// <summary>A rectangle that shows one region of an atlas.</summary>
public sealed class RegionAttachment : Attachment
{
    private readonly Vector2[] _corners;

    /// <param name="region">The picture's name in the atlas.</param>
    /// <param name="center">Where its middle stands, seen from the bone.</param>
    /// <param name="rotation">Degrees, counterclockwise.</param>
    public RegionAttachment(string name, string region, Vector2 center, Vector2 size, float rotation = 0) : base(name)
    {
        (Region, Center, Size, Rotation) = (region, center, size, rotation);
        var turn = Matrix3x2.CreateRotation(rotation * MathF.PI / 180);
        Vector2 Corner(float x, float y) => center + Vector2.Transform(new Vector2(x, y) * size, turn);
        _corners = [Corner(-0.5f, 0.5f), Corner(0.5f, 0.5f), Corner(0.5f, -0.5f), Corner(-0.5f, -0.5f)];
    }

    public string Region { get; }
    public Vector2 Center { get; }
    public Vector2 Size { get; }
    public float Rotation { get; }
    /// <summary>None until the atlas is there; then nothing shows.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>The same place with another picture in it.</summary>
    public RegionAttachment With(Sprite sprite, float unit) =>
        new(Name, sprite.Name, Center, sprite.PointSize * unit, Rotation) { Sprite = sprite };

    /// <summary>Top left, top right, bottom right, bottom left.</summary>
    public override ReadOnlySpan<Vector2> Points => _corners;
}
