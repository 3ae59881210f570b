using System.Globalization;
using System.Text.RegularExpressions;

namespace Vorna.StandIn;

sealed class OsprellSDK(LocalSdk sdk) : SdkObject(sdk)
{
    public const string Version = "1.0.0-standin";
    public const string HttpHeaderDeviceId = "X-Device-Id", HttpHeaderAppId = "X-App-Id";

    private readonly DeviceDetails _device = new(sdk);
    private readonly TelephonyDetails _telephony = new(sdk);
    private ServerAddresses? _servers;
    private bool _isInitializing, _isGoingOnline;
    private string? _uuid;

    public OsprellConfiguration Configuration { get; private set; } = new();

    /// <summary>Empty until the SDK is initialised.</summary>
    public ServerAddresses Servers => _servers ?? new("", "", "");

    public static OsprellSDK? GetInstance() => LocalSdk.Current?.Core;

    public static string SdkVersion() => Version;

    public async Task<NotificationPayload> Initialize(OsprellConfiguration config)
    {
        if (_isInitializing)
            throw new Refusal(InitializationError.AlreadyInitializingError, "The SDK is being initialised already.");
        _isInitializing = true;
        try
        {
            Configuration = config;
            SetDebugLevel(config.DebugLevel);
            _servers = await FindServers();
            await Sdk.Services.Billing.PostPendingPurchases();
            Trace($"initialised for {config.ApplicationIdentifier}");
            return config.OffLineMode ? new NotificationPayload() : Sdk.Services.Notices.GetNotice(isRequestToServer: true);
        }
        finally
        {
            _isInitializing = false;
        }
    }

    public async Task<NotificationPayload> SetOnlineMode()
    {
        if (!IsInitialized())
            throw new Refusal(OnlineModeError.IsNotInitializedError, "The SDK is not initialised.");
        if (_isGoingOnline)
            throw new Refusal(OnlineModeError.AlreadyExecutingError, "The SDK is going online already.");
        _isGoingOnline = true;
        await Task.Yield();
        _isGoingOnline = Configuration.OffLineMode = false;
        return Sdk.Services.Notices.GetNotice(isRequestToServer: true);
    }

    public bool IsInitialized() => _servers != null;
    public bool IsInitializing() => _isInitializing;
    public bool IsOfflineMode() => Configuration.OffLineMode;
    public string GetAppId() => Configuration.ApplicationIdentifier;
    public Phase GetPhase() => Configuration.ApplicationPhase;

    public string GetUUID()
    {
        _uuid ??= Sdk.Files.Load<string>("uuid.json");
        if (_uuid == null)
            Sdk.Files.Save("uuid.json", _uuid = Guid.NewGuid().ToString());
        return _uuid;
    }

    public void SetUILanguage(OsprellLanguage lang) => Configuration.SetUILanguage(lang);
    public void SetUILanguage(string lang) => Configuration.SetUILanguage(lang);
    public OsprellLanguage GetUILanguage() => Configuration.GetUILanguage();
    public string GetUILanguageByCode() => Configuration.UILanguageByCode;

    public string GetGameServerUrl() => Servers.Game;
    public string GetCdnServerUrl() => Servers.Content;

    /// <summary>The same as the plain address: local traffic needs no certificate.</summary>
    public string GetSecureGameServerUrl() => Servers.Game;

    public string GetPreferedProxyServerHost() => Uri.TryCreate(Servers.Game, UriKind.Absolute, out var server) ? server.Host : "";

    /// <summary>Returns the URL unchanged: the local server serves all regions.</summary>
    public string AddRegionCodeToUrl(string gameServerUrl) => gameServerUrl;

    public long GetCurrentNetworkCacheSize() => Sdk.Network.CacheSize;
    public long GetMaxNetworkCacheSize() => Configuration.NetworkConfiguration.MaximumCacheSize;
    public void ClearNetworkCache() => Sdk.Network.ClearCache();

    public DeviceDetails GetDeviceDetails() => _device;
    public TelephonyDetails GetTelephonyDetails() => _telephony;

    /// <summary>Milliseconds since 1970, as are the timestamps below.</summary>
    public long GetUtcTime() => Sdk.Now.ToUnixTimeMilliseconds();

    public string ToISO8601(long timestamp, bool includeTimezone)
    {
        var time = DateTimeOffset.FromUnixTimeMilliseconds(timestamp);
        return includeTimezone
            ? TimeZoneInfo.ConvertTime(time, Sdk.Options.Time.LocalTimeZone).ToString("yyyy-MM-ddTHH:mm:ss.fffzzz", null)
            : time.ToString("yyyy-MM-ddTHH:mm:ss.fffZ", null);
    }

    /// <summary>0 if the text can't be parsed.</summary>
    public long FromISO8601(string descriptor) =>
        DateTimeOffset.TryParse(descriptor, null, DateTimeStyles.AssumeUniversal, out var time) ? time.ToUnixTimeMilliseconds() : 0;

    public string GetTimeZoneName() => Sdk.Options.Time.LocalTimeZone.Id;

    /// <summary>Seconds east of UTC.</summary>
    public int GetTimeZoneOffset() => (int)Sdk.Options.Time.GetLocalNow().Offset.TotalSeconds;

    /// <summary>The local time, formatted with strftime specifiers such as "%Y-%m-%d". Unknown specifiers are left as they are.</summary>
    public string GetFormatString(string format)
    {
        var now = Sdk.Options.Time.GetLocalNow();
        return Regex.Replace(format, "%.", mark => mark.Value[1] switch
        {
            'Y' => $"{now:yyyy}",
            'y' => $"{now:yy}",
            'm' => $"{now:MM}",
            'd' => $"{now:dd}",
            'H' => $"{now:HH}",
            'M' => $"{now:mm}",
            'S' => $"{now:ss}",
            'z' => $"{now:zzz}".Replace(":", ""),
            'Z' => GetTimeZoneName(),
            '%' => "%",
            _ => mark.Value,
        });
    }

    private async Task<ServerAddresses> FindServers()
    {
        try
        {
            return await Sdk.Worker.WhileBusy(() => Sdk.Options.Servers);
        }
        catch (Exception failure)
        {
            throw new Refusal(InitializationError.VipSelectorRequestFailedError, $"The servers didn't start: {failure.Message}");
        }
    }
}
