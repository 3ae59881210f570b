using SkiaSharp;

namespace Vorna.Engine;

/// <summary>
/// The picture is 640 units wide, y goes up, whatever the window: a narrower window shows more height, a wider one has side bands.
/// A tool has a <see cref="ToolSize"/> instead.
/// </summary>
public static class Screen
{
    public const float DesignWidth = 640, DesignHeight = 1136;

    /// <summary>
    /// The least size of a tool's picture, in units. It fills its window: one of another shape shows more width or more height.
    /// Null for the game. It counts from the next <see cref="Resize"/> on, until the loop is closed.
    /// </summary>
    public static (int Width, int Height)? ToolSize { get; set; }

    public static float Width { get; private set; } = DesignWidth;
    public static float Height { get; private set; } = DesignHeight;

    /// <summary>Pixels of the window for one unit.</summary>
    public static float Scale { get; private set; } = 1;

    /// <summary>The display has so many pixels that sprites come at two for a unit. Set before the first bundle is opened.</summary>
    public static bool IsHighResolution { get; set; }

    public static int PixelWidth { get; private set; } = 640;
    public static int PixelHeight { get; private set; } = 1136;

    /// <summary>Left edge of the picture in the window, in pixels.</summary>
    public static float Left => (PixelWidth - Width * Scale) / 2;

    /// <summary>The part of the picture that nothing covers.</summary>
    public static Rect SafeArea => new(0, 0, Width, Height);

    internal static GRContext? GpuContext;

    /// <summary>Bytes that the graphics card keeps for the program; none without a window.</summary>
    public static long GpuMemory
    {
        get
        {
            long bytes = 0;
            GpuContext?.GetResourceCacheUsage(out _, out bytes);
            return bytes;
        }
    }

    internal static SKCanvas? OverCanvas;

    public static void Resize(int width, int height)
    {
        PixelWidth = Math.Max(width, 1);
        PixelHeight = Math.Max(height, 1);
        var least = ToolSize ?? (Width: (int)DesignWidth, Height: (int)DesignHeight);
        Scale = MathF.Min(PixelWidth / (float)least.Width, PixelHeight / (float)least.Height);
        Width = ToolSize == null ? DesignWidth : MathF.Max(least.Width, PixelWidth / Scale);
        Height = MathF.Max(least.Height, PixelHeight / Scale);
    }

    /// <summary>A window position, in pixels with y down, as a screen position.</summary>
    public static System.Numerics.Vector2 FromWindow(float x, float y) => new((x - Left) / Scale, Height - y / Scale);

    internal static void Paint(SKSurface surface)
    {
        var canvas = surface.Canvas;
        canvas.Clear(SKColors.Black);
        canvas.Save();
        canvas.Translate(Left, 0);
        canvas.Scale(Scale);
        if (Left >= 1) SideBands.Paint(surface, Left / Scale);
        canvas.ClipRect(new SKRect(0, 0, Width, Height));
        Picture.Paint(surface);
        canvas.Restore();
    }

    /// <summary>The picture of this frame.</summary>
    public static SKImage Capture()
    {
        var info = new SKImageInfo(PixelWidth, PixelHeight, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var surface = GpuContext != null ? SKSurface.Create(GpuContext, false, info) : SKSurface.Create(info);
        Paint(surface);
        var image = surface.Snapshot();
        if (!image.IsTextureBacked) return image;
        using (image) return image.ToRasterImage(true);
    }
}
