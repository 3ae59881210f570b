/*
 * Converts degrees to a quaternion that turns about Z first, then X, then Y, and reads angles back
 * in that same order.
 */
using System.Numerics;

namespace Vorna.Engine;

/// <summary>Converts between quaternions and Euler angles in degrees.</summary>
public static class Angles
{
    public static Quaternion ToRotation(Vector3 degrees)
    {
        var radians = degrees * (MathF.PI / 180);
        return Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
    }

    public static Vector3 Of(Quaternion q)
    {
        const float degrees = 180 / MathF.PI;
        // Rounding can push the sine slightly past 1, where Asin would return NaN.
        float sine = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        // X stays within -90 to 90, so (120, 0, 0) comes back as the equal rotation (60, 180,
        // 180).
        return new Vector3(MathF.Asin(sine) * degrees,
            MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)) * degrees,
            MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z)) * degrees);
    }
}
