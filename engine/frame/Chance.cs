namespace Vorna.Engine;

/// <summary>The only source of random numbers, so that a seed reproduces a whole run.</summary>
public static class Chance
{
#pragma warning disable RS0030 // the only place that may create a generator
    private static Random _random = new();
#pragma warning restore RS0030

    public static void Seed(int seed) => _random = new Random(seed);

    /// <summary>An integer from <paramref name="from"/> (inclusive) to <paramref name="to"/> (exclusive).</summary>
    public static int Next(int from, int to) => _random.Next(from, to);
    public static int Next(int to) => _random.Next(to);
    public static float Next(float from, float to) => from + (to - from) * _random.NextSingle();
    public static float Single() => _random.NextSingle();
}
