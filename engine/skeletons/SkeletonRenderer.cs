using System.Numerics;

namespace Vorna.Engine;

public enum SkeletonShader { Plain, Fill }

/// <summary>Draws and animates a skeleton in the world. It always shows the latest pose.</summary>
[FrameOrder(-100)]
public class SkeletonRenderer : Renderer, IColored
{
    private SkeletonData? _data;
    private SkeletonPlayer? _player;
    private string _animation = "", _skin = "";
    private bool _loop = true;
    private string[] _splits = [];
    private int _firstOrder, _orderStep;

    /// <summary>Setting it recreates the skeleton in its setup pose, drops all event handlers, and plays <see cref="Animation"/>.</summary>
    [Wired] public SkeletonData? Data { get => _data; set => (_data, _player) = (value, null); }

    /// <summary>Played on track 0 from the start, or at once when set later.</summary>
    [Wired]
    public string Animation
    {
        get => _animation;
        set
        {
            _animation = value;
            if (_player == null) return;
            if (value == "") _player.Clear(0);
            else _player.Set(0, value, _loop);
        }
    }

    [Wired]
    public bool Loop
    {
        get => _loop;
        set
        {
            _loop = value;
            if (_player?.Current(0) is { } entry && entry.Animation.Name == _animation) entry.Loop = value;
        }
    }

    [Wired]
    public string Skin
    {
        get => _skin;
        set
        {
            _skin = value;
            if (_player != null) _player.Skeleton.Skin = _data!.FindSkin(value);
        }
    }

    /// <summary>Multiplies the skeleton's own colours.</summary>
    [Wired] public Color Color { get; set; } = Color.White;

    /// <summary>An additive colour for flashes; with a black <see cref="Color"/> it makes a silhouette.</summary>
    [Wired] public Color Light { get; set; } = Color.Black;

    /// <summary>Only <see cref="SkeletonShader.Fill"/> shows the <see cref="Light"/>.</summary>
    [Wired] public SkeletonShader Shader { get; set; } = SkeletonShader.Fill;

    /// <summary>Replaces textures with others of the same layout.</summary>
    public Dictionary<Texture, Texture> TextureOverrides { get; } = [];

    /// <summary>Freezes the animation; the skeleton stays visible.</summary>
    [Wired] public bool Paused { get; set; }

    /// <summary>Null without data.</summary>
    public SkeletonPlayer? Player => _player ?? (_data == null ? null : Make(_data));
    public Skeleton? Skeleton => Player?.Skeleton;

    /// <summary>From the skeleton's space to the world.</summary>
    public virtual Matrix3x2 ToWorld => Transform.ToWorld2D;

    /// <summary>Updates the pose immediately, even while paused.</summary>
    public void Refresh()
    {
        if (Player is not { } player) return;
        if (player.Stale) player.Apply();
        else player.Skeleton.Pose();
    }

    /// <summary>
    /// Splits the skeleton at these slots, so that other objects can be drawn between the parts. The first part gets the given order
    /// and each further one is a step higher. An empty list undoes the split.
    /// </summary>
    public void Split(IEnumerable<string> slots, int firstOrder = 0, int step = 1) =>
        (_splits, _firstOrder, _orderStep) = ([.. slots], firstOrder, step);

    /// <summary>The axis-aligned bounds in the skeleton's space; empty if nothing is visible.</summary>
    public Rect LocalBounds => BoundsIn(Matrix3x2.Identity);
    /// <summary>The axis-aligned bounds in world space.</summary>
    public Rect Bounds => BoundsIn(ToWorld);

    protected internal override void OnFrame()
    {
        if (!Paused && Player is { IsPlaying: true } player) player.Advance(Clock.Delta);
    }

    public override void Draw(DrawList list)
    {
        Refresh();
        if (Skeleton is { } skeleton) Draw(list, skeleton, LayerIndex, Order);
    }

    protected void Draw(DrawList list, Skeleton skeleton, int layer, int order)
    {
        bool lit = Shader == SkeletonShader.Fill && (Light.R > 0 || Light.G > 0 || Light.B > 0);
        if (_splits.Length > 0) order = _firstOrder;
        var toWorld = ToWorld;
        var color = Color * skeleton.Color;
        foreach (var slot in skeleton.Slots)
        {
            if (_splits.Length > 0 && Array.IndexOf(_splits, slot.Name) >= 0) order += _orderStep;
            if (slot.Attachment is not PictureAttachment { Sprite: { Texture.IsDisposed: false } sprite } region)
                continue;
            var tint = color * slot.Color * slot.Tint;
            if (tint.A <= 0) continue;
            var place = slot.Bone.World * toWorld;
            var texture = TextureOverrides.GetValueOrDefault(sprite.Texture, sprite.Texture);
            Put(list, layer, order, region, sprite, texture, place, tint, Blend.Normal);
            if (lit) Put(list, layer, order, region, sprite, texture.Silhouette, place, Light with { A = tint.A }, Blend.Additive);
        }
    }

    private static void Put(DrawList list, int layer, int order, PictureAttachment region, Sprite sprite,
        Texture texture, in Matrix3x2 place, Color color, Blend blend)
    {
        var points = region.Points;
        var inPicture = region.PicturePoints;
        var triangles = region.Triangles;
        var corner = new Vector2(sprite.Area.X, sprite.Area.Y);
        list.BeginMesh(layer, order, texture, blend, points.Length, triangles.Length, IsMinified(list, region, sprite, place));
        for (int i = 0; i < points.Length; i++)
            list.Vertex(Vector2.Transform(points[i], place), corner + inPicture[i] * sprite.Area.Size, color);
        for (int i = 0; i < triangles.Length; i += 3) list.Triangle(triangles[i], triangles[i + 1], triangles[i + 2]);
    }

    /// <summary>
    /// Estimated from the first triangle. Down to two thirds of its size, a part is sharper and cheaper to draw without mipmaps.
    /// </summary>
    private static bool IsMinified(DrawList list, PictureAttachment region, Sprite sprite, in Matrix3x2 place)
    {
        const float Leeway = 1.9f;
        if (region.Triangles is not [var a, var b, var c, ..]) return false;
        float shown = Area(region.Points), ofPicture = Area(region.PicturePoints);
        return list.IsMinified(place, new Rect(0, 0, shown, Leeway), sprite.Area with { Width = sprite.Area.Width * ofPicture });

        float Area(ReadOnlySpan<Vector2> points) => MathF.Abs(Vector2.Cross(points[b] - points[a], points[c] - points[a]));
    }

    private Rect BoundsIn(in Matrix3x2 space)
    {
        Refresh();
        return Skeleton?.Bounds(space) ?? default;
    }

    private SkeletonPlayer Make(SkeletonData data)
    {
        _player = new SkeletonPlayer(new Skeleton(data));
        if (_skin != "") _player.Skeleton.Skin = data.FindSkin(_skin);
        if (_animation != "") _player.Set(0, _animation, _loop);
        return _player;
    }
}
