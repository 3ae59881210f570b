namespace Vorna.Tests;

internal static class Garbage
{
    /// <summary>
    /// The bytes that an action allocates, as the minimum of several runs. One run isn't enough: the first fills caches, and a
    /// background collection can add up to 8 KB to the count of a thread that has allocated nothing.
    /// </summary>
    public static long Of(Action action) => Enumerable.Range(0, 5).Min(_ =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
