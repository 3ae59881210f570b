using System.Numerics;

namespace Vorna.Engine;

/// <summary>An attachment that is drawn: triangles that show a region of an atlas.</summary>
public abstract class PictureAttachment(string name, string region) : Attachment(name)
{
    /// <summary>The picture's name in the atlas.</summary>
    public string Region { get; } = region;
    /// <summary>Null until the atlas is loaded; nothing is drawn until then.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>The texture coordinates of each point, 0 to 1 from the top left corner.</summary>
    public abstract ReadOnlySpan<Vector2> PicturePoints { get; }
    /// <summary>Three point indices per triangle.</summary>
    public abstract ReadOnlySpan<ushort> Triangles { get; }

    /// <summary>A copy that shows another sprite.</summary>
    /// <param name="unit">Size of one unit of the drawing in the skeleton's space.</param>
    public abstract PictureAttachment With(Sprite sprite, float unit);
}
