namespace Vorna.Engine;

/// <summary>Runs callbacks so that an exception is logged and doesn't reach the caller.</summary>
internal static class Guard
{
    public static void Run(Action action)
    {
        try { action(); }
        catch (Exception error) { Log.Exception(error); }
    }

    /// <summary>Calls all handlers of an event, even if one of them throws.</summary>
    public static void Raise(Action? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers)) Run(handler);
    }

    public static void Raise<T>(Action<T>? handlers, T value)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try { handler(value); }
            catch (Exception error) { Log.Exception(error); }
        }
    }
}
