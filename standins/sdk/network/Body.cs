using System.Runtime.InteropServices;

namespace Vorna.StandIn;

/// <summary>Immutable, pinned bytes, which a caller can read for as long as their record exists.</summary>
sealed class Body
{
    public static readonly Body Empty = new([]);

    public Body(ReadOnlySpan<byte> bytes)
    {
        Bytes = GC.AllocateUninitializedArray<byte>(bytes.Length, pinned: true);
        bytes.CopyTo(Bytes);
    }

    public byte[] Bytes { get; }

    public nint Address => Marshal.UnsafeAddrOfPinnedArrayElement(Bytes, 0);

    public unsafe nint Lend(uint* size)
    {
        ArgumentNullException.ThrowIfNull(size);
        *size = (uint)Bytes.Length;
        return Address;
    }
}
