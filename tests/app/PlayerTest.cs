using Microsoft.AspNetCore.Http;
using Vorna.Engine;
using Vorna.Server;
using Vorna.StandIn;

namespace Vorna.Tests;

/// <summary>Starts the game from its first scene, with servers that a test can tamper with.</summary>
public abstract class PlayerTest : EngineTest
{
    private static readonly string Built = ContentFolder.File("server");

    private LocalServer? _game;

    protected LocalServer GameServer => _game!;

    private protected ScriptedServer Content { get; } = new();

    /// <summary>The SDK of the latest start.</summary>
    protected static LocalSdk? Sdk => LocalServices.Current?.Sdk;

    /// <summary>The files that were asked for, in order.</summary>
    protected List<string> Fetched { get; } = [];

    // Without the login card, which would open first in the lobby.
    private static Feature[] Features => [.. Feature.All.Where(feature => feature is not LoginCard)];

    protected static string Cache => DAssetBundleCache.AssetBundlesPath;

    protected PlayerTest()
    {
        Content.Page = Serve;
        DAssetBundleManager.UsesBuildOutput = false;
    }

    protected async Task Serve(HttpContext context)
    {
        string file = context.Request.Path.Value!.TrimStart('/');
        lock (Fetched) Fetched.Add(Path.GetFileName(file));
        byte[] bytes = await File.ReadAllBytesAsync(Path.Combine(Built, file));
        context.Response.ContentLength = bytes.Length;
        await context.Response.Body.WriteAsync(bytes);
    }

    protected void StartGameServer(int port = 0) =>
        _game = LocalServer.Start(Data, Adjust(new ServerOptions { Seed = 1, Port = port, Features = Features }));
    protected virtual ServerOptions Adjust(ServerOptions options) => options;
    protected int StopGameServer()
    {
        int port = new Uri(_game!.GameAddress).Port;
        _game.Dispose();
        _game = null;
        return port;
    }

    /// <summary>Starts the game like a new process, with the same data folder.</summary>
    protected void StartGame()
    {
        if (_game == null) StartGameServer();
        StartSdk(isAttended: true);
        _ = SceneController.Instance;
        Scenes.Load(VornaSceneName.CorpLogo);
    }

    protected void StartSdk(bool isAttended)
    {
        LocalServices.Current?.Dispose();
        LocalServices.Beside(GameServer, isAttended, content: new Uri(Content.Address).GetLeftPart(UriPartial.Authority));
    }

    protected static void EndGame()
    {
        Loop.Close();
        Loop.Open();
        Clock.SetUtc(new DateTimeOffset(2026, 6, 1, 18, 0, 0, TimeSpan.Zero));
    }

    /// <summary>Taps the screen, which ends the movie.</summary>
    protected static void SkipMovie()
    {
        Until(() => Find.ByName("Movie") != null);
        Input.Press(new(320, 568));
        Loop.Advance(1);
        Input.Release(new(320, 568));
    }

    /// <summary>Waits for a popup and presses one of its buttons.</summary>
    protected static DPopupBase Press(string popupName, string button, float seconds = 10)
    {
        Until(() => PopupManager.GetActivePopup(popupName) is { IsOpenComplete: true }, seconds);
        var popup = PopupManager.GetActivePopup(popupName)!;
        Loop.Advance(40);   // after a click, all buttons are locked for half a second
        Press(popup, button, thenWait: 0.33f);
        return popup;
    }

    /// <summary>Waits for a button below the object of that name, and presses it with the pointer.</summary>
    protected static void Tap(string place, string name)
    {
        Button? Shown() => Find.All<Button>().Find(button =>
            button.GameObject.Name == name
                && button.GameObject.Path.Split('/').Any(above => above.StartsWith(place, StringComparison.Ordinal)));
        Until(() => Shown() != null, 40);
        Loop.Advance(40);
        var rect = (RectTransform)Shown()!.Transform;
        var point = Canvas.WorldToScreen(rect, rect.LocalToWorld(new(rect.Rect.Center, 0)));
        Input.Press(point);
        Loop.Advance(1);
        Input.Release(point);
        Loop.Advance(20);
    }

    /// <summary>Starts the game as a new player, up to the download: the language, notifications, and three times "guest".</summary>
    protected void StartAsGuest()
    {
        StartGame();
        SkipMovie();
        Press("LanguagePopup", "Yes");
        Press("CommonTitlePopup", "Yes");
        ChooseGuest();
    }

    protected static void ChooseGuest()
    {
        Tap("Canvas", "Guest");
        Press("CommonPopup", "Yes");
        Press("CommonPopup", "Yes");
    }

    protected void EnterAsNewPlayer(string name = "Mila")
    {
        StartAsGuest();
        Press("CommonTitlePopup", "Yes");
        TakeName(name);
    }

    protected static void TakeName(string name)
    {
        Until(() => PopupManager.IsOpenedPopup("NicknamePopup"));
        PopupManager.GetActivePopup("NicknamePopup")!.GetBelow<TextField>()!.Value = name;
        Press("NicknamePopup", "Ok");
        Press("NicknamePopup", "Ok");
    }

    /// <summary>Starts a stage from the lobby and waits until the board accepts swipes.</summary>
    protected static void BeginStage()
    {
        Tap("Lobby_Canvas", "Play");
        Tap("BoosterPopup", "Play");
        Until(() => Find.First<DInGameController>() is { LockUserInput: false }, 20);
    }

    protected static bool IsInLobby => Scenes.Active.Name == VornaSceneName.Lobby && !Scenes.IsLoaded(VornaSceneName.Loading);

    public override void Dispose()
    {
        LocalServices.Current?.Dispose();
        _game?.Dispose();   // before its folder is deleted: it may still be writing files
        base.Dispose();
        Content.Dispose();
    }
}
