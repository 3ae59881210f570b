using System.Numerics;

namespace Vorna.Engine;

/// <summary>A ribbon behind a moving object. It is cleared whenever the object is activated.</summary>
public sealed class Trail : Renderer
{
    private readonly record struct Point(Vector2 Place, double Time);

    /// <summary>Its left side is the trail's end, its right side lies at the object.</summary>
    public Sprite? Sprite;
    public Blend Blend;
    public Color Color = Color.White, EndColor = Color.Clear;
    /// <summary>The lifetime of each point, in seconds.</summary>
    public float Life = 0.3f;
    /// <summary>In local space.</summary>
    public float Width = 0.3f, EndWidth;

    private Point[] _points = new Point[32];
    private int _count;

    public void Clear() => _count = 0;

    protected internal override void OnEnabled() => Clear();

    // Runs after all movement, so that an object that is activated and then placed leaves no line from its old position.
    protected internal override void OnLateFrame()
    {
        double now = Clock.Time;
        int old = 0;
        while (old < _count && now - _points[old].Time > Life) old++;
        // One older point stays, so that the end moves smoothly; see Draw.
        if (old > 1)
        {
            Array.Copy(_points, old - 1, _points, 0, _count - old + 1);
            _count -= old - 1;
        }
        var place = Transform.ToWorld2D.Translation;
        if (_count > 1 && _points[_count - 1].Place == place && _points[_count - 2].Place == place)
        {
            _points[_count - 1] = new(place, now);
            return;
        }
        if (_count == _points.Length) Array.Resize(ref _points, _count * 2);
        _points[_count++] = new(place, now);
    }

    public override void Draw(DrawList list)
    {
        if (_count < 2 || Life <= 0 || Sprite is not { Texture.IsDisposed: false } sprite) return;
        double now = Clock.Time;
        float scale = MathF.Sqrt(MathF.Abs(Transform.ToWorld2D.GetDeterminant()));
        var texels = sprite.Area;
        list.BeginMesh(LayerIndex, Order, sprite.Texture, Blend, _count * 2, (_count - 1) * 6);
        // A new trail is short, but still shows the whole sprite.
        float whole = Math.Clamp((float)(now - _points[0].Time) / Life, 1e-3f, 1);
        var side = Vector2.Zero;
        for (int i = 0; i < _count; i++)
        {
            var place = _points[i].Place;
            float age = (float)(now - _points[i].Time) / Life;
            if (age > 1)
            {
                var next = _points[Math.Min(i + 1, _count - 1)];
                float nextAge = (float)(now - next.Time) / Life;
                place = Vector2.Lerp(place, next.Place, Math.Clamp((age - 1) / (age - nextAge), 0, 1));
                age = 1;
            }
            var along = _points[Math.Min(i + 1, _count - 1)].Place - _points[Math.Max(i - 1, 0)].Place;
            if (along.LengthSquared() > 1e-10f) side = Vector2.Normalize(new Vector2(-along.Y, along.X));
            age /= whole;
            var half = side * (scale * (Width + (EndWidth - Width) * age) / 2);
            var color = Color.Lerp(Color, EndColor, age);
            float u = texels.Right - texels.Width * age;
            list.Vertex(place + half, new(u, texels.Y), color);
            list.Vertex(place - half, new(u, texels.Top), color);
        }
        for (int i = 0; i + 1 < _count; i++)
        {
            list.Triangle(i * 2, i * 2 + 1, i * 2 + 2);
            list.Triangle(i * 2 + 1, i * 2 + 3, i * 2 + 2);
        }
    }
}
