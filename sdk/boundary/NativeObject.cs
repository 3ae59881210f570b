using System.Runtime.InteropServices;
using Vorna.Engine;

namespace Vorna.Sdk;

/// <summary>
/// Wraps an object inside a library. It either owns that object and deletes it once, or it is a view that deletes nothing. Don't lock
/// on it: <see cref="Dispose"/> does, also on the finaliser's thread.
/// </summary>
public abstract class NativeObject : IDisposable
{
    private protected NativeObject(nint cPtr, bool cMemoryOwn)
    {
        swigCPtr = new(this, cPtr);
        swigCMemOwn = cMemoryOwn;
        if (!cMemoryOwn)
            GC.SuppressFinalize(this);
    }

    /// <summary>The address of the object as an instance of the root class.</summary>
    private protected HandleRef swigCPtr { get; private set; }

    /// <summary>The address of the object as an instance of a derived class, which may differ.</summary>
    private protected HandleRef DerivedCPtr { get; set; }

    internal bool swigCMemOwn { get; private set; }

    /// <summary>The wrapper that a view was obtained from. Disposing that wrapper still invalidates the view.</summary>
    internal NativeObject? Container { get; init; }

    public virtual void Dispose()
    {
        lock (this)
        {
            if (swigCMemOwn && swigCPtr.Handle != 0)
            {
                swigCMemOwn = false;
                Delete();
            }
            swigCPtr = DerivedCPtr = default;
            GC.SuppressFinalize(this);
        }
    }

    private protected virtual void Delete() => throw new MethodAccessException("The native destructor is not public.");

    /// <summary>For finalisers, where an exception would end the process.</summary>
    private protected void DisposeFromFinalizer()
    {
        try
        {
            Dispose();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }
}
