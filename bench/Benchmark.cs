using System.Diagnostics;

namespace Vorna.Bench;

/// <summary>A measurement, and the limit that it must stay below.</summary>
/// <param name="OnRequest">It is slow or needs its own process, so it runs only when asked for by its first word.</param>
public sealed record Benchmark(string Name, double Limit, string Unit, Func<double> Measure, bool OnRequest = false)
{
    public bool IsSelectedBy(string word) =>
        OnRequest ? Name.Split(' ')[0] == word : Name.Contains(word, StringComparison.OrdinalIgnoreCase);

    /// <summary>The median time of one call in milliseconds, after a JIT warm-up. <paramref name="prepare"/> is not timed.</summary>
    public static double Milliseconds(Action call, int times = 200, Action? prepare = null)
    {
        for (int i = 0; i < Math.Max(30, times / 4); i++)
        {
            prepare?.Invoke();
            call();
        }
        Thread.Sleep(100);   // optimised code is compiled in the background
        var costs = new double[times];
        for (int i = 0; i < times; i++)
        {
            prepare?.Invoke();
            costs[i] = Time(call);
        }
        return Median(costs);
    }

    /// <summary>The time of a single call in milliseconds.</summary>
    public static double Time(Action call)
    {
        long start = Stopwatch.GetTimestamp();
        call();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public static double Median(IReadOnlyCollection<double> values) => values.Order().ElementAt(values.Count / 2);

    /// <summary>The average number of bytes that one call allocates on its thread.</summary>
    public static double Garbage(Action call, int times = 200)
    {
        for (int i = 0; i < 50; i++) call();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < times; i++) call();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)times;
    }
}
