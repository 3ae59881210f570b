namespace Vorna.Engine;

/// <summary>Fills a buffer with the bytes at an offset. Thread-safe.</summary>
public delegate void ReadBytes(long offset, Span<byte> buffer);

static class Bytes
{
    public static ReadBytes ReaderOf(byte[] bytes) => (offset, buffer) => bytes.AsSpan((int)offset, buffer.Length).CopyTo(buffer);

    public static byte[] Part(this ReadBytes read, long offset, int length)
    {
        var bytes = new byte[length];
        read(offset, bytes);
        return bytes;
    }
}
