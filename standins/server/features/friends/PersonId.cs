using System.Globalization;

namespace Vorna.Server;

/// <summary>
/// Somebody in a player's lists is a number: a real player's own, or a negative one for a neighbour. The game knows them by a key
/// made of that number, which has nothing to do with accounts and logs nobody in.
/// </summary>
static class PersonId
{
    public static long OfNeighbour(int number) => -1 - number;

    /// <summary>Null for a real player.</summary>
    public static int? AsNeighbour(long id) => id < 0 ? (int)(-1 - id) : null;

    public static string Key(long id) => AsNeighbour(id) is { } number ? $"n{number}" : $"p{id}";

    /// <summary>0, which is nobody, for what is no key.</summary>
    public static long Parse(string key)
    {
        if (key.Length < 2 || !long.TryParse(key.AsSpan(1), NumberStyles.None, CultureInfo.InvariantCulture, out long number))
            return 0;
        return key[0] switch
        {
            'p' => number,
            'n' when number < Neighbours.Count => OfNeighbour((int)number),
            _ => 0,
        };
    }
}
