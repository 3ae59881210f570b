using Vorna.Engine;

namespace Vorna;

/// <summary>Hands work from any thread to the main thread, which does it in a later frame.</summary>
public sealed class DMainThreadPoster
{
    public static DMainThreadPoster Dispatcher { get; } = new();

    public void Dispatch(Action action) => MainThread.Post(action);
}
