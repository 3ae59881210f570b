using System.Diagnostics;

namespace Vorna.Engine;

/// <summary>
/// Game time, real time and the wall clock. During a fixed step, <see cref="Time"/> and <see cref="Delta"/> are those of the step.
/// </summary>
public static class Clock
{
    public const float FixedDelta = 0.02f;
    public const float LongestFrame = 0.333333f;

    private static double _time, _fixedTime;
    private static float _delta;
    private static bool _inStep;
    private static long _started = Stopwatch.GetTimestamp();
    private static double? _steppedReal;
    private static DateTimeOffset? _steppedUtc;
    private static TimeSpan _shift;

    /// <summary>Seconds of game time since the start.</summary>
    public static double Time => _inStep ? _fixedTime : _time;

    /// <summary>How long this frame (or fixed step) takes, in seconds of game time.</summary>
    public static float Delta => _inStep ? FixedDelta : _delta;

    public static long Frame { get; private set; }

    public static double RealTime => _steppedReal ?? Stopwatch.GetElapsedTime(_started).TotalSeconds;

#pragma warning disable RS0030 // the one place that reads the wall clock
    public static DateTimeOffset UtcNow => _steppedUtc ?? DateTimeOffset.UtcNow + _shift;
#pragma warning restore RS0030

    public static TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Local;

    /// <summary>For manually stepped runs: from now on the wall clock advances only with the frames.</summary>
    public static void SetUtc(DateTimeOffset now)
    {
        _steppedUtc = now;
        _steppedReal ??= _time;   // exactly the same in every run
    }

    /// <summary>Sets the wall clock to another time, from which it keeps running.</summary>
    public static void MoveTo(DateTimeOffset now)
    {
        if (_steppedUtc != null) _steppedUtc = now.ToUniversalTime();
        else _shift += now - UtcNow;
    }

    internal static void Reset()
    {
        _time = _fixedTime = 0;
        _delta = 0;
        Frame = 0;
        _inStep = false;
        _steppedReal = null;
        _steppedUtc = null;
        _shift = TimeSpan.Zero;
        _started = Stopwatch.GetTimestamp();
    }

    internal static void Advance(float seconds)
    {
        Frame++;
        _delta = Math.Min(seconds, LongestFrame);
        _time += _delta;
        if (_steppedUtc != null) _steppedUtc += TimeSpan.FromSeconds(seconds);
        if (_steppedReal != null) _steppedReal += seconds;
    }

    /// <summary>Enters the next fixed step that is due, or returns false and switches back to frame time.</summary>
    internal static bool NextStep()
    {
        _inStep = _fixedTime + FixedDelta <= _time + 1e-9;
        if (_inStep) _fixedTime += FixedDelta;
        return _inStep;
    }
}
