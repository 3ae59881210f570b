/*
 * Takes the publisher's SDK through two runs that share _currState. InitQuibService subscribes to
 * the SDK's streams and initialises it; StartQuibService then checks for updates and maintenance,
 * asks about push, signs the player in and sets up push and billing. The first run has to come
 * first, because Initialize stores the notification payload that the first two checks of the
 * second run read. Answers that a step waits for come through Await, which ends on a timeout or a
 * restart. Each run reports its end through a callback that RunOnce clears and calls.
 */
using Quartzfen;
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Sdk;
using VORNA.Quib;
using static Vorna.Sdk.NotificationInfo.Type;

namespace Vorna;

/// <summary>
/// Runs the publisher's services and shows their dialogs. This file has the two start-up sequences: each step ends by calling
/// its stepper again, at once or when the SDK or the player has answered.
/// </summary>
public sealed partial class DQuibServiceController : DSingleton<DQuibServiceController>, IRestartable
{
    /// <summary>
    /// The steppers add one to the state, so the order of the members is the order of the steps.
    /// AUTHENTICATION is 8 but PUSH_INITIALIZE is set to 10, and no member has the value 9. A new
    /// step needs a place here and a case in its stepper.
    /// </summary>
    public enum State
    {
        NONE = -1,
        PREPARING,
        INITIALIZE,
        COMPLETE_INIT,
        START_QUIB_SERVICE,
        FORCE_UPDATE,
        MAINTENANCE,
        MANUAL_UPDATE,
        PUSH_SETTING,
        AUTHENTICATION,
        PUSH_INITIALIZE = 10,
        BILLING_INITIALIZE,
        COMPLETE_QUIB_AUTHENTICATION,
        MIGRATION,
        COUNT,
    }

    private static readonly TimeSpan AnswerTimeout = TimeSpan.FromSeconds(GameInfo.NetworkTimeoutSeconds);

    // Short, because the game works without push.
    private static readonly TimeSpan PushTimeout = TimeSpan.FromSeconds(2);

    private readonly Subject<Unit> _restarted = new();
    private Action? _onInitialized, _onCompleteQuibService;
    private Action<bool>? _onActiveAuthUI;
    private State _currState = State.NONE;
    private bool _isReadyQuibServiceStream;

    // Kept for as long as the SDK may read it.
    private OsprellConfiguration? _configuration;

    public static DQuibServiceProxy ServiceProxy => DQuibServiceProxy.Instance;
    public static DMATServiceProxy MATServiceProxy => DMATServiceProxy.Instance;
    public static DGameData GameData => DDataManager.Instance.GameData;
    public static bool ProxyEnabled => ServiceProxy?.IsInitialized() == true;

    /// <summary>The player's number at the game server.</summary>
    public long UserId { get; private set; }

    /// <summary>Opens a web page; false on failure. Tests replace it.</summary>
    internal Func<string, bool> OpenLink { get; set; } = Device.OpenLink;

    /// <summary>
    /// In these states both steppers do nothing. A later call, such as the one at the end of
    /// SetPushStatus, therefore can't run a step again once the start is complete.
    /// </summary>
    private bool IsStopped => _currState is State.COMPLETE_QUIB_AUTHENTICATION or State.MIGRATION;

    public void SetUserId(long userId) => UserId = userId;

    public void UserInflowIndex(params VORNA_ENUM_GameFlow[] steps) => ServiceProxy.UserInflowIndex(steps);

    public void Dispose() => ServiceProxy?.Dispose();

    /// <summary>Called on a restart: answers that are still pending must not reach the old scene.</summary>
    public void OnRestart()
    {
        // Has to precede the clearing of the callbacks: it ends what Await is still waiting for,
        // so no old answer can step the sequence on.
        _restarted.OnNext(Unit.Default);
        LeaveMigration();
        if (DeviceInfo != null) OnSignIn();   // the player may have chosen another language
        (_onInitialized, _onCompleteQuibService, _onActiveAuthUI, _onCompleteShowNotice) = (null, null, null, null);
    }

    public void InitQuibService(Action onInitialized)
    {
        (_onInitialized, _currState) = (onInitialized, State.NONE);
        UpdateInitProcess();
    }

    public void UpdateInitProcess()
    {
        if (IsStopped) return;
        // The state rises before its step runs: NONE is -1, so the first call gives 0, which is
        // PREPARING. A step that has to wait just returns, and the code that receives the answer
        // calls this method again.
        switch (++_currState)
        {
            case State.PREPARING: Prepare(); break;
            case State.INITIALIZE:
                // Catches only what is thrown during the call itself. DllNotFoundException and
                // EntryPointNotFoundException derive from TypeLoadException, so a missing native
                // library ends in the popup too.
                try { Initialize(); }
                catch (TypeLoadException error)   // the SDK's libraries are missing or of another version
                {
                    Log.Error(error.Message);
                    ShowInitializationFailure();
                }
                break;
            case State.COMPLETE_INIT: RunOnce(ref _onInitialized); break;
        }
    }

    /// <param name="onActiveAuthUI">Shows or hides the buttons with which the player chooses how to sign in.</param>
    public void StartQuibService(Action<bool> onActiveAuthUI, Action onComplete)
    {
        (_onActiveAuthUI, _onCompleteQuibService, _currState) = (onActiveAuthUI, onComplete, State.START_QUIB_SERVICE);
        UpdateQuibServiceProcess();
    }

    public void UpdateQuibServiceProcess()
    {
        if (IsStopped) return;
        // Adding one to AUTHENTICATION (8) would give 9, which has no case, and the start would
        // stop there without an error.
        _currState = _currState == State.AUTHENTICATION ? State.PUSH_INITIALIZE : _currState + 1;
        switch (_currState)
        {
            case State.FORCE_UPDATE: CheckForceUpdate(); break;
            case State.MAINTENANCE: CheckMaintenance(); break;
            case State.MANUAL_UPDATE: CheckManualUpdate(); break;
            case State.PUSH_SETTING: AskAboutPush(); break;
            case State.AUTHENTICATION: Authenticate(); break;
            case State.PUSH_INITIALIZE: InitializePush(); break;
            case State.BILLING_INITIALIZE: InitializeBilling(); break;
            case State.COMPLETE_QUIB_AUTHENTICATION:
                _onActiveAuthUI = null;
                RunOnce(ref _onCompleteQuibService);
                break;
        }
    }

    /// <summary>
    /// Besides building the configuration, it sets the device's country and the service country in
    /// OptionData, so a call isn't free of side effects.
    /// </summary>
    public OsprellConfiguration GetDefaultOsprellConfig()
    {
        OptionData.DeviceCountry = NativePluginProxy.Instance.GetCountryCode();
        OptionData.SetServiceCountryCode(OptionData.GetServiceCountryCode());
        var configuration = new OsprellConfiguration(GameInfo.ApplicationId);
        configuration.setApplicationPhase(GameInfo.AppPhase)
            .setDebugLevel(GameInfo.AppDebugLevel)
            .setVXNoticeTimeoutSeconds(GameInfo.NoticeTimeoutSeconds)
            .setQuibAdapterTimeoutSeconds(GameInfo.QuibAdapterTimeoutSeconds)
            .setOffLineMode(GameInfo.OfflineMode)
            .setGuestResetTimeLimit(GameInfo.GuestResetTimeLimitInHours)
            .setUILanguage(GetOsprellLanguage());
        configuration.networkConfiguration()
            .setMaximumOperationNumber(GameInfo.NetworkMaxOperationNumber)
            .setTimeout(GameInfo.NetworkTimeoutSeconds)
            .setMaximumCacheSize(GameInfo.NetworkMaxCacheSizeInBytes);
        configuration.orvuConfiguration()
            .setProjectName(GameInfo.OrvuProjectName)
            .setServerDomain(GameInfo.OrvuServerDomain)
            .setServerPort(GameInfo.OrvuServerPort)
            .setStabilityKey(GameInfo.OrvuStabilityKey);
        configuration.setGcmProjectNumber(GameInfo.GcmProjectNumber);
        return configuration;   // the setters give views, which own nothing
    }

    /// <summary>Sends both statuses, then continues the start. Failures are ignored: the next start sends them again.</summary>
    public void SetPushStatus(PushStatus push, PushStatus night) => AwaitPush(ServiceProxy.SetPushStatus(push), _ =>
        AwaitPush(ServiceProxy.SetNightPushStatus(night), _ => UpdateQuibServiceProcess()));

    private void Prepare()
    {
        // InitQuibService can be called again while the subscriptions of the first call still
        // live. Without this flag, one sign-in would then be handled twice.
        if (!_isReadyQuibServiceStream)
        {
            _isReadyQuibServiceStream = true;
            PopupManager.OnUnlinked = () => ServiceProxy.Refresh();
            ServiceProxy.ObservableCredentialsChangedStream.Subscribe(change =>
            {
                if (change.isSignedIn) OnSignIn();
                else OnSignOut();
            }).AddTo(this);
            ServiceProxy.ObservableResetGuestUserHandlerStream.Subscribe(question => question.callback(false)).AddTo(this);
            ServiceProxy.ObservableUserDataMigrationOptionHandlerStream.Subscribe(OnMigrationQuestion).AddTo(this);
        }
        UpdateInitProcess();
    }

    private void Initialize()
    {
        // An SDK that is already initialised is left as it is, and so is _notificationPayload.
        if (ServiceProxy.IsInitialized())
        {
            UpdateInitProcess();
            return;
        }
        _configuration = GetDefaultOsprellConfig();
        Await(ServiceProxy.Initialize(_configuration), error => new(false, null, error), response =>
        {
            // A true result means that the error has been dealt with. The test of IsSuccess below
            // catches a failure that passed this check, so neither kind reaches the next step.
            if (CheckErrorResponse(response, _ => ShowInitializationFailure())) return;
            if (!response.IsSuccess)
            {
                ShowInitializationFailure();
                return;
            }
            ServiceProxy.SetDebugLevel(DebugLevel.DebugLevelOff);
            _notificationPayload = response.Payload;
            UpdateInitProcess();
        });
    }

    private static void ShowInitializationFailure() => PopupManager.OpenCommonPopup(Text("All_Common_Error_initialized"), App.ResetApp);

    /// <summary>
    /// A missing payload counts as no forced update. When there is one, nothing here calls the
    /// stepper, so the start waits in this state.
    /// </summary>
    private void CheckForceUpdate()
    {
        if (_notificationPayload?.getIsForceUpdate() == true) ShowForceUpdate(_notificationPayload, canBeClosed: false);
        else UpdateQuibServiceProcess();
    }

    private void CheckMaintenance()
    {
        if (_notificationPayload?.getIsMaintenance() == true) ShowMaintenance(_notificationPayload, onPass: UpdateQuibServiceProcess);
        else UpdateQuibServiceProcess();
    }

    /// <summary>
    /// The update offered here is optional: both buttons step on, and so does the lack of a notice.
    /// </summary>
    private void CheckManualUpdate() => RefreshNotice(isRefreshed =>
    {
        if (!isRefreshed) return;
        if (GetFirstNotificationInfo(TypeUpdate) is not { } notice)
        {
            UpdateQuibServiceProcess();
            return;
        }
        string link = notice.getLink() ?? "";
        var popup = OpenCommonTitlePopup(DCommonTitlePopup.E_TYPE.CONFIRM, notice.getTitle(), notice.getContent(),
            Text("All_Common_Button_Update"), Text("All_Common_Button_Delay"));
        popup._onNo = UpdateQuibServiceProcess;
        popup._onYes = () =>
        {
            // The result is ignored, so a link that can't be opened doesn't hold up the start.
            OpenLink(link);
            UpdateQuibServiceProcess();
        };
    });

    private void AskAboutPush()
    {
        if (!OptionData.IsFirstQuibAuth)
        {
            UpdateQuibServiceProcess();
            return;
        }
        var popup = OpenCommonTitlePopup(DCommonTitlePopup.E_TYPE.CONFIRM, Text("All_Common_Title_Push"), Text("All_Common_Desc_Push"),
            Text(COMMON_STRING_KEY.PERMISSION), Text(COMMON_STRING_KEY.DENY));
        popup._onYes = () => Answer(true);
        popup._onNo = () => Answer(false);

        void Answer(bool isAllowed)
        {
            // One answer sets both options. This start sends them to the SDK only in
            // InitializePush, after the sign-in.
            OptionData.IsPushOn = OptionData.IsNightPushOn = isAllowed;
            UpdateQuibServiceProcess();
        }
    }

    /// <summary>
    /// Without a token, the step ends once the sign-in buttons are shown, and the sequence rests
    /// until the stepper is called again.
    /// </summary>
    private void Authenticate()
    {
        if (ServiceProxy.GetAccessToken() == "") ActiveAuthUI(true);
        else RefreshAuth();
    }

    /// <summary>
    /// A failure doesn't stop the start; it only keeps the device token from being passed on.
    /// SetPushStatus steps the sequence on, so this method must not do it as well. Three answers
    /// are awaited in turn, for two seconds each, so a silent SDK delays the start by about six
    /// seconds.
    /// </summary>
    private void InitializePush()
    {
        AwaitPush(ServiceProxy.RegisterDeviceToken(), response =>
        {
            if (response.IsSuccess) MATServiceProxy.SetDeviceToken(ServiceProxy.GetDeviceToken());
            SetPushStatus(StatusOf(OptionData.IsPushOn), StatusOf(OptionData.IsNightPushOn));
        });

        static PushStatus StatusOf(bool isOn) => isOn ? PushStatus.PushStatusOn : PushStatus.PushStatusOff;
    }

    /// <summary>
    /// Billing isn't waited for: the start completes while the answer may still be pending. A retry
    /// runs the whole method again, but its call of the stepper has no effect while the state is
    /// COMPLETE_QUIB_AUTHENTICATION.
    /// </summary>
    private void InitializeBilling()
    {
        ServiceProxy.InitializeBilling().Subscribe(response =>
        {
            if (!CheckErrorResponse(response, nextAction: InitializeBilling) && !response.IsSuccess)
                PopupManager.OpenCommonPopup("BillingInitialize Fail\nUnknown Error!!!\nRetry BillingInitialize", InitializeBilling);
        });
        UpdateQuibServiceProcess();
    }

    private void AwaitPush(Observable<DQuibResponse> answer, Action<DQuibResponse> onAnswer) =>
        Await(answer, error => new(false, error), onAnswer, PushTimeout);

    /// <summary>Waits for the SDK's answer. After the timeout, <paramref name="failure"/> creates one from a network error.</summary>
    private void Await<T>(Observable<T> answer, Func<Error, T> failure, Action<T> onAnswer, TimeSpan? timeout = null)
    {
        var timedOut = Observable.Timer(timeout ?? AnswerTimeout)
            .Select(_ => failure(new Error((int)VXNoticeServiceError.VXNoticeNetworkError, "The SDK doesn't answer.")));
        // Merge passes on whichever comes first and Take(1) drops the other, so onAnswer runs at
        // most once and an answer after the timeout is ignored. A restart ends the wait without
        // calling onAnswer.
        answer.Merge(timedOut).Take(1).TakeUntil(_restarted).Subscribe(onAnswer).AddTo(this);
    }

    private static void RunOnce(ref Action? callback)
    {
        // The field is emptied before the call, because the callback may start a new run that
        // stores its own callback there. Emptying it afterwards would lose that one.
        var due = callback;
        callback = null;
        due?.Invoke();
    }

    private static string Text(string key, params object?[] args) => StringDescriptor.GetString(key, args);
    private static string Text(COMMON_STRING_KEY key) => StringDescriptor.GetCommonString(key)!;

    // Agreed names that nothing uses at present.
    public static OsprellSDK? OsprellInstance => OsprellSDK.getInstance();
}
