namespace Vorna.Tests;

internal static class Garbage
{
    /// <summary>
    /// The bytes that an action allocates each time, as the least of several runs. One run won't do: the first fills caches, and a
    /// background collection adds up to 8 KB to the count of a thread that has allocated nothing.
    /// </summary>
    public static long Of(Action action) => Enumerable.Range(0, 5).Min(_ =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
