using System.Numerics;
using Vorna.Engine;
using Vorna.Sdk;

namespace Vorna;

/// <summary>
/// A console for trying the publisher's SDK by hand: menus on the left, and on the right what was done and what came of it.
/// It has a configuration of its own, and uses nothing of the game's publisher layer.
/// </summary>
public sealed partial class OsprellSDKSample : GuiPanel
{
    public enum MenuID { Main, Config, SDK, Auth, Notice, Billing, Orvu, Network, Help }

    public const string VERSION = "2.4.3.349";

    private const string DisplayName = "Osprell SDK Sample";
    private const int LongestEngineLine = 3000;
    private const float Margin = 15, MenuWidth = 560;

    private static readonly GuiStyle LogStyle = new() { Wraps = true, Alignment = TextAlignment.TopLeft, TextSize = 14, Padding = 8 };

    private readonly ConsoleRows _rows = new();
    private OsprellConfiguration config = null!;
    private MenuID menuId;
    private bool osprellInitialized, osprellOfflineMode;
    private Vector2 scrollPosition;
    private (string Text, float Height)? _shownLog;

    /// <summary>It outlasts a change of scene.</summary>
    public static string traceLog { get; private set; } = "";

    public void LogDebug(string msg)
    {
        traceLog += msg + "\n\n";
        foreach (char[] piece in msg.Chunk(LongestEngineLine)) Debug.Log(new string(piece));
        (_shownLog, scrollPosition.Y) = (null, float.PositiveInfinity);
    }

    public void ClearLog() => (traceLog, _shownLog, scrollPosition.Y) = ("", null, 0);

    public string getOsprellInfo() => ReadySdk is { } sdk ? SdkDumps.Info(sdk) : "";
    public string getDeviceDetails() => ReadySdk?.getDeviceDetails() is { } device ? SdkDumps.Device(device) : "";
    public string getTelephonyDetails() => ReadySdk?.getTelephonyDetails() is { } telephony ? SdkDumps.Telephony(telephony) : "";

    private OsprellSDK? ReadySdk => osprellInitialized ? OsprellSDK.getInstance() : null;

    protected override void OnStarted()
    {
        ListenToQuestions();
        setupOsprellConfiguration();
    }

    protected override void OnFrame()
    {
        if (OsprellSDK.getInstance() is { } sdk) (osprellInitialized, osprellOfflineMode) = (sdk.isInitialized(), sdk.isOfflineMode());
    }

    protected override void OnDestroyed() => config?.Dispose();

    protected override void OnGUI()
    {
        if (updateDialogWindow()) return;
        ShowLog(new(MenuWidth + 2 * Margin, Margin, Screen.Width - MenuWidth - 3 * Margin, Screen.Height - 2 * Margin));
        if (Gui.Button(new(Margin, Margin, 180, 40), "Clear Console")) ClearLog();
        if (Gui.Button(new(Margin + 190, Margin, 180, 40), "Change Scene")) ChangeScene();
        if (menuId != MenuID.Main && Gui.Button(new(Margin + 380, Margin, 180, 40), "Back")) menuId = MenuID.Main;
        _rows.Begin(Margin, 75, MenuWidth);
        Gui.Area(Screen.SafeArea, $"{menuId}Menu", ShowMenu);
    }

    private static T? Service<T>() where T : Service, IService<T> => ServiceManager.getInstance()?.getService<T>();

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
        config.orvuConfiguration()
            .setProjectName(GameInfo.OrvuProjectName)
            .setServerDomain(BuildSettings.Get("orvuServerDomain"))
            .setServerPort(GameInfo.OrvuServerPort)
            .setStabilityKey(BuildSettings.Get("orvuStabilityKey"));
    }

    private void ShowLog(Rect place)
    {
        if (_shownLog == null)
        {
            string shown = traceLog.Replace("\r", "").Replace("\t", "    ");
            _shownLog = (shown, Gui.HeightOf(shown, place.Width, LogStyle));
        }
        var (text, height) = _shownLog.Value;
        scrollPosition = Gui.ScrollView(place, scrollPosition, new(place.Width, height), GuiStyle.Field.Background,
            _ => Gui.Label(new(0, LogStyle.Padding, place.Width, height), text, LogStyle));
    }

    // The console has two scenes, to see that the SDK outlasts a change.
    private void ChangeScene()
    {
        int target = Scenes.Active.Name == ToolScene.SdkConsole ? 1 : 0;
        ClearLog();
        LogDebug($"Change to scene {target}");
        Scenes.Load(target == 0 ? ToolScene.SdkConsole : ToolScene.SecondSdkConsole);
    }
}
