using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Vorna.Engine;

/// <summary>A recorded sound: 44,100 samples a second, 16 bits, one or two channels.</summary>
public sealed class Wave(string name, ReadOnlyMemory<byte> bytes, int channels = 2)
{
    public const int Rate = 44100;

    public string Name => name;
    public int Channels => channels;
    internal ReadOnlySpan<short> Samples => MemoryMarshal.Cast<byte, short>(bytes.Span);
    internal int Frames => bytes.Length / (2 * channels);

    /// <summary>In seconds.</summary>
    public float Length => (float)Frames / Rate;

    /// <summary>Reads a WAV file, whose bytes it keeps; null, with a line in the log, if it isn't one that can be played.</summary>
    public static Wave? Read(ReadOnlyMemory<byte> bytes, string name)
    {
        var file = bytes.Span;
        if (file.Length < 12 || !file[..4].SequenceEqual("RIFF"u8) || !file[8..12].SequenceEqual("WAVE"u8)) return Refuse("is no WAV file");
        int channels = 0;
        for (int at = 12; at + 8 <= file.Length;)
        {
            var tag = file.Slice(at, 4);
            long size = BinaryPrimitives.ReadUInt32LittleEndian(file[(at + 4)..]);
            var body = file.Slice(at + 8, (int)Math.Min(size, file.Length - at - 8));
            if (tag.SequenceEqual("fmt "u8) && body.Length >= 16)
            {
                channels = BinaryPrimitives.ReadInt16LittleEndian(body[2..]);
                int rate = BinaryPrimitives.ReadInt32LittleEndian(body[4..]), bits = BinaryPrimitives.ReadInt16LittleEndian(body[14..]);
                if (BinaryPrimitives.ReadInt16LittleEndian(body) != 1 || channels is not (1 or 2) || rate != Rate || bits != 16)
                    return Refuse(
                        $"has {rate} samples a second in {channels} channels of {bits} bits; only {Rate} in one or two of 16 are played");
            }
            else if (tag.SequenceEqual("data"u8) && channels > 0)
                return new Wave(name, bytes.Slice(at + 8, body.Length / (2 * channels) * 2 * channels), channels);
            if (size > file.Length) break;
            at += 8 + (int)size + (int)(size & 1);
        }
        return Refuse("holds no sound");

        Wave? Refuse(string why)
        {
            Log.Warning($"The sound '{name}' {why}.");
            return null;
        }
    }
}
