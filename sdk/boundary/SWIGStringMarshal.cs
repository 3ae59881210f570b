using System.Runtime.InteropServices;

namespace Vorna.Sdk;

public static partial class OsprellPINVOKE
{
    /// <summary>
    /// A string on the C heap that outlives the call. A purchase never disposes its three strings: the library frees them.
    /// </summary>
    public sealed class SWIGStringMarshal : IDisposable
    {
        private NativeText _copy;

        public SWIGStringMarshal(string? text) => _copy = new NativeText(text);

        public HandleRef swigCPtr => new(this, _copy.Address);

        public void Dispose()
        {
            _copy.Dispose();
            _copy = default;
        }
    }
}
