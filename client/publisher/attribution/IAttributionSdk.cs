namespace Vorna;

public enum AttributionEnvironment { Sandbox, Production }

public enum AttributionLogLevel { Verbose = 1, Debug, Info, Warn, Error, Assert, Suppress }

public enum VerificationState { Passed, Failed, Unknown, NotVerified }

/// <summary>Not a record, because a record's ToString would show the token and the secret.</summary>
public sealed class AttributionConfig
{
    public required string Token { get; init; }
    public AttributionEnvironment Environment { get; init; }
    public AttributionLogLevel LogLevel { get; init; }
    public bool BuffersEvents { get; init; }

    /// <summary>The secret's id and its four numbers, separated by commas.</summary>
    public string AppSecret { get; init; } = "";
    public string DefaultTracker { get; init; } = "";

    // The service may call these on any thread.
    public Action<string>? OnLog { get; init; }
    public Action<string>? OnDeferredDeeplink { get; init; }
    public Action<AttributionEvent>? OnEventSuccess { get; init; }
    public Action<AttributionEvent>? OnEventFailure { get; init; }
    public Action? OnSessionSuccess { get; init; }
    public Action<string>? OnSessionFailure { get; init; }
    public Action<Attribution>? OnAttributionChanged { get; init; }
}

public sealed record AttributionEvent(string Token)
{
    public Dictionary<string, string> CallbackParameters { get; } = [];
    public (double Amount, string Currency)? Revenue { get; init; }
    public string? TransactionId { get; init; }
}

/// <summary>The campaign that brought the player to the game.</summary>
public sealed record Attribution(string TrackerName, string Adid);

/// <summary>What the game needs of a service that attributes installs to campaigns.</summary>
public interface IAttributionSdk
{
    bool IsEnabled { get; set; }
    string? DeviceToken { get; set; }

    /// <summary>Null until it has started.</summary>
    Attribution? Attribution { get; }
    string? Idfa { get; }
    Dictionary<string, string> SessionPartnerParameters { get; }
    Dictionary<string, string> SessionCallbackParameters { get; }

    void Start(AttributionConfig config);
    void StartVerification(AttributionConfig config);
    void GetGoogleAid(Action<string?> callback);
    void Track(AttributionEvent attributionEvent);
    void ForgetMe();
    void AppWillOpenUrl(string url);
    void SendFirstPackages();
    void VerifyPurchase(string productId, string proof, string detail, Action<VerificationState?> callback);
}
