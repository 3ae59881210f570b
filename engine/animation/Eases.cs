/*
 * Turns linear progress into eased progress. Only the In curves are written out; At mirrors them
 * for Out and joins two halves for InOut.
 */
namespace Vorna.Engine;

public static class Eases
{
    /// <summary>The eased value for the progress <paramref name="t"/> (0 to 1).</summary>
    public static float At(this Ease ease, float t)
    {
        // These ends are exact for every ease, and the second is where Step jumps to 1.
        if (t <= 0) return 0;
        if (t >= 1) return 1;
        // Relies on the enum's order: from InSine on, members come as In, Out, InOut, so the
        // remainder picks the form and subtracting 1 or 2 yields the In member. OutQuad at 0.25 is
        // 1 - 0.75 * 0.75 = 0.4375.
        return ease switch
        {
            Ease.Linear => t,
            Ease.Smooth => t * t * (3 - 2 * t),
            Ease.Step => 0,
            _ => ((int)(ease - Ease.InSine) % 3) switch
            {
                0 => In(ease, t),
                1 => 1 - In(ease - 1, 1 - t),
                _ => t < 0.5f ? In(ease - 2, t * 2) / 2 : 1 - In(ease - 2, 2 - t * 2) / 2
            }
        };
    }

    private static float In(Ease family, float t) => family switch
    {
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.InQuad => t * t,
        Ease.InCubic => t * t * t,
        Ease.InQuart => t * t * t * t,
        Ease.InQuint => t * t * t * t * t,
        Ease.InExpo => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        Ease.InCirc => 1 - MathF.Sqrt(1 - t * t),
        Ease.InBack => t * t * (2.70158f * t - 1.70158f),
        Ease.InElastic => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
        Ease.InBounce => 1 - Bounce(1 - t),
        _ => t
    };

    private static float Bounce(float t)
    {
        // rise is width squared, so neighbouring parabolas meet at exactly 1.
        const float rise = 7.5625f, width = 2.75f;
        if (t < 1 / width) return rise * t * t;
        if (t < 2 / width) { t -= 1.5f / width; return rise * t * t + 0.75f; }
        if (t < 2.5f / width) { t -= 2.25f / width; return rise * t * t + 0.9375f; }
        t -= 2.625f / width;
        return rise * t * t + 0.984375f;
    }
}
