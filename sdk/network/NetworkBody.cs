namespace Vorna.Sdk;

internal static class NetworkBody
{
    /// <summary>Null if the body is empty or too large for an array.</summary>
    /// <param name="holder">Owns the bytes, so it must not be finalised while they are read.</param>
    public static unsafe byte[]? Copy(nint start, uint size, NativeObject holder)
    {
        byte[]? bytes = unchecked((int)size) < 1 ? null : new ReadOnlySpan<byte>((void*)start, (int)size).ToArray();
        GC.KeepAlive(holder);
        return bytes;
    }
}
