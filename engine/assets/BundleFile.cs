using System.IO.Hashing;
using System.Text;

namespace Vorna.Engine;

/// <summary>One asset in a bundle's index: its kind names the reader, its path is unique, its name is the path's last part.</summary>
public readonly record struct BundleEntry(string Kind, string Path, long Offset, int Length)
{
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];
}

/// <summary>
/// The file format of all content: a signature, the total length, the index, then the assets' bytes one after another. It holds data
/// only.
/// </summary>
public static class BundleFile
{
    private static ReadOnlySpan<byte> Signature => "VornaB1\n"u8;
    private const int HeadLength = 20;

    /// <summary>The checksum of a whole bundle, as in the content server's list.</summary>
    public static uint Crc(Stream bundle)
    {
        var crc = new Crc32();
        crc.Append(bundle);
        return crc.GetCurrentHashAsUInt32();
    }

    public static void Write(Stream to, IReadOnlyList<(string Kind, string Path, byte[] Bytes)> assets)
    {
        var index = new MemoryStream();
        using (var writer = new BinaryWriter(index, Encoding.UTF8, leaveOpen: true))
        {
            long offset = 0;
            writer.Write(assets.Count);
            foreach (var (kind, path, bytes) in assets)
            {
                writer.Write(kind);
                writer.Write(path);
                writer.Write(offset);
                writer.Write(bytes.Length);
                offset += bytes.Length;
            }
        }
        using var head = new BinaryWriter(to, Encoding.UTF8, leaveOpen: true);
        head.Write(Signature);
        head.Write(HeadLength + index.Length + assets.Sum(asset => (long)asset.Bytes.Length));
        head.Write((int)index.Length);
        head.Write(index.GetBuffer(), 0, (int)index.Length);
        foreach (var asset in assets) head.Write(asset.Bytes);
    }

    /// <summary>Reads the index; offsets in it count from the start of the file. Throws if the bundle is truncated or damaged.</summary>
    internal static BundleEntry[] ReadIndex(long length, ReadBytes read)
    {
        if (length < HeadLength) throw new InvalidDataException("it is too short");
        ReadOnlySpan<byte> head = read.Part(0, HeadLength);
        if (!head.StartsWith(Signature)) throw new InvalidDataException("it is not a bundle");
        if (BitConverter.ToInt64(head[8..]) != length)
            throw new InvalidDataException("a part of it is missing");
        int size = BitConverter.ToInt32(head[16..]);
        if (size < 4 || size > length - HeadLength)
            throw new InvalidDataException("its index is damaged");

        using var reader = new BinaryReader(new MemoryStream(read.Part(HeadLength, size)), Encoding.UTF8);
        int count = reader.ReadInt32();
        if (count < 0 || count > size) throw new InvalidDataException("its index is damaged");
        var entries = new BundleEntry[count];
        for (int i = 0; i < count; i++)
        {
            entries[i] = new(reader.ReadString(), reader.ReadString(), HeadLength + size + reader.ReadInt64(), reader.ReadInt32());
            if (entries[i].Offset < HeadLength + size || entries[i].Length < 0 || entries[i].Offset > length - entries[i].Length)
                throw new InvalidDataException("its index is damaged");
        }
        return entries;
    }
}
