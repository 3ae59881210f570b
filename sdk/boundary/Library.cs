using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vorna.Sdk;

/// <summary>Binds the entries of one library by name. It registers the callbacks before binding the first entry.</summary>
internal sealed unsafe class Library(string name, string suffix, nint[] failureCallbacks, nint[] argumentFailureCallbacks)
{
    private readonly Lock _registering = new();
    private bool _isRegistered;

    /// <summary>Null to use <see cref="NativeSource.Chosen"/>.</summary>
    public NativeSource? Source { get; init; }

    /// <summary>Registers the callbacks if needed, then fills the slot. After a failure the slot stays empty.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public nint Bind(ref nint slot, string operation)
    {
        lock (_registering)
        {
            if (!_isRegistered)
                Register();
            _isRegistered = true;
        }
        return slot = Resolve("Osprell_" + operation, operation);
    }

    private void Register()
    {
        nint Entry(string kind) => Resolve($"SWIGRegister{kind}_{suffix}", $"SWIGRegister{kind}_{suffix}");

        var (plain, argument) = (failureCallbacks, argumentFailureCallbacks);
        ((delegate* unmanaged[Cdecl]<nint, nint, nint, nint, nint, nint, nint, nint, nint, nint, nint, void>)Entry("ExceptionCallbacks"))(
            plain[0], plain[1], plain[2], plain[3], plain[4], plain[5], plain[6], plain[7], plain[8], plain[9], plain[10]);
        ((delegate* unmanaged[Cdecl]<nint, nint, nint, void>)Entry("ExceptionArgumentCallbacks"))(argument[0], argument[1], argument[2]);
        ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, nint>, void>)Entry("StringCallback"))(&CreateString);
    }

    private nint Resolve(string export, string operation)
    {
        var source = Source ?? NativeSource.Chosen;
        if (source == null || !source.Load(name))
            throw new DllNotFoundException($"Unable to load DLL '{name}': The specified module could not be found.");
        nint address = source.Find(name, export)
            ?? throw new EntryPointNotFoundException($"Unable to find an entry point named '{export}' in '{name}'.");
        return address != 0 ? address : throw new NotSupportedException($"Unable to find method for p/invoke: '{operation}'");
    }

    /// <summary>A library allocates its string results with this, so that they are on the heap that the wrapper frees them from.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nint CreateString(nint text) => new NativeText(NativeText.Read(text)).Address;
}
