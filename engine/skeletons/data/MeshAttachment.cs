/*
 * Keeps a mesh's points, their texture coordinates and its triangle corners, checks in the
 * constructor that the three arrays fit together, and hands them out as read-only spans.
 */
using System.Numerics;

namespace Vorna.Engine;

/// <summary>A picture stretched over triangles of any shape.</summary>
public sealed class MeshAttachment : PictureAttachment
{
    /// <summary>
    /// The arrays are kept as passed, and With shares them with the new mesh, so they must not
    /// change afterwards.
    /// </summary>
    private readonly Vector2[] _points, _picturePoints;
    private readonly ushort[] _triangles;

    public MeshAttachment(string name, string region, Vector2[] points, Vector2[] picturePoints, ushort[] triangles) : base(name, region)
    {
        // With 4 points a corner may be 0 to 3; an empty list of triangles passes.
        if (picturePoints.Length != points.Length || triangles.Length % 3 != 0 || triangles.Any(corner => corner >= points.Length))
            throw new ArgumentException($"The points and triangles of the mesh {name} don't fit together.");
        (_points, _picturePoints, _triangles) = (points, picturePoints, triangles);
    }

    public override ReadOnlySpan<Vector2> Points => _points;
    public override ReadOnlySpan<Vector2> PicturePoints => _picturePoints;
    public override ReadOnlySpan<ushort> Triangles => _triangles;

    /// <summary>A mesh keeps its shape, whatever the size of the picture.</summary>
    public override MeshAttachment With(Sprite sprite, float unit) =>
        new(Name, sprite.Name, _points, _picturePoints, _triangles) { Sprite = sprite };
}
