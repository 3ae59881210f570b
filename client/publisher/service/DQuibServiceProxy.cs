using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Sdk;
using VORNA.Quib;

namespace Vorna;

/// <summary>The game's only access to the publisher's services. Plain forwarders are generated from tables/service.txt.</summary>
public sealed partial class DQuibServiceProxy : DSingleton<DQuibServiceProxy>
{
    private IQuibService? _quibService;

    public string ApplicationId => GameInfo.ApplicationId;

    public IQuibService QuibService
    {
        get => _quibService ??= BuildSettings.Get("quibService") == "editor" ? new QuibService_Editor() : new QuibService();
        internal set => _quibService = value;
    }

    public DeviceDetails? DeviceDetails => QuibService.GetDeviceDetails();

    public Observable<DQuibAuthManagerCredentialsChangedStream> ObservableCredentialsChangedStream => QuibService.CredentialsChangedSubject;
    public Observable<DQuibAuthResetGuestUserHandlerStream> ObservableResetGuestUserHandlerStream => QuibService.ResetGuestUserSubject;

    public Observable<DQuibAuthUserDataMigrationHandlerStream> ObservableUserDataMigrationOptionHandlerStream =>
        QuibService.UserDataMigrationSubject;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Dispose();
    }

    /// <summary>A later call creates the service and the clients again.</summary>
    public void Dispose()
    {
        DisposeClients();
        _quibService?.Dispose();
        _quibService = null;
    }

    public string GetCarrier() => QuibService.GetTelephonyDetails()?.carrier() ?? "";

    /// <summary>Reports the player's progress through the first steps of the game.</summary>
    public void UserInflowIndex(VORNA_ENUM_GameFlow[] steps)
    {
        foreach (var step in steps) QuibService.TrackSequentialEvent(step.ToString(), "INFLOW_SEQUENTIAL");
        QuibService.FlushSequentialEvent();
    }

    public void SendOrvuLog(LogKind logType, string errorCode, string message, string location) =>
        SendOrvuLog(logType == LogKind.Warning ? OrvuServiceLogType.OrvuServiceLogWarn : OrvuServiceLogType.OrvuServiceLogError,
            "0", errorCode, message, location);

    public void SetDebugLevel(DebugLevel level)
    {
        SetBillingDebugLevel(level);
        SetInGameNoticeDebugLevel(level);
        SetPlindexDebugLevel(level);
        SetOzuDebugLevel(level);
        QuibService.SetOrvuDebegLevel(level);
        SetNetworkDebugLevel(level);
        SetRankingDebugLevel(level);
        SetGraphDebugLevel(level);
    }

    /// <summary>Succeeds at once: the store needs no initialisation.</summary>
    public Observable<DQuibBillingPurchaseResponse> InitializeBilling() =>
        Observable.Return(new DQuibBillingPurchaseResponse(true, null, null, null));

    // The promotion SDK takes the secret where its argument says "appVersion".
    public Observable<DQuibResponse> PromotionIntialize(string userKey, QuibCorp.Yumo.Promotion.Phase phase) =>
        QuibService.PromotionInitialize(ApplicationId, DVornaConfig.QuibConfig.AppSecret, userKey, phase);

    public Observable<DQuibPromotionTriggerResponse> PromotionTriggerChannel(string trigger, VORNA_ENUM_Language language) =>
        QuibService.PromotionTriggerChannel(trigger, language.ToString());

    private Observable<T> Dumped<T>(Observable<T> answers) where T : DQuibResponse
    {
        var service = QuibService;
        return answers.Do(response => DQuibServiceDump.DumpResponse(service, response));
    }

    // Agreed names that nothing uses at present.
    public void SetUserState(VORNA_ENUM_TrackingLevel trackingLevel) => QuibService.SetUserState((int)trackingLevel);

    /// <summary>The game makes no raw requests through the SDK: nothing is sent.</summary>
    public Observable<DQuibNetworkStream>? Send(NetworkRequest request, out int ret)
    {
        ret = 0;
        return null;
    }
}
