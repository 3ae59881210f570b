/*
 * Renders a drawing at several sizes and packs the PNGs into an icon container. The .ico has a
 * table of lengths and offsets ahead of the pictures, while the .icns is a block of nested blocks,
 * each with its type and length.
 */
using System.Buffers.Binary;
using System.Text;

namespace Vorna.Content;

/// <summary>A drawing as the icon of a program: an .ico for Windows or an .icns for macOS. Both hold one PNG for each size.</summary>
static class ProgramIcon
{
    private static readonly int[] IcoSizes = [16, 24, 32, 48, 64, 256];

    private static readonly (string Type, int Size)[] IcnsSizes =
        [("icp4", 16), ("icp5", 32), ("icp6", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024)];

    public static byte[] Make(Drawing drawing, string ending) => ending == ".icns" ? Icns(drawing) : Ico(drawing);

    private static byte[] Ico(Drawing drawing)
    {
        const int head = 6, entry = 16;
        var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        writer.Write([0, 0, 1, 0, (byte)IcoSizes.Length, 0]);
        byte[][] pictures = [.. IcoSizes.Select(size => Png(drawing, size))];
        // The first picture follows the header and the whole table, at 6 + 16 * 6 = 102; the
        // pictures must then be written in table order for the offsets to hold.
        int at = head + entry * IcoSizes.Length;
        foreach (var (size, picture) in IcoSizes.Zip(pictures))
        {
            writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);   // 256 is written as 0
            writer.Write(picture.Length);
            writer.Write(at);
            at += picture.Length;
        }
        foreach (byte[] picture in pictures) writer.Write(picture);
        return file.ToArray();
    }

    private static byte[] Icns(Drawing drawing)
    {
        byte[] entries = [.. IcnsSizes.SelectMany(icon => Block(icon.Type, Png(drawing, icon.Size)))];
        return Block("icns", entries);
    }

    private static byte[] Block(string type, byte[] content)
    {
        byte[] length = new byte[4];
        // The length counts its own 8 bytes of type and length: 100 bytes of content give 108.
        BinaryPrimitives.WriteInt32BigEndian(length, 8 + content.Length);
        return [.. Encoding.ASCII.GetBytes(type), .. length, .. content];
    }

    /// <summary>
    /// Scales by width alone, so only a square drawing gives a square picture.
    /// </summary>
    private static byte[] Png(Drawing drawing, int size) => drawing.ToPng(size / drawing.Bounds.Width);
}
