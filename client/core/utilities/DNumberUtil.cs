using Vorna.Engine;

namespace Vorna;

public static class DNumberUtil
{
    /// <summary>A random integer; both bounds are inclusive.</summary>
    public static int RandomRange(int minValue, int maxValue) => minValue + Chance.Next(maxValue - minValue + 1);

    /// <summary>Whether a random number in the range (maximum exclusive) is below <paramref name="probability"/>.</summary>
    public static bool IsValidProbability(int probability, int minValue, int maxValue) => Chance.Next(minValue, maxValue) < probability;

    /// <summary>
    /// Picks distinct random numbers from the <paramref name="count"/> integers that begin at <paramref name="start"/>.
    /// </summary>
    public static IEnumerable<int> GetRandomNumbers(int start, int count, int getCount)
    {
        var pool = new int[Math.Max(0, count)];
        for (int i = 0; i < pool.Length; i++) pool[i] = start + i;
        int picks = Math.Clamp(getCount, 0, pool.Length);
        for (int i = 0; i < picks; i++)
        {
            int other = Chance.Next(i, pool.Length);
            (pool[i], pool[other]) = (pool[other], pool[i]);
        }
        return pool[..picks];
    }

    /// <summary>The offsets of items centred on 0, in half steps: three items give -2, 0 and 2.</summary>
    public static List<int> GetSpaceFactors(int count)
    {
        var factors = new List<int>(Math.Max(0, count));
        for (int i = 0; i < count; i++) factors.Add(2 * i - count + 1);
        return factors;
    }

    public static List<int> GetSpaceFactors(uint count) => GetSpaceFactors(checked((int)count));

    // Agreed names that nothing uses at present.
    public static int GetPercent(float value, float total) => Math.Max(0, (int)(value / total * 100));
    public static bool IsValidProbabilityByPercent(int probability) => IsValidProbability(probability, 0, 100);
    public static bool IsValidProbabilityByPermil(int probability) => IsValidProbability(probability, 0, 1000);

    /// <summary>All integers between the bounds, inclusive, in random order.</summary>
    public static int[] GetRandomNumbers(int start, int end)
    {
        int first = Math.Min(start, end), count = Math.Abs(end - start) + 1;
        return [.. GetRandomNumbers(first, count, count)];
    }
}

public static class MUtilNumber
{
    public static bool FloatsEqual(float a, float b, float epsilon) => Math.Abs(a - b) < epsilon;
}
