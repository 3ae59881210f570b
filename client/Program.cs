using System.Runtime;
using System.Security.Cryptography;
using Vorna;
using Vorna.Engine;
using Vorna.Server;
using Vorna.StandIn;

const string SkipTutorial = "--skip-tutorial", Watch = "--watch", LogSetting = "--log";

RunOptions options;
try { options = RunOptions.Parse([.. args.Where(word => word is not (SkipTutorial or Watch))], "--board", LogSetting); }
catch (ArgumentException error)
{
    Console.Error.WriteLine(
        $"{error.Message}\n{RunOptions.Help}\n  {SkipTutorial}    a new player begins in the lobby, and no guides come"
        + $"\n  {Watch}            the developers' windows over the game\n  {LogSetting} FILE         the setting of the loggers");
    return 1;
}
if (options.Scene != null && !Resources.Has($"Scenes/{options.Scene}"))
{
    Console.Error.WriteLine($"There is no scene {options.Scene}. The tools are:");
    foreach (var known in ToolScene.All) Console.Error.WriteLine($"  {known.Name}");
    return 1;
}
var tool = ToolScene.Named(options.Scene);
tool?.Prepare(options);
if (options.Data != null) Storage.Use(options.Data);
using var folderLock = new FolderLock(Storage.DataFolder);
if (folderLock.IsHeldByAnother)
{
    SecondInstance.ShowNoticeAndQuit(options);
    return 1;
}
if (options.Frames == null)
{
    // The runtime notes which methods a run compiles, and at the next start compiles them ahead on another thread.
    ProfileOptimization.SetProfileRoot(Storage.CacheFolder);
    ProfileOptimization.StartProfile("compiled-methods");
}
Task<LocalServer>? server = null;
LocalSdk? sdk = null;
Runner.Run(options, () =>
{
    Resources.Prepare("Scenes/" + (options.Scene ?? VornaSceneName.CorpLogo));   // is read while the services start
    if (options.Texts.TryGetValue(LogSetting, out string? setting)) Debug.Load(setting);
    if (args.Contains(Watch)) GameWatch.Show();
    SdkLibraries.Choose();

    // Started in the background: the game needs its servers only after the logo and the movie.
    string folder = Storage.DataFolder;
    string storeKey = BuildSettings.Get("storeKey") is { Length: > 0 } agreed ? agreed : RandomNumberGenerator.GetHexString(32);
    VORNA.Quib.DQuibBillingService.StoreKey = storeKey;
    var serverOptions = new ServerOptions
    {
        Content = ContentFolder.File("server"),
        Seed = options.Seed,
        Time = Streams.Time,
        StoreKey = storeKey,
        SkipsTutorial = args.Contains(SkipTutorial),
    };
    string? game = DCustomBuildTool.ServerUrl is { Length: > 0 } own ? own : DServerSelecterInfo.Chosen;
    bool needsServers = tool?.NeedsServers ?? true;
    if (needsServers && (!IsOnThisMachine(game) || DCustomBuildTool.CDNUrl == ""))
        server = Runner.FirstPicture.ContinueWith(_ => LocalServer.Start(folder, serverOptions), TaskScheduler.Default);
    bool isAttended = options.Frames == null || options.Input != null;
    if (needsServers) ToolScene.Servers = Addresses(server, game, DCustomBuildTool.CDNUrl);
    if (needsServers && SdkLibraries.AreStandIn) sdk = SdkLibraries.StartStandIn(ToolScene.Servers, isAttended, storeKey);

    if (options.Scene != null)
    {
        // A game that starts directly in a scene has no downloaded content and no login.
        DAssetBundleManager.ReadyFolder = ContentFolder.File("server", "Android", "AssetBundles");
        LocalTables.Apply();
    }
    _ = SceneController.Instance;   // must exist before the first scene loads
    if (options.Texts.TryGetValue("--board", out string? board)) LocalGameScene.LoadBoard(board);
    else if (options.Scene == VornaSceneName.Game) LocalGameScene.Load();
    else Scenes.Load(options.Scene ?? VornaSceneName.CorpLogo, acrossFrames: true);
});
sdk?.Dispose();
if (server is { IsCompletedSuccessfully: true }) server.Result.Dispose();
return 0;

static bool IsOnThisMachine(string? address) => Uri.TryCreate(address, UriKind.Absolute, out var known) && known.IsLoopback;

// A game server on this machine is taken to be one of ours, which brings its own account service.
static async Task<ServerAddresses> Addresses(Task<LocalServer>? starting, string? game, string content)
{
    var local = starting == null ? null : await starting.ConfigureAwait(false);
    string accounts = LocalServer.AccountsAddress(IsOnThisMachine(game) ? game! : local!.GameAddress);
    return new(game ?? local!.GameAddress, content != "" ? content : local!.ContentAddress, accounts);
}
