using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Vorna.Sdk;

public partial class GraphProvider
{
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate int SwigDelegateGraphProvider_0();

    // The native provider is never deleted, so the library may call these at any time.
    private static readonly ConcurrentBag<SwigDelegateGraphProvider_0> Connected = [];

    /// <summary>For derived classes: the library calls their <see cref="providerId"/>.</summary>
    public GraphProvider() : this(OsprellGraphPluginPINVOKE.new_GraphProvider(), true) => SwigDirectorConnect();

    private void SwigDirectorConnect()
    {
        if (new Func<AuthProvider>(providerId).Method.DeclaringType == typeof(GraphProvider))
        {
            director_connect(0);
            return;
        }
        SwigDelegateGraphProvider_0 swigDelegate0 = SwigDirectorproviderId;
        Connected.Add(swigDelegate0);
        director_connect(Marshal.GetFunctionPointerForDelegate(swigDelegate0));
    }

    private int SwigDirectorproviderId()
    {
        var id = AuthProvider.AuthProviderNone;
        CallbackRegistry.Receive(() => id = providerId());
        return (int)id;
    }
}
