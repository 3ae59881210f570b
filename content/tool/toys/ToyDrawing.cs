/*
 * Renders the top-level groups of an SVG drawing, alone or together. The constructor parses the
 * file once and keeps its groups; Whole, Parts, Uncut and Square each choose groups through Only,
 * which renders from a reduced copy, so the parsed document stays unchanged. Parts and Square then
 * trim the result with the static Cut, which also takes drawings that didn't come from a
 * ToyDrawing. Bitmaps are measured in pixels, but Place is in drawing units, that is pixels /
 * scale.
 */
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Vorna.Engine;

namespace Vorna.Content;

/// <summary>A part cut out of a drawing, and its position there.</summary>
record PartPicture(string Name, SKBitmap Bitmap, SKRect Place)
{
    /// <summary>
    /// The name stands for both slot and region, as a part cut from a group belongs to no skin.
    /// </summary>
    public RigPart OnRig => new(Name, Name, Place.Left, Place.Top, Place.Width, Place.Height);
}

/// <summary>A toy's drawing, whose top-level groups are the parts that the rig moves.</summary>
class ToyDrawing
{
    private readonly string _file;
    private readonly XDocument _xml;
    private readonly List<XElement> _groups;

    /// <param name="text">Used in place of the file's contents.</param>
    public ToyDrawing(ContentSource source, string file, HashSet<string>? slots = null, string? text = null)
    {
        _file = source.FullPath(file);
        try { _xml = XDocument.Parse(text ?? source.Text(file), LoadOptions.SetLineInfo); }
        catch (XmlException e) { throw source.Error(file, e.LineNumber, e.Message); }
        _groups = [.. _xml.Root!.Elements().Where(element => element.Name.LocalName == "g")];
        // Without slots the comparison is null == false, which is not true, so any group is
        // accepted. A group without an id counts as having an empty name.
        foreach (var group in _groups)
            if (slots?.Contains(Name(group)) == false)
                throw source.Error(file, ((IXmlLineInfo)group).LineNumber, $"the rig has no slot '{Name(group)}' for this group");
    }

    private static string Name(XElement group) => (string?)group.Attribute("id") ?? "";

    /// <summary>
    /// Groups with a display attribute are left out here, though Only would show them if they were
    /// chosen.
    /// </summary>
    public PartPicture Whole(float scale) => new("", Only(group => group.Attribute("display") == null).ToBitmap(scale), default);

    /// <summary>Renders each part separately, trimmed.</summary>
    public List<PartPicture> Parts(float scale) =>
        [.. _groups.Select(part => Cut(Name(part), Only(group => group == part), scale)).OfType<PartPicture>()];

    /// <summary>Renders one part untrimmed.</summary>
    public PartPicture Uncut(string part, float scale)
    {
        var bitmap = Only(group => Name(group) == part).ToBitmap(scale);
        return new(part, bitmap, SKRect.Create(bitmap.Width / scale, bitmap.Height / scale));
    }

    /// <summary>Renders some parts together, centred in the smallest square that holds them.</summary>
    public PartPicture Square(string[] parts, float scale)
    {
        // At least one of the parts must have a visible pixel, as Cut otherwise returns null.
        var picture = Cut("", Only(group => parts.Contains(Name(group))), scale)!;
        int side = Math.Max(picture.Bitmap.Width, picture.Bitmap.Height);
        var square = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(square);
        canvas.Clear(SKColors.Transparent);
        // Whole pixels keep the picture sharp; an odd remainder goes to the right or bottom: 7 in
        // 10 leaves 1 before and 2 after. Place still describes the trimmed picture, not the
        // square.
        canvas.DrawBitmap(picture.Bitmap, (side - picture.Bitmap.Width) / 2, (side - picture.Bitmap.Height) / 2, SKSamplingOptions.Default);
        return picture with { Bitmap = square };
    }

    /// <summary>
    /// The copy keeps the order of groups, so index i means the same group in both lists. wanted
    /// gets the original element, because Parts compares by reference. Top-level elements other
    /// than groups, such as gradient definitions, stay in each rendering. Dropping display makes a
    /// chosen hidden group visible.
    /// </summary>
    private Drawing Only(Func<XElement, bool> wanted)
    {
        var copy = new XDocument(_xml);
        var groups = copy.Root!.Elements().Where(element => element.Name.LocalName == "g").ToList();
        for (int i = 0; i < groups.Count; i++)
            if (wanted(_groups[i])) groups[i].Attribute("display")?.Remove();
            else groups[i].Remove();
        return Drawing.Parse(_file, copy.ToString(SaveOptions.DisableFormatting), null);
    }

    /// <summary>Leaves a transparent border of one pixel, so that a rotated part has smooth edges.</summary>
    public static PartPicture? Cut(string name, Drawing drawing, float scale)
    {
        const int rim = 1;
        using var whole = drawing.ToBitmap(scale);
        var pixels = whole.GetPixelSpan();
        // These starting bounds are inside out, so the first visible pixel sets all four, and
        // right stays -1 if there is none.
        int left = whole.Width, top = whole.Height, right = -1, bottom = -1;
        for (int y = 0; y < whole.Height; y++)
            for (int x = 0; x < whole.Width; x++)
            {
                // The fourth byte of a pixel is its alpha; the index assumes four bytes per pixel
                // and rows without padding.
                if (pixels[(y * whole.Width + x) * 4 + 3] == 0) continue;
                (left, right, top, bottom) = (Math.Min(left, x), Math.Max(right, x), Math.Min(top, y), Math.Max(bottom, y));
            }
        if (right < 0) return null;
        var cut =
            new SKBitmap(new SKImageInfo(right - left + 1 + 2 * rim, bottom - top + 1 + 2 * rim, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(cut);
        canvas.Clear(SKColors.Transparent);
        canvas.DrawBitmap(whole, rim - left, rim - top, SKSamplingOptions.Default);
        // With visible columns 10 to 19 and scale 2, the cut is 12 pixels wide, and Place starts
        // at 9 / 2 = 4.5 and is 6 wide. A part touching the drawing's edge starts at a negative
        // position because of the rim.
        return new(name, cut, SKRect.Create((left - rim) / scale, (top - rim) / scale, cut.Width / scale, cut.Height / scale));
    }
}
