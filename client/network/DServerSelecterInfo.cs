using System.Globalization;

namespace Vorna;

/// <summary>
/// Lets developers choose a game server through two build settings: "gameServers" is a space-separated list of addresses, and
/// "gameServer" is an index into it or any other address.
/// </summary>
public static class DServerSelecterInfo
{
    public const string EDITOR_SERVER_URL_KEY = "gameServer";

    /// <summary>The first entry is a placeholder for the publisher's server, which players use.</summary>
    private static string[] ServerUrls =>
        ["QuibServerUrl", .. BuildSettings.Get("gameServers").Split(' ', StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>The address that was chosen, or null for the publisher's.</summary>
    public static string? Chosen
    {
        get
        {
            string choice = BuildSettings.Get(EDITOR_SERVER_URL_KEY);
            string? address = int.TryParse(choice, NumberStyles.None, CultureInfo.InvariantCulture, out int number)
                ? ServerUrls.ElementAtOrDefault(number)
                : choice;
            return Uri.IsWellFormedUriString(address, UriKind.Absolute) ? address : null;
        }
    }
}
