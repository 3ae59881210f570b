/*
 * Runs an action on each element of a sequence immediately, in order, optionally passing a
 * zero-based index as well.
 */
namespace Vorna;

public static class DLinqExtension
{
    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var item in sequence) action(item);
    }

    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T, int> action)
    {
        int index = 0;
        foreach (var item in sequence) action(item, index++);
    }
}
