using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna;

/// <summary>
/// The publisher's services, as the game uses them. What they are told can be read in "publisher.log" beside the game's other files.
/// </summary>
public sealed class DQuibServiceProxy : DSingleton<DQuibServiceProxy>
{
    /// <summary>Answers where the game's servers are, without a slash at the end.</summary>
    public static Task<ServerAddresses> Servers { get; set; } = Task.FromResult(new ServerAddresses("", ""));

    private ServerAddresses _servers = new("", "");
    private bool _isInitialized;

    public async Task Initialize()
    {
        _servers = await Servers;
        _isInitialized = true;
    }

    public bool IsInitialized() => _isInitialized;

    public string GetGameServerUrl() => DCustomBuildTool.ServerUrl is { Length: > 0 } own ? own : _servers.Game;
    public string GetCdnServerUrl() => DCustomBuildTool.CDNUrl is { Length: > 0 } own ? own : _servers.Content;

    /// <summary>A guest is known by the installation.</summary>
    public string GetUserKey() => Device.Id;
    public string GetAccessToken() => "guest";

    /// <summary>Asks for a new sign-in of the player.</summary>
    public void Refresh() { }

    public void UserInflowIndex(VORNA_ENUM_GameFlow[] steps) => Tell("reached " + string.Join(", ", steps));
    public void SendOrvuLog(LogKind logType, string errorCode, string message, string location) =>
        Tell($"{errorCode}: {message}\n{location}");

    private static void Tell(string line)
    {
        try { File.AppendAllText(Path.Combine(Storage.DataFolder, "publisher.log"), $"{Clock.UtcNow:yyyy-MM-dd HH:mm:ss} {line}\n"); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }   // a report must never cause the next one
    }
}

public sealed record ServerAddresses(string Game, string Content);
