/*
 * Plays the whole game without a person: the constructor starts window, server and services and
 * leads a new player to the lobby. PlayStage then goes through one stage and back, and VisitPopups
 * shows the gallery's popups; both start and end in the lobby, so they can be called in turn.
 * Everything moves through Run, which advances the loop, draws and notes the open popups, and
 * PressUntil, which taps named buttons until a state is reached. Seeds, clock and folder are set
 * up front so that a session can be repeated.
 */
using System.Numerics;
using Vorna.Engine;
using Vorna.Gallery;
using Vorna.Protocol;
using Vorna.Server;

namespace Vorna.Bench;

/// <summary>
/// The whole game in this process, with a window and a server, on a stepped clock. The player owns every toy at its highest level and
/// plays them in turn.
/// </summary>
sealed class LongSession : IDisposable
{
    /// <summary>
    /// A press is followed by 40 frames, which are two pictures. PressUntil gives up after 300
    /// presses, or 12000 frames.
    /// </summary>
    private const int FramesPerPress = 40, FramesPerPicture = 20, MostPresses = 300, SwipesBeforePause = 20;

    private static readonly Vector2 TrickButton = new(82, 68);
    /// <summary>
    /// The order is a priority: when "Go" and "Close" can both be pressed, "Go" is tapped.
    /// </summary>
    private static readonly string[] ContinueButtons = ["Go", "Later", "Skip", "Done", "Close", "Back", "Ok", "Yes"];

    /// <summary>
    /// Runs within the server and changes the player there, so the game receives the toys and
    /// hearts in the usual answers.
    /// </summary>
    private sealed class RichPlayer : Feature
    {
        public override void OnNewPlayer(Turn turn)
        {
            foreach (int id in turn.Rules.Characters.Keys)
            {
                var toy = Toys.Add(turn, id);
                (toy.SkillLevel, toy.HomeStep) = (turn.Rules.SkillLevels.Length, 5);
            }
        }

        public override void OnStageCleared(Turn turn, Run run, VORNA_REQ_ClearStage report, VORNA_RES_ClearStage answer)
        {
            // Keeps a long session from depending on hearts that refill with time.
            turn.Player.Hearts++;
            // Moves to the next toy and wraps around: of 12 toys, 11 is followed by 12, and 12 by
            // 12 % 12 + 1 = 1. This needs ids that run from 1 without gaps.
            turn.Player.EquippedToy = turn.Player.EquippedToy % turn.Rules.Characters.Count + 1;
        }
    }

    private readonly string _folder = Directory.CreateTempSubdirectory("vorna").FullName;
    private readonly Random _random = new(1);
    private readonly Window _window;
    private readonly LocalServer _server;
    private readonly LocalServices _services;

    /// <summary>The names of the popups that have been drawn.</summary>
    public HashSet<string> SeenPopups { get; } = [];

    /// <summary>Starts the game and takes a new player into the lobby.</summary>
    public LongSession()
    {
        Memory.ReturnLargeBlocksAtOnce();
        Loop.Open();
        // Comes before the server and the first scene, so that the session keeps its data in its
        // own folder.
        Storage.Use(_folder);
        Chance.Seed(1);
        Clock.SetUtc(new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero));
        _window = Window.Open("Bench", 640, 1136);
        _server = LocalServer.Start(_folder, new ServerOptions
        {
            Seed = 1,
            Time = Streams.Time,
            Content = ContentFolder.File("server"),
            Features = [.. Feature.All, new RichPlayer()],
        });
        SdkLibraries.Choose();
        _services = LocalServices.Beside(_server);
        // Reading the instance creates the controller, which must exist before the first scene
        // loads.
        _ = SceneController.Instance;
        Scenes.Load(VornaSceneName.CorpLogo);
        PressUntil(() => DNicknamePopup.Address.IsOpen, "Yes", "Guest");
        // The name goes straight into the field, as the line before has waited for the popup to
        // open.
        DNicknamePopup.Address.Active!.GetBelow<TextField>()!.Value = "Lina";
        PressUntil(() => IsIn(VornaSceneName.Lobby), "Ok");
    }

    /// <summary>Goes from the lobby through a stage and back. Returns the resident bytes after each swipe.</summary>
    public List<long> PlayStage()
    {
        PressUntil(() => IsIn(VornaSceneName.Game), ["Play", .. ContinueButtons]);
        var resident = new List<long>();
        // An open popup counts as the end of the stage, so nothing else may leave one open here.
        for (int swipe = 0; PopupManager.ActivePopupList.Count == 0; swipe++)
        {
            var from = new Vector2(_random.Next(150, 490), _random.Next(250, 630));
            // The drag is 150 long and turned by 0 to 3 quarter turns. With a start between x 150
            // and 489 it ends between 0 and 639, still within the window's width of 640.
            Hand.Drag(from, from + Vector2.Transform(new(150, 0), Matrix3x2.CreateRotation(_random.Next(4) * MathF.PI / 2)));
            // Tries the trick at swipes 0, 10, 20 and so on, whether or not it is ready.
            if (swipe % 10 == 0) Hand.Tap(TrickButton);
            Run(FramesPerPicture);
            resident.Add(Environment.WorkingSet);
            if (swipe == SwipesBeforePause) VisitStagePopups();
        }
        PressUntil(() => IsIn(VornaSceneName.Lobby), ContinueButtons);
        return resident;
    }

    /// <summary>
    /// Shows the pause and the continue notice, then presses until no popup is left; PlayStage
    /// would otherwise take them for the stage's end.
    /// </summary>
    private void VisitStagePopups()
    {
        Find.First<DInGameController>()!.InGameUI!.PauseInGame();
        DInGameContinueNoticePopup.Address.Open();
        Run(FramesPerPress);
        PressUntil(() => PopupManager.ActivePopupList.Count == 0, "Go", "Yes");
    }

    /// <summary>Opens each popup of the gallery over the lobby, then enters the lobby again to replace their made-up data.</summary>
    public void VisitPopups()
    {
        PressUntil(() => PopupManager.ActivePopupList.Count == 0, ContinueButtons);
        var network = NetworkClient;
        // The gallery's pages may change the connection's state for their pictures, so it is kept
        // here and put back after the last page.
        var isOffline = network.IsDeviceOffline;
        foreach (var page in Gallery.Pages.All.OfType<GamePopupPage>())
        {
            page.Reopen();
            Run(FramesPerPicture);
            // Each popup closes before the next opens, but only after Run has drawn it and noted
            // its name.
            PopupManager.CloseAllPopup();
        }
        (network.IsDeviceOffline, network.FakeAnswer) = (isOffline, null);
        SceneController.Instance.LoadSceneWithEyeCatch(VornaSceneName.Lobby, VornaSceneName.Loading);
        // The old lobby may still be active right after the request. Without these frames the next
        // line could find its goal reached at once.
        Run(FramesPerPress);
        PressUntil(() => IsIn(VornaSceneName.Lobby));
    }

    /// <summary>
    /// A scene counts as entered only when the loading scene is gone too.
    /// </summary>
    private static bool IsIn(string scene) => Scenes.Active.Name == scene && !Scenes.IsLoaded(VornaSceneName.Loading);

    /// <summary>Keeps tapping the first of these buttons that can be pressed.</summary>
    private void PressUntil(Func<bool> isReached, params string[] names)
    {
        for (int presses = 0; !isReached(); presses++)
        {
            string? front = PopupManager.ActivePopupList.LastOrDefault()?.PopupName;
            // Rounds that find no button count as well, so a wait that never ends is reported with
            // its scene and front popup.
            if (presses == MostPresses)
                throw new InvalidOperationException($"Stuck in {Scenes.Active.Name} at '{front}'.");
            var reachable = Hand.Reachable();
            // Goes through the names first and the controls second, so the order of the names
            // decides and not the place on the screen.
            var button = names.SelectMany(name => reachable.Where(control => control.Name == name)).FirstOrDefault();
            if (button != null) Hand.Tap(Hand.MiddleOf(button.Transform));
            Run(FramesPerPress);
        }
    }

    /// <summary>
    /// Advances in whole pictures, so 30 frames become 40. A popup that opens and closes between
    /// two pictures isn't noted.
    /// </summary>
    private void Run(int frames)
    {
        for (int frame = 0; frame < frames; frame += FramesPerPicture)
        {
            Loop.Advance(FramesPerPicture);
            _window.Present();
            SeenPopups.UnionWith(PopupManager.ActivePopupList.Select(popup => popup.PopupName));
        }
    }

    /// <summary>
    /// The loop stops first, so that no frame uses what is released after it. The folder goes last,
    /// when the server no longer works in it.
    /// </summary>
    public void Dispose()
    {
        Loop.Close();
        _window.Dispose();
        _services.Dispose();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
