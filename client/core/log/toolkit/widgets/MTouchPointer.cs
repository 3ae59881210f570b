using SkiaSharp;
using Vorna.Engine;

namespace VUdozid;

/// <summary>Marks where the screen is touched, for recordings.</summary>
public sealed class MTouchPointer : Component
{
    protected override void OnDrawOver(SKCanvas canvas, float height)
    {
        if (Input.Touches is not [var touch, ..]) return;
        using var paint = new SKPaint { Color = Color.White.WithAlpha(0.5f).ToSkia(), IsAntialias = true };
        canvas.DrawCircle(touch.Position.X, height - touch.Position.Y, 10, paint);
    }
}
