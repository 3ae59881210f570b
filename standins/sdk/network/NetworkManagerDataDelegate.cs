/*
 * Calls the caller's native functions by way of the running worker's Notify, with this object's
 * address and the request's id. A function that isn't connected is 0, and its notifications are
 * skipped.
 */
namespace Vorna.StandIn;

/// <summary>Passes responses and chunks on to the two functions that the caller has connected.</summary>
sealed unsafe class NetworkManagerDataDelegate : NativeObject
{
    private readonly uint _id = (uint)Worker.NextNumber();
    private nint _onResponse, _onStream;

    public uint GetId() => _id;

    public void DirectorConnect(nint onResponse, nint onStream) => (_onResponse, _onStream) = (onResponse, onStream);

    public void OnResponse(int requestId, NetworkResponse response)
    {
        if (_onResponse == 0) return;
        // Copied before the notification, so that the function gets a record separate from the one
        // the sender goes on using.
        var copy = Record.Copy(response);
        Worker.Running.Notify(loan => ((delegate* unmanaged[Cdecl]<nint, int, nint, void>)_onResponse)(Address, requestId, loan.Of(copy)));
    }

    /// <summary>
    /// A null stream counts as empty, whatever length says.
    /// </summary>
    public void OnStream(int requestId, nint stream, uint length) =>
        OnStream(requestId, new Body(new ReadOnlySpan<byte>((void*)stream, stream == 0 ? 0 : (int)length)));

    public void OnStream(int requestId, Body chunk)
    {
        if (_onStream == 0) return;
        Worker.Running.Notify(_ =>
        {
            var receiver = (delegate* unmanaged[Cdecl]<nint, int, nint, uint, void>)_onStream;
            receiver(Address, requestId, chunk.Address, (uint)chunk.Bytes.Length);
            // The receiver has only a raw address, which doesn't keep the chunk's bytes from being
            // collected while it runs.
            GC.KeepAlive(chunk);
        });
    }
}
