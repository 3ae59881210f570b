using SkiaSharp;

namespace Vorna.Engine;

public enum Blend : byte { Normal, Additive }

/// <summary>A picture that sprites and meshes are cut from. It goes to the graphics card when it is first drawn.</summary>
public sealed class Texture : IDisposable
{
    // Smaller copies of the picture make what is drawn smaller than it is smooth, and half as much work again.
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.None),
        SmoothWhenSmall = new(SKFilterMode.Linear, SKMipmapMode.Nearest);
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
    public bool IsDisposed => Image == null;
    public SKImage? Image => (_shapesOf ?? this)._image;

    /// <summary>Null for a picture that changes, or that is gone.</summary>
    internal AlphaMap? Alpha { get; private set; }

    /// <summary>The same shapes in plain white, to be tinted: for flashes and shadows.</summary>
    public Texture Silhouette => _shapesOf != null ? this : _silhouette ??= new Texture(this);

    /// <summary>Reads PNG or JPEG; null when the bytes are no picture or one larger than <paramref name="largest"/> on a side.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> bytes, string name = "", int largest = 4096)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        if (codec == null || codec.Info.Width > largest || codec.Info.Height > largest || codec.Info.Width < 1 || codec.Info.Height < 1)
        {
            Log.Warning($"'{name}' is no picture that can be shown"
                + (codec == null ? "." : $" ({codec.Info.Width} x {codec.Info.Height})."));
            return null;
        }
        using var bitmap = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
        {
            Log.Warning($"The picture '{name}' is damaged.");
            return null;
        }
        bitmap.SetImmutable();
        return new Texture(SKImage.FromBitmap(bitmap), name) { Alpha = new AlphaMap(bitmap) };
    }

    /// <summary>Shows another picture of the same size from now on.</summary>
    public void Replace(SKImage image)
    {
        Dispose();
        _image = image;
    }

    /// <summary>Called right before the texture is drawn, for a picture that grows while a frame is put together.</summary>
    internal Action<Texture>? Refreshing { get; init; }

    /// <param name="blend">How it is laid over what is there.</param>
    /// <param name="shrinks">Something of it is drawn smaller than it is.</param>
    internal SKPaint? PaintFor(Blend blend, bool shrinks)
    {
        Refreshing?.Invoke(this);
        if (Image == null) return null;
        if (_card != Screen.Card) LeaveCard();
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
        if (_onCard == null && Screen.Card != null && !_image!.IsTextureBacked) _onCard = _image.ToTextureImage(Screen.Card, true);
        return _onCard ?? _image!;
    }

    public void Dispose()
    {
        _silhouette?.Dispose();
        LeaveCard();
        _image?.Dispose();
        (_image, Alpha) = (null, null);
    }

    private void LeaveCard()
    {
        foreach (var paint in _paints) paint?.Dispose();
        Array.Clear(_paints);
        _onCard?.Dispose();
        (_onCard, _card) = (null, Screen.Card);
    }

    private static Texture OneWhite()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(4, 4, SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColors.White);
        return new Texture(SKImage.FromBitmap(bitmap), "White") { Alpha = new AlphaMap(bitmap) };
    }
}
