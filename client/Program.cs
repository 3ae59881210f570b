using Vorna;
using Vorna.Engine;
using Vorna.Server;

RunOptions options;
try { options = RunOptions.Parse(args, "--board"); }
catch (ArgumentException error)
{
    Console.Error.WriteLine(error.Message + "\n" + RunOptions.Help);
    return 1;
}
if (options.Data != null) Storage.Use(options.Data);
using var folderLock = new FolderLock(Storage.DataFolder);
if (folderLock.IsHeldByAnother)
{
    SecondGame.SayAndEnd(options);
    return 1;
}
Task<LocalServer>? server = null;
Runner.Run(options, () =>
{
    if (DCustomBuildTool.ServerUrl == "" || DCustomBuildTool.CDNUrl == "")
    {
        // Beside the first pictures: the game asks where its servers are only after its logo and movie.
        string players = Storage.DataFolder;
        Work.Begin();
        server = Task.Run(() => LocalServer.Start(players, new ServerOptions
        {
            Content = ContentFolder.File("server"),
            Seed = options.Seed,
            Time = Streams.Time,
        }));
        DQuibServiceProxy.Servers = Answer(server, DServerSelecterInfo.Chosen);
    }

    if (options.Scene != null)
    {
        // Nothing has been downloaded and nobody has logged in when the game begins right in a scene.
        DAssetBundleManager.ReadyFolder = ContentFolder.File("server", "Android", "AssetBundles");
        LocalTables.Apply();
    }
    _ = SceneController.Instance;   // it has to see the first scene come
    if (options.Texts.TryGetValue("--board", out string? board)) LocalGameScene.LoadBoard(board);
    else if (options.Scene == VornaSceneName.Game) LocalGameScene.Load();
    else Scenes.Load(options.Scene ?? VornaSceneName.CorpLogo, acrossFrames: true);
});
if (server is { IsCompletedSuccessfully: true }) server.Result.Dispose();
return 0;

static async Task<ServerAddresses> Answer(Task<LocalServer> start, string? chosen)
{
    try
    {
        var server = await start.ConfigureAwait(false);
        return new(chosen ?? server.GameAddress, server.ContentAddress);
    }
    finally { Work.End(); }
}
