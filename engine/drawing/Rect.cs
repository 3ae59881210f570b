using System.Numerics;

namespace Vorna.Engine;

/// <summary>A rectangle; X and Y are its corner with the smallest values.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);
    public Vector2 Size => new(Width, Height);
    public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;

    /// <summary>The smallest rectangle that contains both.</summary>
    public Rect Including(Rect other)
    {
        float left = MathF.Min(X, other.X), bottom = MathF.Min(Y, other.Y);
        return new(left, bottom, MathF.Max(Right, other.Right) - left, MathF.Max(Top, other.Top) - bottom);
    }

    public static Rect Around(Vector2 center, Vector2 size) => new(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);
}
