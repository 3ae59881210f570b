/*
 * Stands between the game and the attribution service, which it reaches through the replaceable
 * Service property. StartActivity builds the configuration from AdustConfig and the build
 * settings, starts tracking, and then starts purchase verification with a configuration of its
 * own. Events pass through TrackEvent, and the answer to a purchase check comes back to
 * PurchaseVerificationCallback, which tracks it as an event too. StopActivity disables the service
 * and lets a later StartActivity run in full again.
 */
using static Vorna.DVornaConfig;

namespace Vorna;

/// <summary>The game's only access to the attribution service.</summary>
public sealed class DMATServiceProxy : DSingleton<DMATServiceProxy>
{
    /// <summary>
    /// Makes repeated StartActivity calls harmless until StopActivity clears it.
    /// </summary>
    private bool _initialized;

    /// <summary>
    /// A replacement must be set before StartActivity, because the configuration goes only to the
    /// instance held at that moment.
    /// </summary>
    internal IAttributionSdk Service { get; set; } = new LocalAttribution();

    public void StartActivity()
    {
        if (_initialized) return;
        _initialized = true;
        // Case doesn't matter, so "sandbox" gives Sandbox, but an unknown name throws an
        // ArgumentException before the service is started.
        var environment = Enum.Parse<AttributionEnvironment>(AdustConfig.Environment, ignoreCase: true);
        // The log level is a plain cast from the configured value: 3 gives Info, and a number
        // outside 1 to 7 isn't refused here. The callbacks may arrive on any thread, so code added
        // to them mustn't touch the UI directly.
        Service.Start(new AttributionConfig
        {
            Token = AdustConfig.Token,
            Environment = environment,
            LogLevel = (AttributionLogLevel)AdustConfig.LogLevel,
            BuffersEvents = true,
            AppSecret = BuildSettings.Get("attributionSecret"),
            DefaultTracker = AdustConfig.DefaultTracker,
            OnLog = LogCallback,
            OnDeferredDeeplink = DeferredDeeplinkCallback,
            OnEventSuccess = EventSuccessCallback,
            OnEventFailure = EventFailureCallback,
            OnSessionSuccess = SessionSuccessCallback,
            OnSessionFailure = SessionFailureCallback,
            OnAttributionChanged = AttributionChangedCallback,
        });
        // Needed for a restart, since StopActivity has switched the service off.
        Service.IsEnabled = true;
        // Verification has its own environment and log level, so it can run in Sandbox while
        // events go to Production.
        Service.StartVerification(new AttributionConfig
        {
            Token = AdustConfig.Token,
            Environment = Enum.Parse<AttributionEnvironment>(AdustConfig.PurchaseEnvironment, ignoreCase: true),
            LogLevel = (AttributionLogLevel)AdustConfig.PurchaseLogLevel,
        });
        if (environment == AttributionEnvironment.Sandbox) GetGoogleAid(_ => { });
    }

    public void StopActivity()
    {
        _initialized = false;
        if (Service.IsEnabled) Service.IsEnabled = false;
    }

    public void SetDeviceToken(string? deviceToken) => Service.DeviceToken = deviceToken;
    /// <summary>
    /// Null as long as the service has no attribution.
    /// </summary>
    public string? GetAdid() => Service.Attribution?.Adid;
    public void GetGoogleAid(Action<string?> callback) => Service.GetGoogleAid(callback);
    public void TrackEvent(AttributionEvent attributionEvent) => Service.Track(attributionEvent);

    public void ClickEvent() =>
        TrackEvent(new(BuildSettings.Get("attributionClickToken")) { CallbackParameters = { ["LOCATION"] = "Lobby" } });

    public void VerifyPurchaseAndroid(string itemSku, string itemToken, string developerPayload) =>
        Service.VerifyPurchase(itemSku, itemToken, developerPayload, PurchaseVerificationCallback);

    public void PurchaseVerificationCallback(VerificationState? verificationInfo) => TrackEvent(verificationInfo switch
    {
        VerificationState.Passed => new("{YourEventPassedToken}") { Revenue = (0.01, "EUR"), TransactionId = "{TransactionId}" },
        VerificationState.Failed => new("{YourEventFailedToken}"),
        VerificationState.Unknown => new("{YourEventUnknownToken}"),
        _ => new("{YourEventNotVerifiedToken}"),
    });

    // These do nothing: the game doesn't react to the service's reports.
    public void LogCallback(string text) { }
    public void DeferredDeeplinkCallback(string url) { }
    public void EventSuccessCallback(AttributionEvent tracked) { }
    public void EventFailureCallback(AttributionEvent refused) { }
    public void SessionSuccessCallback() { }
    public void SessionFailureCallback(string reason) { }
    public void AttributionChangedCallback(Attribution attribution) { }

    // Agreed names that nothing uses at present.
    public Attribution? GetAttribution() => Service.Attribution;
    public string? GetIdfa() => Service.Idfa;
    public void GDPRForgetMe() => Service.ForgetMe();
    public void AppWillOpenUrl(string url) => Service.AppWillOpenUrl(url);
    public void SendFirstPackages() => Service.SendFirstPackages();
    /// <summary>
    /// Assigning through the indexer replaces the value of an existing key, where Add would throw.
    /// </summary>
    public void AddSessionPartnerParameter(string key, string value) => Service.SessionPartnerParameters[key] = value;
    public void AddSessionCallbackParameter(string key, string value) => Service.SessionCallbackParameters[key] = value;
    /// <summary>
    /// Removing a key that isn't there does nothing.
    /// </summary>
    public void RemoveSessionPartnerParameter(string key) => Service.SessionPartnerParameters.Remove(key);
    public void RemoveSessionCallbackParameter(string key) => Service.SessionCallbackParameters.Remove(key);
    public void ResetSessionPartnerParameters() => Service.SessionPartnerParameters.Clear();
    public void ResetSessionCallbackParameters() => Service.SessionCallbackParameters.Clear();

    /// <summary>
    /// The service wants the product first, then the proof and the detail, so the receipt moves to
    /// second place and the transaction id to third. The Android variant already has its arguments
    /// in that order.
    /// </summary>
    public void VerifyPurchaseiOS(string receipt, string transactionId, string productId) =>
        Service.VerifyPurchase(productId, receipt, transactionId, PurchaseVerificationCallback);
}
