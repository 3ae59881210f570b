/*
 * Converts positions and colours in both directions without keeping any state; positions narrow
 * from double to float when read and widen when written back.
 */
using System.Numerics;
using SkiaSharp;
using Vorna.Engine;

namespace Vorna;

/// <summary>Converts between the values of a stage file and the engine's types.</summary>
public static class DDioramaStageData
{
    public static Vector2 ConvertVector2DoubleDataToVector2(Vector2DoubleData data) => new((float)data.x, (float)data.y);
    public static Vector2DoubleData ConvertVector2ToVector2DoubleData(Vector2 vector) => new() { x = vector.X, y = vector.Y };
    /// <summary>
    /// Dividing by 255 maps a byte onto 0 to 1: 51 gives 0.2.
    /// </summary>
    public static Color ConvertColorDataToColor(ColorData data) => new(data.r / 255f, data.g / 255f, data.b / 255f, data.a / 255f);
    public static ColorData ConvertColor32ToColorData(SKColor color) =>
        new() { r = color.Red, g = color.Green, b = color.Blue, a = color.Alpha };
}
