namespace Vorna;

/// <summary>An easing curve: the value at a time, given the start value, the total change and the duration.</summary>
public delegate double EasingFunction(double time, double start, double change, double duration);

public static class DEasingUtil
{
    public const double START_VALUE = 0, END_VALUE = 1000, DURATION = 1000, CLAC_FACTOR = 1000;

    public static double Easing(double currTime, double startValue, double endValue, double duration, EasingFunction EasingFunction) =>
        EasingFunction(Math.Clamp(currTime, Math.Min(0, duration), Math.Max(0, duration)),
            startValue, endValue - startValue, duration);

    // Agreed names that nothing uses at present.
    public readonly record struct EasingData(double currTime, double duration, double easing);

    /// <summary>Evaluates the curve with both time and value normalised from 0 to 1.</summary>
    public static float EasingDelegate(double ratio, EasingFunction EasingFunction) =>
        (float)(EasingFunction(ratio * CLAC_FACTOR, START_VALUE, END_VALUE, DURATION) / 1000);
}
