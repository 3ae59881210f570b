using System.Numerics;

namespace Vorna.Engine;

public enum Fill : byte { Whole, Horizontal, Vertical, Radial }

/// <summary>A sprite in a rectangle. A sprite with borders keeps them when it is stretched. Without a sprite nothing shows.</summary>
public sealed class Image : Graphic, IPreferredSize
{
    private Sprite? _sprite = Sprite.Plain;

    /// <summary>A solid rectangle by default.</summary>
    [Wired]
    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (ReferenceEquals(_sprite, value)) return;
            _sprite = value;
            ChangeSize();
        }
    }

    /// <summary>Keeps the sprite's aspect ratio and centres it in the rectangle.</summary>
    [Wired] public bool KeepsAspect { get; set; }

    /// <summary>Shows only a part of the picture.</summary>
    [Wired] public Fill Fill { get; set; }

    /// <summary>The visible fraction, from 0 to 1.</summary>
    [Wired] public float FillAmount { get; set; } = 1;

    /// <summary>
    /// Fills from the right, from the top or counter-clockwise, instead of from the left, from the bottom or clockwise from the top.
    /// </summary>
    [Wired] public bool FillsBackwards { get; set; }

    public float PreferredWidth => _sprite == null || _sprite == Sprite.Plain ? 0 : _sprite.PointSize.X;
    public float PreferredHeight => _sprite == null || _sprite == Sprite.Plain ? 0 : _sprite.PointSize.Y;

    /// <summary>Makes the rectangle as large as the sprite.</summary>
    public void SetNativeSize()
    {
        if (_sprite != null && Transform is RectTransform rect) rect.Size = _sprite.PointSize;
    }

    protected override void Draw(DrawList list, int layer, int order)
    {
        if (_sprite == null || _sprite.Texture.IsDisposed || Color.A * list.State.Alpha <= 0)
            return;
        float amount = Fill == Fill.Whole ? 1 : Math.Clamp(FillAmount, 0, 1);
        var area = Rect;
        if (amount <= 0 || area.Width <= 0 || area.Height <= 0) return;
        if (KeepsAspect) area = Fitted(area, _sprite.Area.Size);
        if (Fill == Fill.Radial && amount < 1) DrawSector(list, layer, order, area, amount);
        else if (_sprite.Border == default && Fill is Fill.Whole or Fill.Radial)
            list.Quad(layer, order, _sprite.Texture, Transform.ToWorld2D, area, _sprite.Area, Color);
        else DrawSlices(list, layer, order, area, amount);
    }

    private static Rect Fitted(Rect area, Vector2 shape)
    {
        float scale = Math.Min(area.Width / shape.X, area.Height / shape.Y);
        return Rect.Around(area.Center, shape * scale);
    }

    private void DrawSlices(DrawList list, int layer, int order, Rect area, float amount)
    {
        var (texels, border, toWorld) = (_sprite!.Area, _sprite.Border, Transform.ToWorld2D);
        // borders keep their size as long as there is room for both
        float scaleX = Math.Min(1 / _sprite.TexelsPerPoint, area.Width / Math.Max(border.Left + border.Right, 1));
        float scaleY = Math.Min(1 / _sprite.TexelsPerPoint, area.Height / Math.Max(border.Top + border.Bottom, 1));
        Span<float> x = [area.X, area.X + border.Left * scaleX, area.Right - border.Right * scaleX, area.Right];
        Span<float> y = [area.Y, area.Y + border.Bottom * scaleY, area.Top - border.Top * scaleY, area.Top];
        Span<float> u = [texels.X, texels.X + border.Left, texels.Right - border.Right, texels.Right];
        Span<float> v = [texels.Top, texels.Top - border.Bottom, texels.Y + border.Top, texels.Y];
        if (Fill == Fill.Horizontal) Cut(x, u, amount, FillsBackwards);
        if (Fill == Fill.Vertical) Cut(y, v, amount, FillsBackwards);

        list.BeginMesh(layer, order, _sprite.Texture, Blend.Normal, 16, 54, list.IsMinified(toWorld, area, texels));
        for (int row = 0; row < 4; row++)
            for (int column = 0; column < 4; column++)
                list.Vertex(Vector2.Transform(new Vector2(x[column], y[row]), toWorld), new Vector2(u[column], v[row]), Color);
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                int at = row * 4 + column;
                list.Triangle(at, at + 4, at + 5);
                list.Triangle(at, at + 5, at + 1);
            }
    }

    /// <summary>Clamps the grid lines beyond the filled part to its end, and adjusts their texels.</summary>
    private static void Cut(Span<float> lines, Span<float> texels, float amount, bool fromEnd)
    {
        float end = fromEnd ? lines[3] - (lines[3] - lines[0]) * amount : lines[0] + (lines[3] - lines[0]) * amount;
        float texel = texels[0];
        for (int i = 0; i < 3; i++)
            if (end >= lines[i] && end <= lines[i + 1])
            {
                float fraction = lines[i + 1] > lines[i] ? (end - lines[i]) / (lines[i + 1] - lines[i]) : 0;
                texel = texels[i] + (texels[i + 1] - texels[i]) * fraction;
            }
        for (int i = 0; i < 4; i++)
            if (fromEnd ? lines[i] < end : lines[i] > end) (lines[i], texels[i]) = (end, texel);
    }

    private void DrawSector(DrawList list, int layer, int order, Rect area, float amount)
    {
        var (texels, toWorld, color) = (_sprite!.Area, Transform.ToWorld2D, Color);
        bool backwards = FillsBackwards;
        // vertices: the centre, the start at the top, each corner passed, and the end
        int corners = (int)MathF.Floor(amount * 4 + 0.5f);
        list.BeginMesh(layer, order, _sprite.Texture, Blend.Normal, corners + 3, (corners + 1) * 3, list.IsMinified(toWorld, area, texels));
        Put(new Vector2(0.5f));
        Put(new Vector2(0.5f, 1));
        for (int i = 0; i < corners; i++) Put(Edge((i + 0.5f) / 4));
        Put(Edge(amount));
        for (int i = 0; i <= corners; i++) list.Triangle(0, i + 1, i + 2);

        void Put(Vector2 share)
        {
            if (backwards) share.X = 1 - share.X;
            var point = new Vector2(area.X + share.X * area.Width, area.Y + share.Y * area.Height);
            list.Vertex(Vector2.Transform(point, toWorld),
                new Vector2(texels.X + share.X * texels.Width, texels.Top - share.Y * texels.Height), color);
        }

        static Vector2 Edge(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            return new Vector2(0.5f) + new Vector2(sin, cos) / (2 * Math.Max(Math.Abs(sin), Math.Abs(cos)));
        }
    }
}
