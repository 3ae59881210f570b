using System.Numerics;

namespace Vorna.Engine;

/// <summary>Shows a flat shape of triangles, with a part of a texture or in plain colour.</summary>
public sealed class MeshRenderer : Renderer, IColored
{
    /// <summary>The vertices, in local space.</summary>
    public List<Vector2> Points = [];
    /// <summary>Optional texture coordinates, from the sprite's top left (0, 0) to its bottom right (1, 1).</summary>
    public List<Vector2> Coordinates = [];
    /// <summary>Three indices per triangle. If empty, the points are the outline of a convex shape.</summary>
    public List<int> Triangles = [];
    /// <summary>Optional vertex colours.</summary>
    public List<Color> Colors = [];
    public Sprite? Sprite;
    [Wired] public Color Color { get; set; } = Color.White;
    public Blend Blend;

    public override void Draw(DrawList list)
    {
        int corners = Points.Count, triangles = Triangles.Count > 0 ? Triangles.Count / 3 : corners - 2;
        if (corners < 3 || Sprite is { Texture.IsDisposed: true }) return;
        var texture = Sprite?.Texture ?? Texture.White;
        var texels = Sprite?.Area ?? new Rect(0, 0, texture.Width, texture.Height);
        var toWorld = Transform.ToWorld2D;
        list.BeginMesh(LayerIndex, Order, texture, Blend, corners, triangles * 3);
        for (int i = 0; i < corners; i++)
        {
            var at = i < Coordinates.Count ? Coordinates[i] : new Vector2(0.5f);
            var color = i < Colors.Count ? Color * Colors[i] : Color;
            list.Vertex(Vector2.Transform(Points[i], toWorld), new Vector2(texels.X, texels.Y) + at * texels.Size, color);
        }
        for (int i = 0; i < triangles; i++)
        {
            if (Triangles.Count > 0) list.Triangle(Corner(i * 3), Corner(i * 3 + 1), Corner(i * 3 + 2));
            else list.Triangle(0, i + 1, i + 2);
        }
    }

    private int Corner(int at) => Math.Clamp(Triangles[at], 0, Points.Count - 1);
}
