using System.Numerics;

namespace Vorna.Engine;

/// <summary>An attachment that is drawn: triangles that show a region of an atlas.</summary>
public abstract class PictureAttachment(string name, string region) : Attachment(name)
{
    /// <summary>The picture's name in the atlas.</summary>
    public string Region { get; } = region;
    /// <summary>Null until the atlas is there; then nothing shows.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>For each point its place in the picture, 0 to 1 from the top left corner.</summary>
    public abstract ReadOnlySpan<Vector2> PicturePoints { get; }
    /// <summary>Three numbers of points for each.</summary>
    public abstract ReadOnlySpan<ushort> Triangles { get; }

    /// <summary>The same place with another picture in it.</summary>
    /// <param name="unit">Size of one unit of the drawing in the skeleton's space.</param>
    public abstract PictureAttachment With(Sprite sprite, float unit);
}
