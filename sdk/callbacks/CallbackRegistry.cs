using Vorna.Engine;

namespace Vorna.Sdk;

/// <summary>The callbacks that wait for a library's answer. Only their keys cross the boundary, as the call's context.</summary>
internal sealed class CallbackRegistry(int firstKey = 0)
{
    private readonly Lock _callbacksLock = new();
    private readonly Dictionary<int, (Delegate? Callback, IThreadDispatcher? Dispatcher)> _pendingCallbacks = [];
    private int _callbackContextId = firstKey;

    /// <summary>Runs the whole body of a receiver. An exception that reached the library would end the process.</summary>
    public static void Receive(Action body)
    {
        try
        {
            body();
        }
        catch (Exception failure)
        {
            Log.Message(failure.Message);
        }
    }

    public nint Register(Delegate? callback, IThreadDispatcher? dispatcher)
    {
        lock (_callbacksLock)
        {
            int key = unchecked(_callbackContextId++);
            _pendingCallbacks.Add(key, (callback, dispatcher));
            return key;
        }
    }

    /// <summary>Removes the callback before it runs, so that a second answer is ignored. Null if there is none.</summary>
    public Delegate? Take(nint context, out IThreadDispatcher? dispatcher)
    {
        lock (_callbacksLock)
        {
            _pendingCallbacks.Remove(unchecked((int)context), out var pending);
            dispatcher = pending.Dispatcher;
            return pending.Callback;
        }
    }
}
