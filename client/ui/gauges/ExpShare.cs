namespace Vorna;

/// <summary>The fill of an experience gauge, from 0 to 1.</summary>
public static class ExpShare
{
    public static float Of(int exp, int needed) => needed < 1 ? 0 : Math.Clamp((float)exp / needed, 0, 1);

    /// <summary>Rounded down. The small addition keeps 29 of 100, which a float holds as a little less, at 29.</summary>
    public static int Percent(float share) => (int)(share * 100.0 + 0.00002);

    public static string Text(float share) => $"{Percent(share)}%";
}
