namespace VornaFigure;

/// <summary>
/// Counts and sums, also by key; the keys stand in the order in which they first came, as the server gets them. What is too
/// much for a whole number stays at the largest one.
/// </summary>
internal static class FigureSums
{
    public static int Total<T>(this IEnumerable<T> figures, Func<T, int> value)
    {
        int total = 0;
        foreach (var figure in figures) total = Add(total, value(figure));
        return total;
    }

    public static Dictionary<int, int> CountBy<T>(this IEnumerable<T> figures, Func<T, int> key) => figures.SumBy(key, static _ => 1);

    public static Dictionary<int, int> SumBy<T>(this IEnumerable<T> figures, Func<T, int> key, Func<T, int> value)
    {
        var sums = new Dictionary<int, int>();
        foreach (var figure in figures) sums[key(figure)] = Add(sums.GetValueOrDefault(key(figure)), value(figure));
        return sums;
    }

    private static int Add(int a, int b) => (int)Math.Clamp((long)a + b, int.MinValue, int.MaxValue);
}
