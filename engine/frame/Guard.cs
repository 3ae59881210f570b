namespace Vorna.Engine;

/// <summary>Runs a piece of somebody's code so that a failure ends that piece only.</summary>
internal static class Guard
{
    public static void Run(Action action)
    {
        try { action(); }
        catch (Exception error) { Log.Exception(error); }
    }

    /// <summary>Calls all handlers of an event; a failure ends that handler only.</summary>
    public static void Tell(Action? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers)) Run(handler);
    }

    public static void Tell<T>(Action<T>? handlers, T value)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try { handler(value); }
            catch (Exception error) { Log.Exception(error); }
        }
    }
}
