using Vorna.Engine;

namespace Vorna;

public static class DCollectionUtil
{
    public static T GetRandomElement<T>(IReadOnlyList<T> list) => list[Chance.Next(list.Count)];
    public static T GetRandomElement<T>(IEnumerable<T> sequence) => GetRandomElement((IReadOnlyList<T>)[.. sequence]);

    /// <summary>Up to count distinct elements, in random order.</summary>
    public static List<T> GetRandomElements<T>(IReadOnlyList<T> list, int count)
    {
        var picked = new List<T>();
        foreach (int i in DNumberUtil.GetRandomNumbers(0, list.Count, count)) picked.Add(list[i]);
        return picked;
    }

    public static IEnumerable<T> GetRandomElements<T>(IEnumerable<T> sequence, int count) =>
        GetRandomElements((IReadOnlyList<T>)[.. sequence], count);

    public static void Shuffle<T>(this IList<T> list)
    {
        for (int last = list.Count - 1; last > 0; last--)
        {
            int other = Chance.Next(last + 1);
            (list[last], list[other]) = (list[other], list[last]);
        }
    }

    /// <summary>
    /// Picks an index by weight. The random range includes 0, so the first positive weight counts one more than its value; the tables
    /// are balanced for that. Returns the list's length if no weight is positive.
    /// </summary>
    public static int GetWeightRandomIndex(IReadOnlyList<int> weights)
    {
        int total = 0;
        for (int i = 0; i < weights.Count; i++) total += weights[i];
        int drawn = DNumberUtil.RandomRange(0, Math.Max(0, total)), sum = 0;
        for (int i = 0; i < weights.Count; i++)
        {
            sum += weights[i];
            if (sum >= 1 && sum >= drawn) return i;
        }
        return weights.Count;
    }

    // Agreed names that nothing uses at present.
    public static void ShuffleList<T>(IList<T> list)
    {
        for (int i = 0; i < list.Count; i++)
        {
            int a = Chance.Next(list.Count), b = Chance.Next(list.Count);
            (list[a], list[b]) = (list[b], list[a]);
        }
    }
}
