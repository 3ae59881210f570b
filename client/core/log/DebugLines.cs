using System.Numerics;
using SkiaSharp;
using Vorna.Engine;

namespace Vorna;

/// <summary>Lines that developers draw into the running game.</summary>
sealed class DebugLines : DSingleton<DebugLines>
{
    private readonly List<(Vector3 Start, Vector3 End, Color Color, double Until)> _lines = [];

    public static void Add(Vector3 start, Vector3 end, Color color, float duration) =>
        Instance?._lines.Add((start, end, color, Clock.Time + duration));

    protected override void OnDrawOver(SKCanvas canvas, float height)
    {
        if (Camera.Main is { } camera)
            foreach (var (start, end, color, _) in _lines)
            {
                using var paint = new SKPaint { Color = color.ToSkia(), StrokeWidth = 2, IsAntialias = true };
                Vector2 from = camera.WorldToScreen(start), to = camera.WorldToScreen(end);
                canvas.DrawLine(from.X, height - from.Y, to.X, height - to.Y, paint);
            }
        _lines.RemoveAll(line => line.Until <= Clock.Time);
    }
}
