using System.Buffers.Binary;

namespace XDR;

/// <summary>Reads received bytes in order, never past the end of the current frame.</summary>
public sealed class MessageReader(byte[] bytes, int start, int count)
{
    private int _position = start;
    private int _end = start + count;

    public MessageReader(byte[] bytes) : this(bytes, 0, bytes.Length)
    {
    }

    public int Remaining => _end - _position;

    public ReadOnlySpan<byte> Take(int count)
    {
        if (count > Remaining) throw new EndOfStreamException();
        var taken = bytes.AsSpan(_position, count);
        _position += count;
        return taken;
    }

    public int PeekInt() => Remaining < 4 ? throw new EndOfStreamException() : BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(_position));

    /// <summary>Limits an announced item count to what the remaining bytes could hold. Use it before allocating.</summary>
    public int Room(int announced, int leastWidth) => Math.Clamp(announced, 0, Remaining / leastWidth);

    /// <summary>Restricts the reader to the next bytes. Disposing the frame skips to its end, however much was read.</summary>
    public Frame Enter(int length)
    {
        if ((uint)length > (uint)Remaining) throw new EndOfStreamException();
        var frame = new Frame(this, _end);
        _end = _position + length;
        return frame;
    }

    public readonly ref struct Frame(MessageReader reader, int outerEnd)
    {
        public void Dispose()
        {
            reader._position = reader._end;
            reader._end = outerEnd;
        }
    }
}
