using System.Globalization;
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

public static class DBlockUtil
{
    private static readonly Dictionary<(string, Enum_BlockColor, string), string> SpriteNames = [];

    /// <summary>The middle of the fields in the world.</summary>
    public static Vector3 GetCenterPosition(IReadOnlyList<DNormalFieldActor> fields)
    {
        var sum = Vector3.Zero;
        for (int i = 0; i < fields.Count; i++) sum += fields[i].Transform.Position;
        return sum / fields.Count;
    }

    /// <summary>Fills a pattern of the tables: {0} is the colour's name, {1} a part of the picture.</summary>
    public static string SpriteName(string pattern, Enum_BlockColor color, string part = "")
    {
        if (!SpriteNames.TryGetValue((pattern, color, part), out string? name))
            SpriteNames.Add((pattern, color, part), name = string.Format(CultureInfo.InvariantCulture, pattern, color, part));
        return name;
    }

    // Agreed names that nothing uses at present.
    public static int RandomColor() => Chance.Next(DInGameDefine.BLOCK_COLOR_COUNT);
}
