using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vorna.Sdk;

/// <summary>Derive from it to see the shared manager's responses and chunks, on the library's thread. It is never released.</summary>
public unsafe partial class NetworkManagerDataDelegate
{
    private static readonly ConcurrentDictionary<uint, NetworkManagerDataDelegate> Delegates = [];

    public NetworkManagerDataDelegate() : this(OsprellPINVOKE.new_NetworkManagerDataDelegate(), false) => SwigDirectorConnect();

    /// <param name="response">Valid only during the call.</param>
    public virtual void onResponse(int request_id, NetworkResponse response) { }

    /// <param name="data">Null for an empty chunk.</param>
    public virtual void onStream(int request_id, byte[]? data) { }

    private void SwigDirectorConnect()
    {
        Delegates[_getId()] = this;
        director_connect(
            (nint)(delegate* unmanaged[Cdecl]<nint, int, nint, void>)&SwigDirectoronResponse,
            (nint)(delegate* unmanaged[Cdecl]<nint, int, nint, uint, void>)&SwigDirectoronStream);
    }

    private static NetworkManagerDataDelegate? Registered(nint cPtr) =>
        Delegates.GetValueOrDefault(new NetworkManagerDataDelegate(cPtr, false)._getId());

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void SwigDirectoronResponse(nint cPtr, int request_id, nint response) =>
        CallbackRegistry.Receive(() => Registered(cPtr)?.onResponse(request_id, new NetworkResponse(response, false)));

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void SwigDirectoronStream(nint cPtr, int request_id, nint stream, uint stream_len) => CallbackRegistry.Receive(() =>
    {
        if (Registered(cPtr) is { } receiver)
            receiver.onStream(request_id, NetworkBody.Copy(stream, stream_len, receiver));
    });
}
