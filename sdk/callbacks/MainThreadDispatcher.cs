using Vorna.Engine;

namespace Vorna.Sdk;

/// <summary>Runs actions in order in a later frame, never during the call, because callers subscribe only after it returns.</summary>
public sealed class MainThreadDispatcher : IThreadDispatcher
{
    private MainThreadDispatcher() { }

    public static MainThreadDispatcher Dispatcher { get; } = new();

    public void Dispatch(Action action) => MainThread.Post(action);
}
