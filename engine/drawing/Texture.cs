using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Vorna.Engine;

public enum Blend : byte { Normal, Additive }

/// <summary>
/// A picture that sprites and meshes are cut from. It goes to the graphics card when it is first drawn. One that was read from a file
/// keeps the file's few bytes, so its pixels are held only once, and not at all while it is packed away.
/// </summary>
public sealed class Texture : IDisposable
{
    // Smaller copies of the picture make what is drawn smaller than it is smooth, and half as much work again.
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.None),
        SmoothWhenSmall = new(SKFilterMode.Linear, SKMipmapMode.Nearest);
    private static readonly ConditionalWeakTable<Texture, object?> FromFiles = [];
    private readonly Lock _gate = new();   // other threads unpack
    private byte[]? _file;
    private volatile bool _isUnused;
    private SKImage? _image, _onCard;
    private GRContext? _card;   // to which the picture went
    private readonly SKPaint?[] _paints = new SKPaint?[4];
    private Texture? _silhouette, _shapesOf;

    private Texture(Texture shapesOf) => (_shapesOf, Width, Height, Name) = (shapesOf, shapesOf.Width, shapesOf.Height, shapesOf.Name);

    public Texture(SKImage image, string name = "") => (_image, Width, Height, Name) = (image, image.Width, image.Height, name);

    /// <summary>One white texel, for plain colours.</summary>
    public static Texture White { get; } = OneWhite();

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }
    public bool IsDisposed => (_shapesOf ?? this) is { _image: null, _file: null };
    public SKImage? Image => (_shapesOf ?? this).Pixels();

    /// <summary>Drawing it would have to decode its file first.</summary>
    public bool IsPacked => _file != null && _image == null && _onCard == null;

    /// <summary>Null for a picture that changes, or that is gone.</summary>
    internal AlphaMap? Alpha { get; private set; }

    /// <summary>The same shapes in plain white, to be tinted: for flashes and shadows.</summary>
    public Texture Silhouette => _shapesOf != null ? this : _silhouette ??= new Texture(this);

    /// <summary>Reads PNG or JPEG; null when the bytes are no picture or one larger than <paramref name="largest"/> on a side.</summary>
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
            Log.Warning($"'{name}' is no picture that can be shown"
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

    /// <summary>From now on, a picture counts as unused until it is unpacked again.</summary>
    public static void MarkAllUnused()
    {
        foreach (var (texture, _) in FromFiles) texture._isUnused = true;
    }

    public static void PackUnused()
    {
        foreach (var (texture, _) in FromFiles)
            if (texture._isUnused) texture.Pack();
    }

    /// <summary>Frees the pixels until they are needed again. Does nothing to a picture that came from no file.</summary>
    public void Pack()
    {
        lock (_gate)
        {
            if (_file == null) return;
            _silhouette?.LeaveCard();
            LeaveCard();
            DropPixels();
        }
    }

    /// <summary>Marks the picture as used, and decodes it if it is packed, so that its first drawing needn't. On any thread.</summary>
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

    /// <summary>Shows another picture of the same size from now on.</summary>
    public void Replace(SKImage image)
    {
        Dispose();
        _image = image;
    }

    /// <summary>Called right before the texture is drawn, for a picture that grows while a frame is put together.</summary>
    internal Action<Texture>? Refreshing { get; init; }

    /// <summary>For drawing without a graphics card; false when the picture is gone.</summary>
    internal bool TryPeek(SKPixmap pixels)
    {
        Refreshing?.Invoke(this);
        return Image?.PeekPixels(pixels) == true;
    }

    internal bool IsSilhouette => _shapesOf != null;

    /// <param name="blend">How it is laid over what is there.</param>
    /// <param name="shrinks">Something of it is drawn smaller than it is.</param>
    internal SKPaint? PaintFor(Blend blend, bool shrinks)
    {
        Refreshing?.Invoke(this);
        if (IsDisposed) return null;
        if (_card != Screen.GpuContext) LeaveCard();
        return _paints[(int)blend * 2 + (shrinks ? 1 : 0)] ??= MakePaint(blend, shrinks ? SmoothWhenSmall : Smooth);
    }

    private SKPaint MakePaint(Blend blend, SKSamplingOptions sampling)
    {
        using var plain = (_shapesOf ?? this).OnCard().ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, sampling);
        using var white = _shapesOf != null ? SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn) : null;
        using var shader = white == null ? null : plain.WithColorFilter(white);
        return new SKPaint { Shader = shader ?? plain, BlendMode = blend == Blend.Additive ? SKBlendMode.Plus : SKBlendMode.SrcOver };
    }

    private SKImage OnCard()
    {
        lock (_gate)
        {
            if (_card != Screen.GpuContext) LeaveCard();
            if (_onCard != null) return _onCard;
            var pixels = Pixels()!;
            if (Screen.GpuContext != null && !pixels.IsTextureBacked) _onCard = pixels.ToTextureImage(Screen.GpuContext, true);
            if (_onCard != null && _file != null) DropPixels();
            return _onCard ?? pixels;
        }
    }

    public void Dispose()
    {
        lock (_gate)
        {
            _silhouette?.Dispose();
            LeaveCard();
            DropPixels();
            (_file, Alpha) = (null, null);
        }
    }

    private void LeaveCard()
    {
        foreach (var paint in _paints) paint?.Dispose();
        Array.Clear(_paints);
        _onCard?.Dispose();
        (_onCard, _card) = (null, Screen.GpuContext);
    }

    private static Texture OneWhite()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(4, 4, SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColors.White);
        return new Texture(SKImage.FromBitmap(bitmap), "White") { Alpha = new AlphaMap(bitmap) };
    }
}
