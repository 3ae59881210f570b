using Vorna.Engine;

namespace Vorna;

public static class DNumberUtil
{
    /// <summary>A random whole number; both ends can come.</summary>
    public static int RandomRange(int minValue, int maxValue) => minValue + Chance.Next(maxValue - minValue + 1);

    public static int GetPercent(float value, float total) => Math.Max(0, (int)(value / total * 100));

    /// <summary>Whether a draw from <paramref name="minValue"/> to below <paramref name="maxValue"/> lies below the probability.</summary>
    public static bool IsValidProbability(int probability, int minValue, int maxValue) => Chance.Next(minValue, maxValue) < probability;
    public static bool IsValidProbabilityByPercent(int probability) => IsValidProbability(probability, 0, 100);
    public static bool IsValidProbabilityByPermil(int probability) => IsValidProbability(probability, 0, 1000);

    /// <summary>All numbers between the bounds, which both count, in random order.</summary>
    public static int[] GetRandomNumbers(int start, int end)
    {
        int first = Math.Min(start, end), count = Math.Abs(end - start) + 1;
        return [.. GetRandomNumbers(first, count, count)];
    }

    /// <summary>
    /// That many of the <paramref name="count"/> numbers from <paramref name="start"/> on, all different, in random order.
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

    /// <summary>Places of so many things around a middle, in half steps: three stand at -2, 0 and 2.</summary>
    public static List<int> GetSpaceFactors(int count)
    {
        var factors = new List<int>(Math.Max(0, count));
        for (int i = 0; i < count; i++) factors.Add(2 * i - count + 1);
        return factors;
    }

    public static List<int> GetSpaceFactors(uint count) => GetSpaceFactors(checked((int)count));
}

public static class MUtilNumber
{
    public static bool FloatsEqual(float a, float b, float epsilon) => Math.Abs(a - b) < epsilon;
}
