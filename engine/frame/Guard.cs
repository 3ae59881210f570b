namespace Vorna.Engine;

/// <summary>Runs a piece of somebody's code so that a failure ends that piece only.</summary>
internal static class Guard
{
    public static void Run(Action action)
    {
        try { action(); }
        catch (Exception error) { Log.Exception(error); }
    }
}
