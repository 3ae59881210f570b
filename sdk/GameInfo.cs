/*
 * Holds the SDK's settings in two groups: constants fixed at compile time, and static properties
 * that start empty and are set at run time. The compiler copies a constant into each assembly that
 * uses it, so changing one means rebuilding those assemblies too. The properties are shared by the
 * whole process and do no checking of what is assigned.
 */
namespace Vorna.Sdk;

/// <summary>The defaults of the SDK's configuration.</summary>
public static class GameInfo
{
    public const string ApplicationId = "HVQZ";
    public const Phase AppPhase = Phase.ReleasePhase;
    public const bool OfflineMode = false;
    public const DebugLevel AppDebugLevel = DebugLevel.DebugLevelOff;
    public const OsprellLanguage Language = OsprellLanguage.OsprellEnglish;

    public const int NoticeTimeoutSeconds = 30, QuibAdapterTimeoutSeconds = 30, NetworkTimeoutSeconds = 30;
    /// <summary>
    /// The shift multiplies by 1,048,576, so the cache limit is 5,242,880 bytes.
    /// </summary>
    public const int NetworkMaxOperationNumber = 4, NetworkMaxCacheSizeInBytes = 5 << 20;
    public const int GuestResetTimeLimitInHours = 0;

    public const bool UseGraph = true, UsePlindex = true, UseRanking = true, UsePush = true, UseInGameNotice = true;
    public const bool UseFacebook = false, UseFacebookGraph = false, UseKovet = false, UseGPG = false;
    public const bool UseKoreanTerms = false, UseNorthAmericanTerms = false, UseEuropeanTerms = false;
    public const bool AllowInternalStorage = false;

    public const string OrvuProjectName = "";
    public const int OrvuServerPort = 443;
    public const string AndroidPushTitle = "HVQZTEST";
    public const bool AndroidUsePushSample = true;
    public const string FacebookAppId = "", FacebookDisplayName = "", GPGApplicationId = "", GPGClientId = "";

    /// <summary>
    /// Being readonly protects only the reference, but an array of length zero has no elements to
    /// change.
    /// </summary>
    public static readonly string[] ValidHostsForOzu = [];

    // Settings of the build, which the program fills in before it initialises the SDK.
    public static string ChannelId { get; set; } = "";
    public static string OrvuServerDomain { get; set; } = "";
    public static string OrvuStabilityKey { get; set; } = "";
    public static string AndroidPackageName { get; set; } = "";
    public static string GcmProjectNumber { get; set; } = "";
    public static string KovetConsumerKey { get; set; } = "";
    public static string KovetConsumerSecret { get; set; } = "";
}
