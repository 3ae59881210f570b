using System.Globalization;

namespace Vorna.Server;

/// <summary>
/// The id of somebody in a player's lists: a real player's user number, or a negative number for a neighbour. The client gets a key
/// made from it, which is unrelated to the account and can't be used to log in.
/// </summary>
static class PersonId
{
    public static long OfNeighbour(int number) => -1 - number;

    /// <summary>Null for a real player.</summary>
    public static int? AsNeighbour(long id) => id < 0 ? (int)(-1 - id) : null;

    public static string Key(long id) => AsNeighbour(id) is { } number ? $"n{number}" : $"p{id}";

    /// <summary>Returns 0, which is nobody's id, for an invalid key.</summary>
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
