using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Vorna.Engine;

public enum Blend : byte { Normal, Additive }

/// <summary>
/// The image behind sprites and meshes. It is uploaded to the GPU when first drawn. A texture read from a file keeps the compressed
/// bytes, so its pixels are held only once, and not at all while it is packed.
/// </summary>
public sealed class Texture : IDisposable
{
    // Mipmaps make minified textures smooth, but cost half as much again.
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.None),
        SmoothWhenSmall = new(SKFilterMode.Linear, SKMipmapMode.Nearest);
    private static readonly ConditionalWeakTable<Texture, object?> FromFiles = [];
    private readonly Lock _gate = new();   // other threads unpack
    private byte[]? _file;
    private volatile bool _isUnused;
    private SKImage? _image, _gpuImage;
    private GRContext? _gpuContext;   // the context that it was uploaded to
    private readonly SKPaint?[] _paints = new SKPaint?[4];
    private Texture? _silhouette, _silhouetteSource;

    private Texture(Texture source) => (_silhouetteSource, Width, Height, Name) = (source, source.Width, source.Height, source.Name);

    public Texture(SKImage image, string name = "") => (_image, Width, Height, Name) = (image, image.Width, image.Height, name);

    /// <summary>One white texel, for plain colours.</summary>
    public static Texture White { get; } = OneWhite();

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }
    public bool IsDisposed => (_silhouetteSource ?? this) is { _image: null, _file: null };
    public SKImage? Image => (_silhouetteSource ?? this).Pixels();

    /// <summary>Whether its file must be decoded before it can be drawn.</summary>
    public bool IsPacked => _file != null && _image == null && _gpuImage == null;

    /// <summary>Null for a texture that changes or is disposed.</summary>
    internal AlphaMap? Alpha { get; private set; }

    /// <summary>The same shapes in plain white, to be tinted: for flashes and shadows.</summary>
    public Texture Silhouette => _silhouetteSource != null ? this : _silhouette ??= new Texture(this);

    /// <summary>Reads PNG or JPEG; null if the data is invalid or the image is larger than <paramref name="largest"/> on a side.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> bytes, string name = "", int largest = 4096)
    {
        using var bitmap = ReadPixels(bytes, name, largest);
        if (bitmap == null) return null;
        var texture = new Texture(SKImage.FromBitmap(bitmap), name) { Alpha = new AlphaMap(bitmap), _file = bytes.ToArray() };
        FromFiles.Add(texture, null);
        return texture;
    }

    private static SKBitmap? ReadPixels(ReadOnlySpan<byte> bytes, string name, int largest)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        if (codec == null || codec.Info.Width > largest || codec.Info.Height > largest || codec.Info.Width < 1 || codec.Info.Height < 1)
        {
            Log.Warning($"'{name}' is not a supported image"
                + (codec == null ? "." : $" ({codec.Info.Width} x {codec.Info.Height})."));
            return null;
        }
        var bitmap = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
        {
            Log.Warning($"The picture '{name}' is damaged.");
            bitmap.Dispose();
            return null;
        }
        bitmap.SetImmutable();
        return bitmap;
    }

    /// <summary>Marks every texture as unused until it is next unpacked.</summary>
    public static void MarkAllUnused()
    {
        foreach (var (texture, _) in FromFiles) texture._isUnused = true;
    }

    public static void PackUnused()
    {
        foreach (var (texture, _) in FromFiles)
            if (texture._isUnused) texture.Pack();
    }

    /// <summary>Frees the pixels until they are needed again. Does nothing to a texture that wasn't read from a file.</summary>
    public void Pack()
    {
        lock (_gate)
        {
            if (_file == null) return;
            _silhouette?.ReleaseGpuImage();
            ReleaseGpuImage();
            DropPixels();
        }
    }

    /// <summary>Marks the texture as used and decodes it if it is packed, so that drawing doesn't have to. Thread-safe.</summary>
    public void Unpack()
    {
        _isUnused = false;
        if (IsPacked) Pixels();
    }

    private SKImage? Pixels()
    {
        lock (_gate)
        {
            if (_image != null || _file == null) return _image;
            using var bitmap = ReadPixels(_file, Name, int.MaxValue);
            return _image = SKImage.FromBitmap(bitmap);
        }
    }

    private void DropPixels()
    {
        _image?.Dispose();
        _image = null;
    }

    /// <summary>Replaces the image with another of the same size.</summary>
    public void Replace(SKImage image)
    {
        Dispose();
        _image = image;
    }

    /// <summary>Called right before the texture is drawn, for an image that changes while a frame is collected.</summary>
    internal Action<Texture>? Refreshing { get; init; }

    /// <summary>Gets the pixels for software drawing; false if the texture is disposed.</summary>
    internal bool TryPeek(SKPixmap pixels)
    {
        Refreshing?.Invoke(this);
        return Image?.PeekPixels(pixels) == true;
    }

    internal bool IsSilhouette => _silhouetteSource != null;

    /// <param name="blend">The blend mode.</param>
    /// <param name="isMinified">Whether any of it is minified.</param>
    internal SKPaint? PaintFor(Blend blend, bool isMinified)
    {
        Refreshing?.Invoke(this);
        if (IsDisposed) return null;
        if (_gpuContext != Screen.GpuContext) ReleaseGpuImage();
        return _paints[(int)blend * 2 + (isMinified ? 1 : 0)] ??= MakePaint(blend, isMinified ? SmoothWhenSmall : Smooth);
    }

    private SKPaint MakePaint(Blend blend, SKSamplingOptions sampling)
    {
        using var plain = (_silhouetteSource ?? this).Upload().ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, sampling);
        using var white = _silhouetteSource != null ? SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn) : null;
        using var shader = white == null ? null : plain.WithColorFilter(white);
        return new SKPaint { Shader = shader ?? plain, BlendMode = blend == Blend.Additive ? SKBlendMode.Plus : SKBlendMode.SrcOver };
    }

    private SKImage Upload()
    {
        lock (_gate)
        {
            if (_gpuContext != Screen.GpuContext) ReleaseGpuImage();
            if (_gpuImage != null) return _gpuImage;
            var pixels = Pixels()!;
            if (Screen.GpuContext != null && !pixels.IsTextureBacked) _gpuImage = pixels.ToTextureImage(Screen.GpuContext, true);
            if (_gpuImage != null && _file != null) DropPixels();
            return _gpuImage ?? pixels;
        }
    }

    public void Dispose()
    {
        lock (_gate)
        {
            _silhouette?.Dispose();
            ReleaseGpuImage();
            DropPixels();
            (_file, Alpha) = (null, null);
        }
    }

    private void ReleaseGpuImage()
    {
        foreach (var paint in _paints) paint?.Dispose();
        Array.Clear(_paints);
        _gpuImage?.Dispose();
        (_gpuImage, _gpuContext) = (null, Screen.GpuContext);
    }

    private static Texture OneWhite()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(4, 4, SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColors.White);
        return new Texture(SKImage.FromBitmap(bitmap), "White") { Alpha = new AlphaMap(bitmap) };
    }
}
