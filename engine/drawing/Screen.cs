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
    /// The minimum size of a tool's screen, in units; null for the game. A window of another shape shows more width or more height.
    /// Takes effect at the next <see cref="Resize"/> and lasts until the loop is closed.
    /// </summary>
    public static (int Width, int Height)? ToolSize { get; set; }

    public static float Width { get; private set; } = DesignWidth;
    public static float Height { get; private set; } = DesignHeight;

    /// <summary>Window pixels per unit.</summary>
    public static float Scale { get; private set; } = 1;

    /// <summary>Whether sprites are loaded at two pixels per unit. Set before the first bundle is opened.</summary>
    public static bool IsHighResolution { get; set; }

    public static int PixelWidth { get; private set; } = 640;
    public static int PixelHeight { get; private set; } = 1136;

    /// <summary>Left edge of the picture in the window, in pixels.</summary>
    public static float Left => (PixelWidth - Width * Scale) / 2;

    /// <summary>The part of the screen that nothing covers.</summary>
    public static Rect SafeArea => new(0, 0, Width, Height);

    internal static GRContext? GpuContext;

    /// <summary>The bytes of GPU memory in use; 0 without a GPU.</summary>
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

    /// <summary>Converts a window position (pixels, y down) to a screen position.</summary>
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

    /// <summary>Captures the current frame.</summary>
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
