using System.Buffers.Binary;

namespace XDR;

/// <summary>A growing buffer that messages are written into. Clear it to use it again.</summary>
public sealed class MessageWriter
{
    private byte[] _bytes = new byte[256];

    public int Length { get; private set; }

    public ReadOnlyMemory<byte> Written => _bytes.AsMemory(0, Length);

    public byte[] ToArray() => Written.ToArray();

    public void Clear() => Length = 0;

    /// <summary>Serialises a single message.</summary>
    public static byte[] Bytes(IMessage message)
    {
        var writer = new MessageWriter();
        message.Save(writer);
        return writer.ToArray();
    }

    /// <summary>The next bytes, for the caller to fill.</summary>
    public Span<byte> Take(int count)
    {
        if (count > _bytes.Length - Length)
            Array.Resize(ref _bytes, Math.Max(_bytes.Length * 2, Length + count));
        var room = _bytes.AsSpan(Length, count);
        Length += count;
        return room;
    }

    /// <summary>Appends a message with its length in front, as in responses.</summary>
    public void SaveFrame(IMessage message)
    {
        int start = Length;
        Take(4);
        message.Save(this);
        BinaryPrimitives.WriteInt32BigEndian(_bytes.AsSpan(start), Length - start - 4);
    }
}
