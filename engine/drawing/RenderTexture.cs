using SkiaSharp;

namespace Vorna.Engine;

/// <summary>A picture that cameras draw into and that can then be shown like any other texture.</summary>
public sealed class RenderTexture : IDisposable
{
    private readonly SKImageInfo _info;
    private SKSurface _surface;
    private GRContext? _gpuContext;

    public Texture Texture { get; }

    /// <summary>Recreated if the window has opened or closed since, because a GPU surface works only with its own context.</summary>
    internal SKSurface Surface
    {
        get
        {
            if (_gpuContext == Screen.GpuContext) return _surface;
            _surface.Dispose();
            return _surface = MakeSurface();
        }
    }

    public RenderTexture(int width, int height, string name = "")
    {
        _info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        _surface = MakeSurface();
        Texture = new Texture(_surface.Snapshot(), name);
    }

    private SKSurface MakeSurface()
    {
        _gpuContext = Screen.GpuContext;
        return (_gpuContext != null ? SKSurface.Create(_gpuContext, false, _info) : null) ?? SKSurface.Create(_info);
    }

    internal void Finish() => Texture.Replace(Surface.Snapshot());

    /// <summary>Reads the current pixels into a bitmap.</summary>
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
        _surface.Dispose();
    }
}
