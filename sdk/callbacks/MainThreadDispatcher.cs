using Vorna.Engine;

namespace Vorna.Sdk;

/// <summary>Runs actions in a later frame, in their order, and never inside the call: callers subscribe only after it.</summary>
public sealed class MainThreadDispatcher : IThreadDispatcher
{
    private MainThreadDispatcher() { }

    public static MainThreadDispatcher Dispatcher { get; } = new();

    public void Dispatch(Action action) => MainThread.Post(action);
}
