using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Vorna.Content;

/// <summary>An SVG drawing. {light} {base} {dark} {ink} in it stand for a colour family of the palette.</summary>
sealed partial class Drawing
{
    private readonly SKPicture _picture;

    public SKRect Bounds => _picture.CullRect;

    public Drawing(SKPicture picture) => _picture = picture;

    /// <summary>Reads a drawing from a file; the palette is the palette.json in its folder or above.</summary>
    public static Drawing Read(string file, string? colour = null) =>
        Parse(file, File.ReadAllText(file), colour == null ? null : Palette.Above(file)[colour]);

    /// <summary>A drawing or page of the content, in a colour of the palette.</summary>
    public static Drawing Read(ContentSource source, string file, IReadOnlyDictionary<string, string>? colours) =>
        file.EndsWith(Page.Ending, StringComparison.Ordinal)
            ? Page.Read(source, file)
            : Parse(source.FullPath(file), source.Text(file), colours);

    public static Drawing Parse(string file, string text, IReadOnlyDictionary<string, string>? colours)
    {
        if (colours != null) text = Placeholder().Replace(text, match => colours.GetValueOrDefault(match.Groups[1].Value, match.Value));
        Check(file, text);
        lock (Reading) return new(new SKSvg().FromSvg(text) ?? throw new ContentException(file, 1, "this is not a drawing"));
    }

    private static readonly Lock Reading = new();

    /// <summary>Whether the drawing leaves its colours to the palette.</summary>
    public static bool IsFamily(string text) => Placeholder().IsMatch(text);

    /// <summary>Draws with the top left corner at the given point of the canvas.</summary>
    public void Draw(SKCanvas canvas, float x, float y, float scale)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        canvas.Translate(-Bounds.Left, -Bounds.Top);
        canvas.DrawPicture(_picture);
        canvas.Restore();
    }

    public SKBitmap ToBitmap(float scale)
    {
        var bitmap =
            new SKBitmap(new SKImageInfo(Math.Max(1, (int)MathF.Ceiling(Bounds.Width * scale - 0.01f)),
                Math.Max(1, (int)MathF.Ceiling(Bounds.Height * scale - 0.01f)), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        Draw(canvas, 0, 0, scale);
        return bitmap;
    }

    public byte[] ToPng(float scale)
    {
        using var bitmap = ToBitmap(scale);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    /// <summary>The SVG library silently ignores errors, so this checks for the common ones.</summary>
    private static void Check(string file, string text)
    {
        XDocument xml;
        try { xml = XDocument.Parse(text, LoadOptions.SetLineInfo); }
        catch (XmlException e) { throw new ContentException(file, e.LineNumber, e.Message); }
        var names = xml.Descendants().Select(element => (string?)element.Attribute("id")).OfType<string>().ToHashSet();
        foreach (var attribute in xml.Descendants().Attributes())
        {
            int line = ((IXmlLineInfo)attribute).LineNumber;
            if (Placeholder().Match(attribute.Value) is { Success: true } place)
                throw new ContentException(file, line, $"{place.Value} needs a colour of the palette");
            if (Reference().Match(attribute.Value) is { Success: true } reference
                && !names.Contains(reference.Groups[1].Value + reference.Groups[2].Value))
                throw new ContentException(file, line, $"nothing in the drawing has the id of {attribute.Value}");
        }
    }

    [GeneratedRegex(@"\{(light|base|dark|ink)\}")] private static partial Regex Placeholder();
    [GeneratedRegex(@"^url\(#(.+)\)$|^#(?![0-9A-Fa-f]{3,8}$)(.+)$")] private static partial Regex Reference();
}
