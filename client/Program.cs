using Vorna;
using Vorna.Engine;
using Vorna.Server;

RunOptions options;
try { options = RunOptions.Parse(args); }
catch (ArgumentException error)
{
    Console.Error.WriteLine(error.Message + "\n" + RunOptions.Help);
    return 1;
}
LocalServer? server = null;
Runner.Run(options, () =>
{
    // Stands in for the publisher, who tells the game where its servers are. The first frame waits for it.
    Work.Run(() =>
    {
        server = LocalServer.Start(Storage.DataFolder, new ServerOptions { Content = ContentFolder.File("server"), Seed = options.Seed });
        DQuibServiceProxy.GameServer = server.GameAddress;
        DQuibServiceProxy.ContentServer = server.ContentAddress;
    });

    _ = SceneController.Instance;   // it has to see the first scene come
    Scenes.Load(options.Scene ?? VornaSceneName.CorpLogo, acrossFrames: true);
});
server?.Dispose();
return 0;
