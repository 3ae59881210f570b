/*
 * Passes the game's calls on to the publisher's SDK, fetching its singletons anew at each use.
 * Analytics and logging are dropped quietly if their service is missing, whereas signing in and
 * reading the player's key or token need the AuthManager to exist.
 */
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Sdk;

namespace Vorna;

/// <summary>The publisher's services, as the game uses them.</summary>
public sealed class DQuibServiceProxy : DSingleton<DQuibServiceProxy>
{
    private static OsprellSDK? Sdk => OsprellSDK.getInstance();
    private static AuthManager Auth => AuthManager.getInstance()!;
    private static ServiceManager? Services => ServiceManager.getInstance();

    public void Initialize(OsprellSDK.InitializationCallbackDelegate onAnswer)
    {
        using var configuration = new OsprellConfiguration(GameInfo.ApplicationId);
        // With no SDK instance the answer comes at once, as a failure without an error object, so
        // callers need only one failure path.
        if (Sdk is { } sdk) sdk.initialize(configuration, onAnswer, dispatchCallbackOnMainThread: true);
        else onAnswer(false, null, null);
    }

    public bool IsInitialized() => Sdk?.isInitialized() == true;

    /// <summary>
    /// A custom build's address wins unless it's null or empty; only then is the SDK asked, and it
    /// must exist.
    /// </summary>
    public string GetGameServerUrl() => DCustomBuildTool.ServerUrl is { Length: > 0 } own ? own : Sdk!.getGameServerUrl()!;
    public string GetCdnServerUrl() => DCustomBuildTool.CDNUrl is { Length: > 0 } own ? own : Sdk!.getCdnServerUrl()!;

    public void SignIn(AuthProvider provider, AuthManager.AuthManagerCallbackDelegate onAnswer) =>
        Auth.signIn(provider, onAnswer, dispatchCallbackOnMainThread: true);

    public AuthProvider GetProviderId() => Auth.getProviderId();
    public string GetUserKey() => Auth.getUserKey()!;
    public string GetAccessToken() => Auth.getAccessToken()!;

    /// <summary>Asks for a new token for the player.</summary>
    public void Refresh() => AuthManager.getInstance()?.refresh(null, dispatchCallbackOnMainThread: true);

    public void UserInflowIndex(VORNA_ENUM_GameFlow[] steps)
    {
        if (Services?.getService<PlindexService>() is not { } analytics) return;
        // The enum member's name is the event's name, so renaming a member changes what is
        // reported. The flush waits until the whole batch is tracked.
        foreach (var step in steps) analytics.trackSequentialEvent(step.ToString(), "INFLOW_SEQUENTIAL");
        analytics.flushSequentialEvents();
    }

    /// <summary>
    /// Only LogKind.Warning is sent as a warning; every other kind goes out as an error.
    /// </summary>
    public void SendOrvuLog(LogKind logType, string errorCode, string message, string location) =>
        Services?.getService<OrvuService>()?.sendOrvuLog(
            logType == LogKind.Warning ? OrvuServiceLogType.OrvuServiceLogWarn : OrvuServiceLogType.OrvuServiceLogError,
            "0", errorCode, message, location);
}
