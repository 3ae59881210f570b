using System.Security.Cryptography;

namespace Vorna.Server;

/// <summary>Session numbers: the secrets that identify a logged-in player.</summary>
static class Sessions
{
    /// <summary>Starts a new session, which ends the player's previous one.</summary>
    public static long Open(Player player)
    {
        long session = BitConverter.ToInt64(RandomNumberGenerator.GetBytes(8)) & long.MaxValue;
        player.Session = Hash(session);
        return session;
    }

    public static bool IsOf(Player player, long session) =>
        CryptographicOperations.FixedTimeEquals(Convert.FromHexString(player.Session), Convert.FromHexString(Hash(session)));

    private static string Hash(long session) => Convert.ToHexString(SHA256.HashData(BitConverter.GetBytes(session)));
}
