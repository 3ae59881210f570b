using System.Numerics;

namespace Vorna.Engine;

/// <summary>A rectangle that shows one region of an atlas.</summary>
public sealed class RegionAttachment : PictureAttachment
{
    private static readonly Vector2[] WholePicture = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];
    private static readonly ushort[] TwoHalves = [0, 1, 2, 0, 2, 3];

    private readonly Vector2[] _corners;

    /// <param name="region">The picture's name in the atlas.</param>
    /// <param name="center">Its centre, relative to the bone.</param>
    /// <param name="rotation">Degrees, counterclockwise.</param>
    public RegionAttachment(string name, string region, Vector2 center, Vector2 size, float rotation = 0) : base(name, region)
    {
        (Center, Size, Rotation) = (center, size, rotation);
        var turn = Matrix3x2.CreateRotation(rotation * MathF.PI / 180);
        Vector2 Corner(float x, float y) => center + Vector2.Transform(new Vector2(x, y) * size, turn);
        _corners = [Corner(-0.5f, 0.5f), Corner(0.5f, 0.5f), Corner(0.5f, -0.5f), Corner(-0.5f, -0.5f)];
    }

    public Vector2 Center { get; }
    public Vector2 Size { get; }
    public float Rotation { get; }

    public override RegionAttachment With(Sprite sprite, float unit) =>
        new(Name, sprite.Name, Center, sprite.PointSize * unit, Rotation) { Sprite = sprite };

    /// <summary>Top left, top right, bottom right, bottom left.</summary>
    public override ReadOnlySpan<Vector2> Points => _corners;
    public override ReadOnlySpan<Vector2> PicturePoints => WholePicture;
    public override ReadOnlySpan<ushort> Triangles => TwoHalves;
}
