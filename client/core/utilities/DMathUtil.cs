using System.Numerics;
using Vorna.Engine;

namespace Vorna;

public static class DMathUtil
{
    /// <summary>A point of the plane, at most so far from the middle on each axis.</summary>
    public static Vector3 GetRandomVector3(float xFactor, float yFactor) =>
        new(Chance.Next(-xFactor, xFactor), Chance.Next(-yFactor, yFactor), 0);

    /// <summary>
    /// So many different numbers from <paramref name="start"/> to below <paramref name="end"/>, in the order in which they were drawn.
    /// </summary>
    public static List<int> GetRandValuesFromRange(int start, int end, int count) =>
        [.. DNumberUtil.GetRandomNumbers(start, end - start, count)];
}
