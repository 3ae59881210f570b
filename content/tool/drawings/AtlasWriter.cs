/*
 * Places rendered sprites on pages and writes them as one binary block: the pages as PNG, each
 * after its length, then the sprites with their page, rectangle, pivot, densities and margins.
 * Write gets the places from Packer, copies the bitmaps and encodes the pages. The order and type
 * of each written value are the format, so a change here needs the same change in the reader.
 */
using System.Text;
using SkiaSharp;

namespace Vorna.Content;

/// <summary>A rendered sprite, ready for packing. Margins are in drawing units.</summary>
record AtlasPicture(string Name, SKBitmap Bitmap, SpriteSettings Settings, (float Left, float Top, float Right, float Bottom) Margins);

/// <summary>
/// Packs rendered sprites onto pages and writes the pages and the sprite list, in the format that the engine's AtlasReader reads.
/// </summary>
static class AtlasWriter
{
    private const int Padding = 2;

    public static byte[] Write(AtlasPicture[] pictures, float scale)
    {
        // Padding goes on both sides, so a picture of 100 by 50 asks for 104 by 54. The places
        // returned are the outer corners, which is why Padding is added to them below.
        var (places, sizes) =
            Packer.Pack([.. pictures.Select(picture => (picture.Bitmap.Width + 2 * Padding, picture.Bitmap.Height + 2 * Padding))], scale);
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file, Encoding.UTF8);
        writer.Write(sizes.Count);
        var pages = sizes.Select(size =>
            new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul))).ToArray();
        foreach (var page in pages) page.Erase(SKColors.Transparent);
        for (int i = 0; i < pictures.Length; i++)
            Copy(pictures[i].Bitmap, pages[places[i].Page], places[i].X + Padding, places[i].Y + Padding);
        // Pages are encoded in parallel but must stay in order, because sprites refer to them by
        // index.
        foreach (byte[] page in pages.AsParallel().AsOrdered().Select(Encode))
        {
            writer.Write(page.Length);
            writer.Write(page);
        }
        writer.Write(pictures.Length);
        for (int i = 0; i < pictures.Length; i++)
        {
            var (name, bitmap, settings, margins) = pictures[i];
            writer.Write(name);
            writer.Write(places[i].Page);
            foreach (int n in (int[])[places[i].X + Padding, places[i].Y + Padding, bitmap.Width, bitmap.Height]) writer.Write(n);
            // Margins are turned from drawing units into pixels: with scale 2 and detail 1.5 the
            // density is 3, and a margin of 4 is written as 12.
            float density = scale * settings.Detail;
            foreach (float n in (float[])[settings.PivotX, settings.PivotY, settings.Unit * density, density]) writer.Write(n);
            foreach (float n in (float[])[margins.Left, margins.Top, margins.Right, margins.Bottom]) writer.Write(n * density);
        }
        // Write disposes the callers' bitmaps along with its own pages, so the pictures can't be
        // used afterwards.
        foreach (var bitmap in pages.Concat(pictures.Select(picture => picture.Bitmap))) bitmap.Dispose();
        return file.ToArray();
    }

    /// <summary>Copies a picture and extends its edges by one pixel, so that texture filtering leaves no seam.</summary>
    private static void Copy(SKBitmap from, SKBitmap to, int left, int top)
    {
        var source = from.GetPixelSpan();
        var target = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(Pixels(to));
        var pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(source);
        // Both loops run one pixel past each edge, and Clamp repeats the nearest one: for a width
        // of 10, column -1 reads column 0 and column 10 reads column 9. This border takes one of
        // the two pixels of padding, so it doesn't reach into a neighbour.
        for (int y = -1; y <= from.Height; y++)
            for (int x = -1; x <= from.Width; x++)
                target[(top + y) * to.Width + left + x] =
                    pixels[Math.Clamp(y, 0, from.Height - 1) * from.Width + Math.Clamp(x, 0, from.Width - 1)];
    }

    /// <summary>
    /// The span points straight into the bitmap's memory and is valid only while the bitmap lives.
    /// </summary>
    private static unsafe Span<byte> Pixels(SKBitmap bitmap) => new((void*)bitmap.GetPixels(), bitmap.ByteCount);

    public static byte[] Encode(SKBitmap page)
    {
        using var pixmap = page.PeekPixels();
        using var data = pixmap.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 6))!;
        return data.ToArray();
    }
}
