namespace Vorna;

/// <summary>Which of the publisher's services the game runs against.</summary>
public enum Phase { SandboxPhase, StagingPhase, ReleasePhase }

/// <summary>The settings of these services, each for the phase of the build.</summary>
public static class DVornaConfig
{
    private static Phase? _servicePhase;

    /// <summary>The release phase, unless the setting "servicePhase" is "sandbox" or "staging".</summary>
    public static Phase servicePhase
    {
        get => _servicePhase ??= BuildSettings.Get("servicePhase") switch
        {
            "sandbox" => Phase.SandboxPhase,
            "staging" => Phase.StagingPhase,
            _ => Phase.ReleasePhase,
        };
        set => _servicePhase = value;
    }

    private static bool IsRelease => servicePhase == Phase.ReleasePhase;
    private static string Named(string setting) =>
        BuildSettings.Get(setting
            + (servicePhase switch { Phase.ReleasePhase => "Release", Phase.StagingPhase => "Staging", _ => "Sandbox" }));

    public static class QuibConfig
    {
        public static string QuibDomain => Named("quibDomain");
        /// <summary>Only the sandbox has a separate domain.</summary>
        public static string YumoDomain => servicePhase == Phase.SandboxPhase ? Named("yumoDomain") : QuibDomain;
        public static string ChatDomain => Named("chatDomain");
        public static string AppSecret => BuildSettings.Get(IsRelease ? "appSecretRelease" : "appSecret");
    }

    public static class PromotionConfig
    {
        public enum PromotionPhase { ALPHA, BETA, STAGING, SANDBOX, RELEASE }

        // Agreed names that nothing uses at present.
        public static PromotionPhase Phase => servicePhase switch
        {
            Vorna.Phase.ReleasePhase => PromotionPhase.RELEASE,
            Vorna.Phase.StagingPhase => PromotionPhase.ALPHA,
            _ => PromotionPhase.SANDBOX
        };
    }

    public static class AdustConfig
    {
        public static string Token => BuildSettings.Get("attributionToken");
        public static string Environment => IsRelease ? "production" : "sandbox";
        public static int LogLevel => IsRelease ? 7 : 2;
        public static string DefaultTracker => "test";
        public static string PurchaseEnvironment => Environment;
        public static int PurchaseLogLevel => IsRelease ? 6 : 2;
    }
}
