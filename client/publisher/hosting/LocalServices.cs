using System.Security.Cryptography;
using Vorna.Engine;
using Vorna.Server;
using Vorna.StandIn;

namespace Vorna;

/// <summary>
/// The local server and the stand-in for the publisher's SDK, which a game starts for itself. Build settings can name other servers and
/// the real SDK; then only the rest starts.
/// </summary>
public sealed class LocalServices : IDisposable
{
    // Without these, nobody can play. The guest's secret and the keys it is sealed with are the only way to the progress.
    private static readonly string[] Files =
    [
        "players.db", "players.db-wal", "players.db-shm", "accounts.json", "accounts.copy.json", "publisher/guest.json", "secrets.key",
        "secrets.copy.key",
    ];

    private readonly Task<LocalServer>? _server;

    private LocalServices(Task<ServerAddresses> addresses, bool isAttended, string? storeKey, Task<LocalServer>? server = null)
    {
        (Addresses, StoreKey, _server) = (addresses, storeKey, server);
        Storage.NeededFiles = Files;
        if (SdkLibraries.AreStandIn) Sdk = SdkLibraries.StartStandIn(addresses, isAttended, storeKey);
        Current = this;
    }

    /// <summary>Null in a run that needs neither.</summary>
    public static LocalServices? Current { get; private set; }

    /// <summary>Known once the server has started.</summary>
    public Task<ServerAddresses> Addresses { get; }

    /// <summary>Sent with each purchase report, to prove to the server that it comes from the store.</summary>
    public string? StoreKey { get; }

    public LocalSdk? Sdk { get; }

    /// <summary>The server starts in the background: the game needs it only after the logo and the movie.</summary>
    /// <param name="options">For the server. Its content, clock and key are set here.</param>
    /// <param name="isAttended">False answers the publisher's screens without showing them.</param>
    public static LocalServices Start(ServerOptions options, bool isAttended)
    {
        string folder = Storage.DataFolder, content = DCustomBuildTool.CDNUrl;
        string? game = DCustomBuildTool.ServerUrl is { Length: > 0 } own ? own : DServerSelecterInfo.Chosen;
        string storeKey = BuildSettings.Get("storeKey") is { Length: > 0 } agreed ? agreed : RandomNumberGenerator.GetHexString(32);
        options = options with { Content = ContentFolder.File("server"), Time = Streams.Time, StoreKey = storeKey };
        Task<LocalServer>? server = null;
        if (!IsOnThisMachine(game) || content == "")
            server = Runner.FirstPicture.ContinueWith(_ => LocalServer.Start(folder, options), TaskScheduler.Default);
        return new(FindAddresses(server, game, content), isAttended, storeKey, server);
    }

    /// <summary>Starts only the SDK's stand-in, for a server that runs already and isn't closed with it.</summary>
    /// <param name="content">Where bundles come from instead of that server.</param>
    public static LocalServices Beside(LocalServer server, bool isAttended = false, string? content = null, string? storeKey = null) =>
        new(Task.FromResult(AddressesOf(server) with { Content = content ?? server.ContentAddress }), isAttended, storeKey);

    public static ServerAddresses AddressesOf(LocalServer server) =>
        new(server.GameAddress, server.ContentAddress, LocalServer.AccountsAddress(server.GameAddress));

    public void Dispose()
    {
        Sdk?.Dispose();
        if (_server is { IsCompletedSuccessfully: true }) _server.Result.Dispose();
        if (Current == this) Current = null;
    }

    private static bool IsOnThisMachine(string? address) => Uri.TryCreate(address, UriKind.Absolute, out var known) && known.IsLoopback;

    // A game server on this machine is taken to be one of ours, which brings its own account service.
    private static async Task<ServerAddresses> FindAddresses(Task<LocalServer>? starting, string? game, string content)
    {
        var local = starting == null ? null : await starting.ConfigureAwait(false);
        string accounts = LocalServer.AccountsAddress(IsOnThisMachine(game) ? game! : local!.GameAddress);
        return new(game ?? local!.GameAddress, content != "" ? content : local!.ContentAddress, accounts);
    }
}
