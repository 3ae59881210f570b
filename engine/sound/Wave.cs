using System.Runtime.InteropServices;

namespace Vorna.Engine;

/// <summary>A recorded sound: 44,100 samples a second, 16 bits, one or two channels.</summary>
public sealed class Wave(string name, ReadBytes read, int byteCount, int channels)
{
    public const int Rate = 44100;

    /// <summary>A sound whose samples are in memory.</summary>
    public Wave(string name, byte[] bytes, int channels = 2) : this(name, Bytes.ReaderOf(bytes), bytes.Length, channels) { }

    public int Channels => channels;

    /// <summary>A frame is one sample for each channel.</summary>
    internal int Frames => byteCount / FrameSize;

    /// <summary>In seconds.</summary>
    public float Length => (float)Frames / Rate;

    private int FrameSize => sizeof(short) * channels;

    /// <summary>Fills a buffer with the samples starting at a frame; false, with a warning, when they can't be read.</summary>
    internal bool TryRead(int frame, Span<short> samples)
    {
        try
        {
            read((long)frame * FrameSize, MemoryMarshal.AsBytes(samples));
            return true;
        }
        catch (IOException error)
        {
            Log.Warning($"The sound '{name}' can't be read: {error.Message}");
            return false;
        }
    }
}
