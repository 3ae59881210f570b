/*
 * Hands out the one MainThreadDispatcher, typed as its interface.
 */
namespace Vorna.Sdk;

public static class ThreadDispatcherHelper
{
    public static IThreadDispatcher Dispatcher => MainThreadDispatcher.Dispatcher;
}
