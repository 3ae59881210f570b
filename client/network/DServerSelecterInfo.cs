using System.Globalization;

namespace Vorna;

/// <summary>
/// The game servers that developers can play against. Both are build settings: "gameServers" lists addresses with spaces between,
/// "gameServer" chooses one of them by its number, or any other by its address.
/// </summary>
public static class DServerSelecterInfo
{
    public const string EDITOR_SERVER_URL_KEY = "gameServer";

    /// <summary>The first stands for the server that the publisher names, as players get it.</summary>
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
