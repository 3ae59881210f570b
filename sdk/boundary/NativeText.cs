using System.Runtime.InteropServices;
using System.Text;

namespace Vorna.Sdk;

/// <summary>
/// A UTF-8 copy of a string on the C heap; null becomes the null pointer. The runtime's marshalling can't be used: on Windows it uses
/// another heap and another encoding.
/// </summary>
internal readonly unsafe struct NativeText : IDisposable
{
    public NativeText(string? text)
    {
        if (text == null) return;
        int length = Encoding.UTF8.GetByteCount(text);
        byte* bytes = (byte*)NativeMemory.Alloc((nuint)length + 1);
        Encoding.UTF8.GetBytes(text, new Span<byte>(bytes, length));
        bytes[length] = 0;
        Address = (nint)bytes;
    }

    public nint Address { get; }

    /// <summary>Copies a string that the library still owns.</summary>
    public static string? Read(nint address) => Marshal.PtrToStringUTF8(address);

    /// <summary>Copies and frees a string that the library has handed over.</summary>
    public static string? Take(nint address)
    {
        string? text = Read(address);
        NativeMemory.Free((void*)address);
        return text;
    }

    public void Dispose() => NativeMemory.Free((void*)Address);
}
