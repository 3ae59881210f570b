using Vorna;
using Vorna.Sdk;

namespace VORNA.Quib;

/// <summary>For SDK calls that take a dispatcher: their answers arrive through the game's main-thread queue.</summary>
public sealed class SdkMainThreadDispatcher : IThreadDispatcher
{
    public static SdkMainThreadDispatcher Dispatcher { get; } = new();

    public void Dispatch(Action action) => DMainThreadPoster.Dispatcher.Dispatch(action);
}
