/*
 * Starts the game or one of its tools: it reads the options, checks that the needed scenes exist,
 * locks the data folder and hands the rest to Runner.Run. The callback given there starts the
 * servers and opens the first scene. Each check that fails tells the player and ends the program
 * before services start.
 */
using System.Runtime;
using Vorna;
using Vorna.Engine;
using Vorna.Server;

OwnOption board = new("--board", "begin in a stage with the board in this file", NamesFile: true);
OwnOption skipTutorial = new("--skip-tutorial", "a new player begins in the lobby, and no guides come");
OwnOption watch = new("--watch", "the developers' windows over the game");
OwnOption log = new("--log", "the setting of the loggers", NamesFile: true);
StartFailure.ReportCrashes();
// No options means that there is nothing to run; the exit code has then been set elsewhere.
if (RunOptions.Read(args, board, skipTutorial, watch, log) is not { } options)
    return Environment.ExitCode;

if (!HasScene(VornaSceneName.CorpLogo))
{
    StartFailure.Report($"Some of the game's files are missing or damaged. Please unpack it again.\n{ContentFolder.Path}");
    return 1;
}
if (options.Scene is { } scene && !HasScene(scene))
{
    StartFailure.Report($"There is no scene {scene}. The tools are:\n  {string.Join("\n  ", ToolScene.All.Select(known => known.Name))}");
    return 1;
}
// Stays null for a scene that belongs to no tool and for a start without a scene.
var tool = ToolScene.Named(options.Scene);
tool?.Prepare(options);

// Must come before the lock, which is taken on the folder that is in use by then.
if (options.Data != null) Storage.Use(options.Data);
// Held until the program returns, so after the services have been disposed. Two instances can't
// write to the same data.
using var folderLock = new FolderLock(Storage.DataFolder);
if (folderLock.IsHeldByAnother)
{
    SecondInstance.ShowNoticeAndQuit(options);
    return 1;
}
// A run with a limited number of frames neither uses nor changes the profile.
if (options.Frames == null)
{
    // The runtime notes which methods a run compiles, and at the next start compiles them ahead on another thread.
    ProfileOptimization.SetProfileRoot(Storage.CacheFolder);
    ProfileOptimization.StartProfile("compiled-methods");
}

LocalServices? services = null;
Runner.Run(options, () =>
{
    Resources.Prepare("Scenes/" + (options.Scene ?? VornaSceneName.CorpLogo));   // is read while the services start
    if (options[log] is { } setting) Debug.Load(setting);
    if (options[watch] != null) GameWatch.Show();
    SdkLibraries.Choose();
    // Is true without a tool as well, so the ordinary game gets its servers; only a tool that
    // declines them goes without.
    if (tool is not { NeedsServers: false })
    {
        var server = new ServerOptions { Seed = options.Seed, SkipsTutorial = options[skipTutorial] != null };
        // A run with a frame limit and no input counts as unattended.
        services = LocalServices.Start(server, isAttended: options.Frames == null || options.Input != null);
    }
    OpenFirstScene();
});
services?.Dispose();
return 0;

static bool HasScene(string name) => Resources.Has($"Scenes/{name}");

// A board file goes before the scene option. The game scene can't simply be loaded, as it needs a
// stage to be prepared, so it has its own way in.
void OpenFirstScene()
{
    if (options.Scene != null) LocalTables.Apply();   // there was no download and no login
    _ = SceneController.Instance;   // must exist before the first scene loads
    if (options[board] is { } picture) LocalGameScene.LoadBoard(picture);
    else if (options.Scene == VornaSceneName.Game) LocalGameScene.Load();
    else Scenes.Load(options.Scene ?? VornaSceneName.CorpLogo, acrossFrames: true);
}
