namespace Vorna.Content;

/// <summary>
/// Sine and powers of two from plain arithmetic. The library's versions differ in the last digit from one machine to the next, and the
/// same recipe must give the same bytes everywhere.
/// </summary>
static class Exact
{
    /// <summary>The sine of an angle in turns.</summary>
    public static double Sine(double turns)
    {
        double x = turns - Math.Floor(turns + 0.5);
        if (x > 0.25) x = 0.5 - x;
        else if (x < -0.25) x = -0.5 - x;
        x *= Math.Tau;
        double s = x * x;
        return x * (1 + s * (-1 / 6.0 + s * (1 / 120.0 + s * (-1 / 5040.0 + s * (1 / 362880.0 - s * (1 / 39916800.0))))));
    }

    public static double Power2(double x)
    {
        double whole = Math.Round(x), y = (x - whole) * 0.6931471805599453;
        double part = 1 / 24.0 + y * (1 / 120.0 + y * (1 / 720.0 + y * (1 / 5040.0 + y * (1 / 40320.0))));
        return Math.ScaleB(1 + y * (1 + y * (1 / 2.0 + y * (1 / 6.0 + y * part))), (int)whole);
    }

    /// <summary>The gain left after some samples of a fade that falls by 60 dB in the given time.</summary>
    public static double Fade(double seconds, int samples = 1) => Power2(-9.965784284662087 * samples / (seconds * Wave.Rate));

    /// <summary>The frequency of a pitch in semitones; 69 is the A of 440 Hz.</summary>
    public static double Frequency(double pitch) => 440 * Power2((pitch - 69) / 12);
}
