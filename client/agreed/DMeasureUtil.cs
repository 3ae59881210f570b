/*
 * Keeps one stopwatch per name in a dictionary that the start and stop calls share. Starting a
 * known name begins again from zero; stopping logs the elapsed milliseconds, and does nothing for
 * a name that was not started.
 */
using System.Diagnostics;

namespace Vorna;

/// <summary>Stopwatches by name, for developers.</summary>
public sealed class DMeasureUtil : DSingleton<DMeasureUtil>
{
    private readonly Dictionary<string, Stopwatch> _watchDict = [];

    public void StopwatchStart(string watchName)
    {
        if (!_watchDict.TryGetValue(watchName, out var watch)) _watchDict.Add(watchName, watch = new());
        watch.Restart();
    }

    public void StopwatchStop(string watchName, string description)
    {
        if (!_watchDict.TryGetValue(watchName, out var watch)) return;
        watch.Stop();
        Logger.LogMeasure($"{watchName}: {watch.Elapsed.TotalMilliseconds:0.00} ms {description}");
    }
}
