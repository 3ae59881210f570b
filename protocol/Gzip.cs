using System.IO.Compression;

namespace Vorna.Protocol;

public static class Gzip
{
    /// <summary>Unpacks a received body. The size limit protects against decompression bombs.</summary>
    /// <exception cref="InvalidDataException">The body is damaged or exceeds the limit.</exception>
    public static byte[] Unpack(byte[] body, int largest)
    {
        using var packed = new GZipStream(new MemoryStream(body), CompressionMode.Decompress);
        using var unpacked = new MemoryStream();
        byte[] chunk = new byte[4096];
        for (int count; (count = packed.Read(chunk)) > 0;)
        {
            if (unpacked.Length + count > largest)
                throw new InvalidDataException("The body is too large.");
            unpacked.Write(chunk, 0, count);
        }
        return unpacked.ToArray();
    }
}
