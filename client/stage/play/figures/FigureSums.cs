namespace VornaFigure;

/// <summary>
/// Counts and sums, optionally by key. Keys stay in order of first occurrence, which is the order sent to the server. Sums are clamped
/// instead of overflowing.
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
