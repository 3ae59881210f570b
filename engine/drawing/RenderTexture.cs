using SkiaSharp;

namespace Vorna.Engine;

/// <summary>A picture that cameras draw into and that can then be shown like any other texture.</summary>
public sealed class RenderTexture : IDisposable
{
    internal SKSurface Surface { get; }
    public Texture Texture { get; }

    public RenderTexture(int width, int height, string name = "")
    {
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        Surface = (Screen.Card != null ? SKSurface.Create(Screen.Card, false, info) : null) ?? SKSurface.Create(info);
        Texture = new Texture(Surface.Snapshot(), name);
    }

    internal void Finish() => Texture.Replace(Surface.Snapshot());

    /// <summary>The picture as it is now, on the processor.</summary>
    public SKBitmap Read()
    {
        using var image = Surface.Snapshot();
        var bitmap = new SKBitmap(new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        image.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
        return bitmap;
    }

    public void Dispose()
    {
        Texture.Dispose();
        Surface.Dispose();
    }
}
