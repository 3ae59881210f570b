/*
 * Walks through the chunks of a WAV file, reading little more than their headers, until it has
 * found the format and after it the samples. The format is checked on the way, and the samples
 * become a Wave that either holds them or fetches them through the same delegate on demand.
 */
using static System.Buffers.Binary.BinaryPrimitives;

namespace Vorna.Engine;

/// <summary>Reads a WAV file. A short sound is kept in memory; a long one is streamed from its bundle while it plays.</summary>
public static class WaveReader
{
    /// <summary>
    /// In bytes; at 176,400 a second this is just under six seconds of stereo.
    /// </summary>
    private const int LargestInMemory = 1 << 20;
    private const int HeaderSize = 12, ChunkHeaderSize = 8, FormatSize = 16, Pcm = 1;

    /// <exception cref="InvalidDataException">The data isn't a supported WAV file.</exception>
    public static Wave Read(string name, byte[] file) => Read(name, Bytes.ReaderOf(file), file.Length);

    internal static Wave Read(AssetData data) => Read(data.Name, data.Read, data.Length);

    private static Wave Read(string name, ReadBytes read, int length)
    {
        if (length < HeaderSize || !read.Part(0, 4).SequenceEqual("RIFF"u8) || !read.Part(8, 4).SequenceEqual("WAVE"u8))
            throw new InvalidDataException("it is not a WAV file");
        int channels = 0;
        for (long at = HeaderSize; at + ChunkHeaderSize <= length;)
        {
            ReadOnlySpan<byte> header = read.Part(at, ChunkHeaderSize);
            long start = at + ChunkHeaderSize;
            // A chunk that claims more than is left in the file is cut short, which also keeps the
            // size within an int.
            int size = (int)Math.Min(ReadUInt32LittleEndian(header[4..]), length - start);
            if (header.StartsWith("fmt "u8) && size >= FormatSize) channels = ReadChannels(read.Part(start, FormatSize));
            else if (header.StartsWith("data"u8) && channels > 0)
            {
                // A Wave counts offsets from its first sample, so the streaming reader adds the
                // start of the chunk.
                return size <= LargestInMemory
                    ? new Wave(name, read.Part(start, size), channels)
                    : new Wave(name, (offset, buffer) => read(start + offset, buffer), size, channels);
            }
            // With a start of 44 and a size of 5, the next chunk is at 50.
            at = start + size + size % 2;   // chunks are padded to an even size
        }
        throw new InvalidDataException("it contains no samples");
    }

    private static int ReadChannels(ReadOnlySpan<byte> format)
    {
        int encoding = ReadInt16LittleEndian(format), channels = ReadInt16LittleEndian(format[2..]);
        int rate = ReadInt32LittleEndian(format[4..]), bits = ReadInt16LittleEndian(format[14..]);
        if (encoding == Pcm && channels is 1 or 2 && rate == Wave.Rate && bits == 16)
            return channels;
        throw new InvalidDataException(
            $"it has {rate} samples a second in {channels} channels of {bits} bits; only {Wave.Rate} in one or two of 16 are played");
    }
}
