namespace Vorna.Engine;

/// <summary>The one source of all random draws, so that a seed repeats a whole run.</summary>
public static class Chance
{
#pragma warning disable RS0030 // the one source of random draws
    private static Random _random = new();
#pragma warning restore RS0030

    public static void Seed(int seed) => _random = new Random(seed);

    /// <summary>A whole number from <paramref name="from"/> to below <paramref name="to"/>.</summary>
    public static int Next(int from, int to) => _random.Next(from, to);
    public static int Next(int to) => _random.Next(to);
    public static float Next(float from, float to) => from + (to - from) * _random.NextSingle();
    public static float Single() => _random.NextSingle();
    public static double Double() => _random.NextDouble();
}
