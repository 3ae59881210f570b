/*
 * Plays the attribution service within the game's own memory. Start supplies the configuration
 * whose callbacks report the session and each tracked event, and Attribution is null until then.
 * Track keeps an event only while IsEnabled is true.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The stand-in for an attribution service. It keeps events in memory and sends nothing.</summary>
public sealed class LocalAttribution : IAttributionSdk
{
    public bool IsEnabled { get; set; }
    public string? DeviceToken { get; set; }
    public AttributionConfig? Config { get; private set; }
    public AttributionConfig? VerificationConfig { get; private set; }
    public List<AttributionEvent> Events { get; } = [];
    public Dictionary<string, string> SessionPartnerParameters { get; } = [];
    public Dictionary<string, string> SessionCallbackParameters { get; } = [];

    public Attribution? Attribution => Config == null ? null : new(Config.DefaultTracker, InstallationId.Value);

    // A desktop has no advertising ids.
    public string? Idfa => null;
    public void GetGoogleAid(Action<string?> callback) => MainThread.Post(() => callback(null));

    public void Start(AttributionConfig config)
    {
        // Has to be set before the callbacks, which run inside this call: Attribution is made from
        // Config and would still be null.
        Config = config;
        config.OnSessionSuccess?.Invoke();
        config.OnAttributionChanged?.Invoke(Attribution!);
    }

    public void StartVerification(AttributionConfig config) => VerificationConfig = config;

    public void Track(AttributionEvent attributionEvent)
    {
        // While disabled, the event is dropped and the failure callback runs instead. Before Start
        // there is no callback, but an enabled instance still keeps the event.
        if (IsEnabled) Events.Add(attributionEvent);
        (IsEnabled ? Config?.OnEventSuccess : Config?.OnEventFailure)?.Invoke(attributionEvent);
    }

    public void AppWillOpenUrl(string url) => Track(new("link") { CallbackParameters = { ["url"] = url } });
    public void SendFirstPackages() => Events.Clear();

    public void ForgetMe()
    {
        (IsEnabled, DeviceToken, Config) = (false, null, null);
        Events.Clear();
    }

    /// <summary>
    /// The answer is NotVerified whatever the purchase.
    /// </summary>
    public void VerifyPurchase(string productId, string proof, string detail, Action<VerificationState?> callback) =>
        MainThread.Post(() => callback(VerificationState.NotVerified));
}
