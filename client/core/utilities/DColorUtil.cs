using System.Globalization;
using Vorna.Engine;

namespace Vorna;

public static class DColorUtil
{
    /// <summary>Reads "#rrggbb", "0xrrggbb" or the plain digits, with two more for alpha.</summary>
    public static Color HexToColor(string hex)
    {
        hex = hex.Replace("0x", "").Replace("#", "");
        float Part(int at) => byte.Parse(hex.AsSpan(at, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture) / 255f;
        return new Color(Part(0), Part(2), Part(4), hex.Length == 8 ? Part(6) : 1);
    }

    private static byte Byte(float part) => (byte)Math.Clamp(MathF.Round(part * 255), 0, 255);

    // Agreed names that nothing uses at present.
    public static string ColorToHex(Color color) =>
        string.Create(CultureInfo.InvariantCulture, $"{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}");
}
