using Vorna.Engine;

namespace Vorna;

/// <summary>Posts work from any thread to the main thread, where it runs in a later frame.</summary>
public sealed class DMainThreadPoster
{
    public static DMainThreadPoster Dispatcher { get; } = new();

    public void Dispatch(Action action) => MainThread.Post(action);
}
