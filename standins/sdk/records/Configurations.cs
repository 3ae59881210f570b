namespace Vorna.StandIn;

partial class OsprellConfiguration
{
    public const int DEFAULT_VXNOTICE_TIMEOUT_SECONDS = 30, DEFAULT_QUIBADAPTER_TIMEOUT_SECONDS = 30, DEFAULT_GUEST_RESET_LIMIT_HOUR = 24;

    private static readonly string[] LanguageCodes =
        ["en", "es", "ja", "ko", "th", "zh-Hans", "zh-Hant", "id", "fr", "de", "it", "pt", "vi", "ar"];

    public OsprellConfiguration()
    {
        ApplicationPhase = Phase.ReleasePhase;
        DebugLevel = DebugLevel.DebugLevelOff;
        UILanguageByCode = LanguageCodes[0];
        VXNoticeTimeoutSeconds = DEFAULT_VXNOTICE_TIMEOUT_SECONDS;
        QuibAdapterTimeoutSeconds = DEFAULT_QUIBADAPTER_TIMEOUT_SECONDS;
        GuestResetTimeLimit = DEFAULT_GUEST_RESET_LIMIT_HOUR;
    }

    public OsprellConfiguration(string appId) : this() => ApplicationIdentifier = appId;

    /// <summary>A code that isn't in the list gives -1, the user-defined language.</summary>
    public OsprellLanguage GetUILanguage() => (OsprellLanguage)Array.IndexOf(LanguageCodes, UILanguageByCode);

    public void SetUILanguage(string lang) => UILanguageByCode = lang;

    public void SetUILanguage(OsprellLanguage lang) => UILanguageByCode = LanguageCodes.ElementAtOrDefault((int)lang) ?? "";
}

partial class NetworkConfiguration
{
    public const ushort DEFAULT_MAX_OPERATIONS = 4;
    public const long DEFAULT_MAX_CACHE_BYTES = 5 << 20;
    public const int DEFAULT_TIMEOUT_SECONDS = 30;

    public NetworkConfiguration() =>
        (MaximumOperationNumber, MaximumCacheSize, TimeOut) = (DEFAULT_MAX_OPERATIONS, DEFAULT_MAX_CACHE_BYTES, DEFAULT_TIMEOUT_SECONDS);
}

partial class OrvuConfiguration
{
    public OrvuConfiguration() => (ServerPort, ApplicationPhase) = (443, Phase.ReleasePhase);
}

partial class GoogleAdapterConfiguration
{
    private static readonly GoogleAdapterConfiguration None = new();

    public GoogleAdapterConfiguration() { }

    public GoogleAdapterConfiguration(string serverClientID) => ServerClientID = serverClientID;

    public static GoogleAdapterConfiguration Null() => None;

    public bool IsNull() => ServerClientID == "";
}

partial class KovetAdapterConfiguration
{
    private static readonly KovetAdapterConfiguration None = new();

    public KovetAdapterConfiguration() { }

    public KovetAdapterConfiguration(string consumerKey, string consumerSecret) =>
        (ConsumerKey, ConsumerSecret) = (consumerKey, consumerSecret);

    public static KovetAdapterConfiguration Null() => None;

    public bool IsNull() => ConsumerKey == "" && ConsumerSecret == "";
}
