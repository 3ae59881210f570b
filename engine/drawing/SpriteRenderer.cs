/*
 * Submits the sprite as a single quad that pairs its pivot-relative bounds with its texels, and
 * draws nothing while the sprite is missing or its texture is disposed.
 */
namespace Vorna.Engine;

/// <summary>Draws a sprite at the object's position.</summary>
public sealed class SpriteRenderer : Renderer, IColored
{
    [Wired] public Sprite? Sprite { get; set; }
    [Wired] public Color Color { get; set; } = Color.White;
    [Wired] public bool FlipX { get; set; }
    [Wired] public bool FlipY { get; set; }
    [Wired] public Blend Blend { get; set; }

    public override void Draw(DrawList list)
    {
        if (Sprite == null || Sprite.Texture.IsDisposed) return;
        var texels = Sprite.Area;
        var area = Sprite.Bounds;
        // A negative width swaps the left and right edges, so the picture is mirrored within the
        // same bounds and not about the pivot: X -1 and width 4 become X 3 and width -4.
        if (FlipX) area = new Rect(area.Right, area.Y, -area.Width, area.Height);
        if (FlipY) area = new Rect(area.X, area.Top, area.Width, -area.Height);
        list.Quad(LayerIndex, Order, Sprite.Texture, Transform.ToWorld2D, area, texels, Color, Blend);
    }
}
