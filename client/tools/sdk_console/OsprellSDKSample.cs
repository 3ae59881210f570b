/*
 * Draws the console and holds the state that its menus and callbacks share. OnStarted fills the
 * configuration from GameInfo and BuildSettings, then creates the drop-downs, which take their
 * first values from it. OnFrame copies the SDK's state into two flags, on which ReadySdk and the
 * info texts depend. OnGUI draws either a dialog or the log, the fixed buttons and the scrolling
 * menu, whose rows move the shared cursor x, y. Messages go through LogDebug into the static
 * traceLog, and ShowLog notices the new string at the next drawing.
 */
using System.Numerics;
using Vorna.Engine;
using Vorna.Sdk;

namespace Vorna;

/// <summary>
/// A console for trying the publisher's SDK by hand: a log of calls and results, with menus below. It has a configuration of its own,
/// and uses nothing of the game's publisher layer.
/// </summary>
public sealed partial class OsprellSDKSample : GuiPanel
{
    /// <summary>
    /// Main comes first and so is the default value, which makes it the menu shown at the start.
    /// The names also become part of the area names in ShowScrollingMenu.
    /// </summary>
    public enum MenuID { Main, Config, SDK, Auth, Notice, Billing, Orvu, Network, Help }

    public const string VERSION = "2.4.3.349";

    private const string DisplayName = "Osprell SDK Sample";
    private const int MaxEngineLineLength = 3000;
    private const int Margin = 15, MenuTop = 430;

    /// <summary>
    /// Names and values come in the same order from Enum, so one index fits both arrays.
    /// </summary>
    private static readonly string[] LanguageNames = Enum.GetNames<OsprellLanguage>();
    private static readonly OsprellLanguage[] LanguageValues = Enum.GetValues<OsprellLanguage>();
    private static readonly Rect LogPlace = new(Margin, 10, 450, 300);
    private static readonly GuiStyle LogStyle = new() { Wraps = true, Alignment = TextAlignment.TopLeft, TextSize = 13, Padding = 10 };

    /// <summary>
    /// Set in OnStarted and owned by this panel, which disposes it in OnDestroyed.
    /// </summary>
    private OsprellConfiguration config = null!;
    private MenuID menuId;
    /// <summary>
    /// Copies refreshed by OnFrame, so they can lag behind the SDK by a frame.
    /// </summary>
    private bool osprellInitialized, osprellOfflineMode;
    private ComboBox phaseComboBox = null!, debugLevelComboBox = null!, languageComboBox = null!, orvuLogTypeComboBox = null!;
    private ComboBox noticeBoardCategoryComboBox = null!, networkRequestMethodComboBox = null!, networkRequestCacheControlComboBox = null!;
    private Vector2 scrollPosition, _menuScrollPosition;
    /// <summary>
    /// Source is the traceLog string last measured, Text the same with tabs and carriage returns
    /// replaced, and Height what Text needs at the log's width. It saves measuring the whole log at
    /// every drawing.
    /// </summary>
    private (string Source, string Text, float Height) _shownLog = ("", "", 0);
    /// <summary>
    /// Measured while the menu is drawn, so each drawing scrolls by the height found in the one
    /// before.
    /// </summary>
    private int _menuBottom;

    /// <summary>Static, so that it survives a scene change.</summary>
    public static string traceLog { get; private set; } = "";

    /// <summary>The last one received. Never show it unmasked.</summary>
    public string webCookie { get; private set; } = "";

    /// <summary>The first and the last provider share their values with the enumeration's markers.</summary>
    public static string ProviderIdToString(AuthProvider providerId) => providerId switch
    {
        AuthProvider.AuthProviderNone => nameof(AuthProvider.AuthProviderNone),
        AuthProvider.AuthProviderGoogle => nameof(AuthProvider.AuthProviderGoogle),
        _ => providerId.ToString(),
    };

    public void LogDebug(string msg)
    {
        // Appending makes a new string, and that is how ShowLog notices the change. The two line
        // breaks leave an empty line between messages.
        traceLog += msg + "\n\n";
        // A message of 7000 characters goes to the engine in pieces of 3000, 3000 and 1000. An
        // empty message has no pieces, so DefaultIfEmpty supplies one and the engine still gets a
        // line.
        foreach (char[] piece in msg.Chunk(MaxEngineLineLength).DefaultIfEmpty([])) Debug.Log(new string(piece));
    }

    public void ClearLog() => (traceLog, scrollPosition.Y) = ("", 0);

    /// <summary>
    /// Like the two below, this gives "" rather than null while the SDK is not ready, so the result
    /// can be logged as it is.
    /// </summary>
    public string getOsprellInfo() => ReadySdk is { } sdk ? SdkDumps.Info(sdk) : "";
    public string getDeviceDetails() => ReadySdk?.getDeviceDetails() is { } device ? SdkDumps.Device(device) : "";
    public string getTelephonyDetails() => ReadySdk?.getTelephonyDetails() is { } telephony ? SdkDumps.Telephony(telephony) : "";

    /// <summary>
    /// Needs both the flag from OnFrame and a living instance; otherwise null.
    /// </summary>
    private OsprellSDK? ReadySdk => osprellInitialized ? OsprellSDK.getInstance() : null;

    protected override void OnStarted()
    {
        ListenToQuestions();
        // Must run before CreateComboBoxes, which reads the phase, debug level and language from
        // config.
        setupOsprellConfiguration();
        CreateComboBoxes();
        StartRoutine(ProposeRequestUrl());
    }

    protected override void OnFrame()
    {
        // Without an instance both flags keep their last values.
        if (OsprellSDK.getInstance() is { } sdk) (osprellInitialized, osprellOfflineMode) = (sdk.isInitialized(), sdk.isOfflineMode());
    }

    /// <summary>
    /// The panel can be destroyed before OnStarted has created config, hence the null check.
    /// </summary>
    protected override void OnDestroyed() => config?.Dispose();

    protected override void OnGUI()
    {
        // While this returns true, nothing else of the console is drawn or can be clicked.
        if (updateDialogWindow()) return;
        ShowLog();
        (x, y) = (Margin, 310);
        // This button and the next are placed from the cursor without moving it, so they stand
        // side by side: Back begins at 15 + 300 + 10 = 325.
        if (Gui.Button(new(x, y + padding, width, height), "Clear Console")) ClearLog();
        if (menuId != MenuID.Main && Gui.Button(new(x + width + padding, y + padding, width, height), "Back")) menuId = MenuID.Main;
        // The fixed 380 continues the row above, 310 + 10 + 50 + 10, and the button ends at 430,
        // which is MenuTop. Change these numbers together.
        if (Gui.Button(new(x, 380, width, height), "Change Scene")) ChangeScene();
        ShowScrollingMenu();
    }

    /// <summary>
    /// Gives null when there is no service manager, so callers have to check.
    /// </summary>
    private static T? Service<T>() where T : Service, IService<T> => ServiceManager.getInstance()?.getService<T>();

    /// <summary>
    /// Trims the names and drops blank ones: " a ", "" and "b" give "a" and "b". The caller
    /// disposes the list.
    /// </summary>
    private static StringList Hosts(IEnumerable<string> hosts) => new(hosts.Select(host => host.Trim()).Where(host => host != "").ToList());

    private void setupOsprellConfiguration()
    {
        config = new(GameInfo.ApplicationId);
        using var hosts = Hosts(GameInfo.ValidHostsForOzu);
        config.setApplicationPhase(GameInfo.AppPhase)
            .setDebugLevel(GameInfo.AppDebugLevel)
            .setAllowAndroidInternalStorage(GameInfo.AllowInternalStorage)
            .setGuestResetTimeLimit(GameInfo.GuestResetTimeLimitInHours)
            .setVXNoticeTimeoutSeconds(GameInfo.NoticeTimeoutSeconds)
            .setQuibAdapterTimeoutSeconds(GameInfo.QuibAdapterTimeoutSeconds)
            .setOffLineMode(GameInfo.OfflineMode)
            .setUILanguage(GameInfo.Language)
            .setValidHostsForOzu(hosts);
        config.networkConfiguration()
            .setMaximumOperationNumber(GameInfo.NetworkMaxOperationNumber)
            .setTimeout(GameInfo.NetworkTimeoutSeconds)
            .setMaximumCacheSize(GameInfo.NetworkMaxCacheSizeInBytes);
        // Server domain and stability key are looked up in BuildSettings by name, unlike the other
        // values here.
        config.orvuConfiguration()
            .setProjectName(GameInfo.OrvuProjectName)
            .setServerDomain(BuildSettings.Get("orvuServerDomain"))
            .setServerPort(GameInfo.OrvuServerPort)
            .setStabilityKey(BuildSettings.Get("orvuStabilityKey"));
    }

    private void CreateComboBoxes()
    {
        // Drop-downs do not follow the cursor, so these tops must match the rows around them in
        // their menus. Neighbours are 50 apart, which is subHeight 40 plus padding 10. Adding or
        // removing a row above one means moving it here as well.
        static Rect At(int top) => new(100, top, 150, subHeight);
        phaseComboBox = NewComboBox("Phase", At(540), config.getApplicationPhase());
        debugLevelComboBox = NewComboBox("Debug Level", At(590), config.getDebugLevel());
        languageComboBox = NewComboBox("Language", At(640), config.getUILanguage());
        orvuLogTypeComboBox = NewComboBox("Log Type", At(440), orvuLogType);
        noticeBoardCategoryComboBox = NewComboBox("Board Type", new(105, 25, 120, subHeight), noticeBoardCategory);
        networkRequestMethodComboBox = NewComboBox("Method", At(430), networkRequestMethod);
        networkRequestCacheControlComboBox = NewComboBox("Cache Policy", At(480), networkRequestCacheControl);
    }

    /// <summary>Proposes a page that answers without an internet connection.</summary>
    private IEnumerator<Wait> ProposeRequestUrl()
    {
        var servers = LocalServices.Current!.Addresses;
        yield return Wait.For(servers);
        // Tested after the wait, so an address entered in the meantime is kept. A failed lookup
        // leaves the field empty, and the success test comes before Result, which would otherwise
        // throw.
        if (networkRequestUrl == "" && servers.IsCompletedSuccessfully)
            networkRequestUrl = $"{servers.Result.Content}/{DAssetBundleManager.GetPlatformName()}/versions.json";
    }

    private void ShowLog()
    {
        // Checked here and not in LogDebug, because the callbacks of an earlier scene's console also write to the log.
        if (!ReferenceEquals(_shownLog.Source, traceLog))
        {
            // Replaced before measuring, so that the height belongs to exactly the text that is
            // drawn.
            string shown = traceLog.Replace("\r", "").Replace("\t", "    ");
            _shownLog = (traceLog, shown, Gui.HeightOf(shown, LogPlace.Width, LogStyle));
            // New text jumps to the end of the log; until the next message, the reader's own
            // scrolling is kept.
            scrollPosition.Y = float.PositiveInfinity;
        }
        var size = new Vector2(LogPlace.Width, _shownLog.Height);
        scrollPosition = Gui.ScrollView(LogPlace, scrollPosition, size, GuiStyle.Field.Background,
            _ => Gui.Label(new(0, LogStyle.Padding, size.X, size.Y), _shownLog.Text, LogStyle));
    }

    // The longest menus are taller than most displays. Their rows are still positioned from the top of the screen.
    private void ShowScrollingMenu()
    {
        var view = new Rect(0, MenuTop, Screen.Width, Screen.Height - MenuTop);
        var size = new Vector2(view.Width, _menuBottom - MenuTop);
        _menuScrollPosition = Gui.ScrollView(view, _menuScrollPosition, size, Color.Clear, _ =>
        {
            // Rows count from the top of the screen while the area is shifted up by MenuTop, so a
            // row at 440 appears 10 below the top of the view. If the rows end at 900, _menuBottom
            // becomes 915 and the content is 485 high.
            y = MenuTop;
            Gui.Area(new(0, -MenuTop, size.X, _menuBottom), $"{menuId}Menu", ShowMenu);
            _menuBottom = y + Margin;
        });
    }

    // The console has two scenes, to check that the SDK survives a scene change.
    private void ChangeScene()
    {
        // Number 0 is the first console scene and 1 the second; from any scene other than the
        // first, the target is 0.
        int target = Scenes.Active.Name == ToolScene.SdkConsole ? 1 : 0;
        // Clearing comes before the message, so the static log carries that line into the next
        // scene.
        ClearLog();
        LogDebug($"Change to scene {target}");
        Scenes.Load(target == 0 ? ToolScene.SdkConsole : ToolScene.SecondSdkConsole);
    }

    // Agreed names that nothing uses at present.
    /// <summary>Does nothing: the SDK goes on running.</summary>
    public void Stop() { }
}
