using System.Numerics;
using Vorna.Engine;

namespace Vorna;

public static class DMathUtil
{
    /// <summary>A random 2D point within the given distances from the origin.</summary>
    public static Vector3 GetRandomVector3(float xFactor, float yFactor) =>
        new(Chance.Next(-xFactor, xFactor), Chance.Next(-yFactor, yFactor), 0);

    /// <summary>
    /// Distinct random numbers from <paramref name="start"/> (inclusive) to <paramref name="end"/> (exclusive).
    /// </summary>
    public static List<int> GetRandValuesFromRange(int start, int end, int count) =>
        [.. DNumberUtil.GetRandomNumbers(start, end - start, count)];
}
