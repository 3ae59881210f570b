namespace Vorna.Engine;

/// <summary>How a value goes from one key to the next: a cubic curve from 0, 0 to 1, 1 with two handles.</summary>
public readonly record struct KeyEase(float X1, float Y1, float X2, float Y2)
{
    public static readonly KeyEase Linear = new(0, 0, 1, 1);
    /// <summary>Stays at the first key's value until the next one.</summary>
    public static readonly KeyEase Hold = new(-1, 0, -1, 0);

    public float At(float x)
    {
        if (this == Linear) return x;
        if (this == Hold) return 0;
        // Solves for the curve's parameter with Newton's method, falling back to bisection where steep handles would make it diverge.
        float low = 0, high = 1, t = x;
        for (int i = 0; i < 12; i++)
        {
            float miss = Cubic(X1, X2, t) - x;
            if (MathF.Abs(miss) < 1e-4f) break;
            if (miss > 0) high = t; else low = t;
            float slope = 3 * (1 - t) * (1 - t) * X1 + 6 * (1 - t) * t * (X2 - X1) + 3 * t * t * (1 - X2);
            float next = t - miss / slope;
            t = next > low && next < high ? next : (low + high) / 2;
        }
        return Cubic(Y1, Y2, t);
    }

    private static float Cubic(float a, float b, float t) => 3 * (1 - t) * (1 - t) * t * a + 3 * (1 - t) * t * t * b + t * t * t;
}
