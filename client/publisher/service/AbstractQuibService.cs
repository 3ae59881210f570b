/*
 * Wraps the SDK's callback style in observables and owns the SDK objects it obtains. Properties
 * fetch these objects on first use and Keep records them for Dispose. An asynchronous operation
 * goes through Ask, which publishes one response and completes. Initialize comes first: its
 * success installs the sign-in handlers, which feed the three subjects until the service is
 * disposed. Billing goes either to the store or to a test service, depending on the phase.
 */
using R3;
using Vorna;
using Vorna.Engine;
using Vorna.Sdk;

namespace VORNA.Quib;

/// <summary>
/// The service over the SDK's wrapper. Where the SDK has no object for an operation, as for the messenger's friends of a guest,
/// an asynchronous operation fails with <see cref="UnavailableError"/> and any other gives an empty value.
/// </summary>
public abstract partial class AbstractQuibService : IQuibService
{
    public const int UnavailableError = -1;

    private readonly DQuibBillingService _testBillingService = new();
    /// <summary>
    /// A stack, so that Dispose releases the newest object first, before those it was obtained
    /// from.
    /// </summary>
    private readonly Stack<NativeObject> _obtained = [];
    /// <summary>
    /// Read by callbacks that the SDK may still call after Dispose.
    /// </summary>
    private bool _isDisposed;

    public Subject<DQuibAuthManagerCredentialsChangedStream> CredentialsChangedSubject { get; } = new();
    public Subject<DQuibAuthResetGuestUserHandlerStream> ResetGuestUserSubject { get; } = new();
    public Subject<DQuibAuthUserDataMigrationHandlerStream> UserDataMigrationSubject { get; } = new();

    /// <summary>
    /// In these properties ??= stores only an object that was found. While the SDK gives null, each
    /// access asks again, so a service that becomes available later is picked up.
    /// </summary>
    protected OsprellSDK? OsprellSDK => field ??= Keep(OsprellSDK.getInstance());
    protected AuthManager? AuthManager => field ??= Keep(AuthManager.getInstance());
    protected NetworkManager? NetworkManager => field ??= Keep(NetworkManager.getSharedNetworkManager());
    protected ServiceManager? ServiceManager => field ??= Keep(ServiceManager.getInstance());
    protected GraphService? GraphService => field ??= Obtain<GraphService>();
    protected PlindexService? PlindexService => field ??= Obtain<PlindexService>();
    protected InGameNoticeService? InGameNoticeService => field ??= Obtain<InGameNoticeService>();
    protected RankingService? RankingService => field ??= Obtain<RankingService>();
    protected BillingService? BillingService => field ??= Obtain<BillingService>();
    protected VXNoticeService? VXNoticeService => field ??= Obtain<VXNoticeService>();
    protected PushService? PushService => field ??= Obtain<PushService>();
    protected OrvuService? OrvuService => field ??= Obtain<OrvuService>();
    /// <summary>
    /// Reading GraphService puts it on the stack first, so this interface is disposed before the
    /// service it came from.
    /// </summary>
    protected QuibProviderGraphInterface? QuibGraphService => field ??= Keep(GraphService?.getGraphInterface<QuibProviderGraphInterface>());

    /// <summary>
    /// Without an SDK object this is false, and billing then takes the store's path.
    /// </summary>
    private bool IsSdkInSandbox => OsprellSDK?.getPhase() == Vorna.Sdk.Phase.SandboxPhase;

    public virtual Observable<DQuibInitializationResponse> Initialize(OsprellConfiguration config) =>
        Ask(OsprellSDK, error => new DQuibInitializationResponse(false, null, error), (sdk, answer) =>
            sdk.initialize(config, (isSuccess, payload, error) =>
            {
                // The handlers are installed before the answer goes out, so a subscriber that
                // signs in at once misses no event. After Dispose they are not installed, which
                // would also obtain a new AuthManager that nobody releases.
                if (isSuccess && !_isDisposed) InstallSignInHandlers();
                answer(new(isSuccess, payload, error));
            }, true));

    /// <summary>
    /// The build's own address wins if it isn't null or empty, then the SDK's; without either the
    /// result is "".
    /// </summary>
    public virtual string GetGameServerUrl() =>
        DCustomBuildTool.ServerUrl is { Length: > 0 } own ? own : OsprellSDK?.getGameServerUrl() ?? "";

    public virtual string GetCdnServerUrl() => DCustomBuildTool.CDNUrl is { Length: > 0 } own ? own : OsprellSDK?.getCdnServerUrl() ?? "";

    public virtual Observable<DQuibBillingPurchaseResponse> InitializeBilling() => IsSdkInSandbox
        ? _testBillingService.InitializeBilling()
        : AskStore((store, callback) => store.initialize(callback, true));

    /// <summary>
    /// The country code matters only to the test service; the store's call doesn't take it.
    /// </summary>
    public virtual Observable<DQuibBillingProductInfoResponse> GetProductInfo(string serviceCountryCode, StringList productIdList)
    {
        if (IsSdkInSandbox)
            return _testBillingService.GetProductInfo(serviceCountryCode, productIdList);
        return Ask(BillingService, error => new DQuibBillingProductInfoResponse(false, null, error), (store, answer) =>
            store.getProductInfo(productIdList, (isSuccess, result, error) => answer(new(isSuccess, result, error)), true));
    }

    // Goes by the build's phase, not the SDK's: a sandbox build shows the store's prices but charges nothing.
    public virtual Observable<DQuibBillingPurchaseResponse> DoPurchase(string serviceCountryCode, string productId, string cpId,
        string serviceUrl, string returnParam, string shopOrderId, string comment) => DVornaConfig.servicePhase == Vorna.Phase.SandboxPhase
        ? _testBillingService.DoPurchase(serviceCountryCode, productId, cpId, serviceUrl, returnParam, shopOrderId, comment)
        : AskStore((store, callback) => store.doPurchase(productId, cpId, serviceUrl, callback, returnParam, shopOrderId, comment, true));

    public virtual void Dispose()
    {
        // Set before the subjects are disposed, so that an event arriving from then on is dropped
        // by Publish instead of reaching a disposed subject.
        _isDisposed = true;
        Disposable.Dispose(CredentialsChangedSubject, ResetGuestUserSubject, UserDataMigrationSubject);
        while (_obtained.TryPop(out var obtained)) obtained.Dispose();
    }

    /// <summary>
    /// Starts an SDK call and returns its answer as an observable with a single value. failure
    /// builds the response for a missing target, since each response type has its own constructor.
    /// The caller must subscribe at once, because a Subject doesn't repeat past values.
    /// </summary>
    private static Observable<T> Ask<TTarget, T>(TTarget? target, Func<Error, T> failure, Action<TTarget, Action<T>> call)
        where TTarget : class
    {
        var answers = new Subject<T>();
        // The failure is posted rather than published here, because nobody can have subscribed
        // before this method returns. A missing BillingService gives code -1 and "The SDK has no
        // BillingService."
        if (target != null) call(target, Answer);
        else MainThread.Post(() => Answer(failure(new Error(UnavailableError, $"The SDK has no {typeof(TTarget).Name}."))));
        return answers;

        void Answer(T response)
        {
            answers.OnNext(response);
            answers.OnCompleted();
        }
    }

    /// <summary>
    /// Initialising the store and buying have the same callback and response, so both share this
    /// conversion.
    /// </summary>
    private Observable<DQuibBillingPurchaseResponse> AskStore(
        Action<BillingService, BillingService.BillingPurchaseCallbackDelegate> call) =>
        Ask(BillingService, error => new DQuibBillingPurchaseResponse(false, null, null, error), (store, answer) =>
            call(store, (isSuccess, result, returnParam, error) => answer(new(isSuccess, result, returnParam, error))));

    /// <summary>
    /// Runs after a successful initialisation. Without an AuthManager it installs nothing.
    /// </summary>
    private void InstallSignInHandlers()
    {
        AuthManager?.setCredentialsChangedCallback((isSignedIn, userKey, providerId, providerKey, providerToken) =>
            Publish(CredentialsChangedSubject, new()
            {
                isSignedIn = isSignedIn,
                userKey = userKey,
                providerId = providerId,
                providerKey = providerKey,
                providerToken = providerToken,
            }));
        // The SDK's question is passed on together with its callback; this service gives no answer
        // of its own.
        AuthManager?.setAuthResetGuestUserHandler(callback => Publish(ResetGuestUserSubject, new() { callback = callback }));
        AuthManager?.setAuthUserDataMigrationOptionHandler((existingUserKey, callback) =>
            Publish(UserDataMigrationSubject, new() { existingUserKey = existingUserKey, callback = callback }));
    }

    // The SDK keeps its handlers after this service is disposed.
    private void Publish<T>(Subject<T> subject, T value)
    {
        if (!_isDisposed) subject.OnNext(value);
    }

    /// <summary>
    /// Gives null, and records nothing, when there is no ServiceManager or it has no such service.
    /// </summary>
    private T? Obtain<T>() where T : Service, IService<T> => Keep(ServiceManager?.getService<T>());

    /// <summary>
    /// Passes the object through and makes this service responsible for disposing it. The
    /// properties call it once for each object they store, so none is recorded twice by the same
    /// property.
    /// </summary>
    private T? Keep<T>(T? obtained) where T : NativeObject
    {
        if (obtained != null) _obtained.Push(obtained);
        return obtained;
    }
}
