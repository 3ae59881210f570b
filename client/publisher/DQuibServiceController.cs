/*
 * Takes the player from the start of the publisher's services to a finished sign-in.
 * InitQuibService starts them, and UpdateQuibServiceProcess signs in as a guest once other code
 * has set currState to START_QUIB_SERVICE. Success invokes onCompleteQuibService, which must
 * therefore be set beforehand. A failure of either step goes to Fail, whose popup can repeat that
 * same step.
 */
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Sdk;

namespace Vorna;

/// <summary>Starts the publisher's services and signs the player in: a guest, at once.</summary>
public sealed partial class DQuibServiceController : DSingleton<DQuibServiceController>
{
    public enum QuibServiceState { NONE, START_QUIB_SERVICE = 3 }

    public static DQuibServiceProxy ServiceProxy => DQuibServiceProxy.Instance;

    /// <summary>The services have started and the player is signed in.</summary>
    public Action? onCompleteQuibService { get; set; }
    /// <summary>Shows or hides the buttons with which the player chooses how to sign in.</summary>
    public Action<bool>? onActiveAuthUI { get; set; }
    public QuibServiceState currState { get; set; }
    public long userId { get; set; }
    public VORNA_ST_DeviceInfo deviceInfo { get; } = new()
    {
        appVersion = VersionInfo.ServiceVersion,
        platform = Device.Platform,
        platformVersion = Device.System,
    };

    public void ShowBoard(string documentId, string boardTitle) => Device.OpenLink(documentId);

    /// <summary>
    /// The retry passes the same callback on, so onInitialized runs after whichever attempt
    /// succeeds.
    /// </summary>
    public void InitQuibService(Action onInitialized) => ServiceProxy.Initialize((isSuccess, _, error) =>
    {
        if (isSuccess) onInitialized();
        else Fail(error, () => InitQuibService(onInitialized));
    });

    public void UpdateQuibServiceProcess()
    {
        // The state isn't changed here, so another call in the same state starts another sign-in.
        if (currState == QuibServiceState.START_QUIB_SERVICE) TrySignIn(AuthProvider.AuthProviderGuest);
    }

    public void TrySignIn(AuthProvider provider)
    {
        // Reported for each attempt, while the end step follows only a success: one failure and
        // then a success give SDK_LOGIN_S, SDK_LOGIN_S, SDK_LOGIN_E.
        UserInflowIndex(VORNA_ENUM_GameFlow.SDK_LOGIN_S);
        ServiceProxy.SignIn(provider, (isSuccess, error) =>
        {
            if (!isSuccess)
            {
                Fail(error, () => TrySignIn(provider));
                return;
            }
            UserInflowIndex(VORNA_ENUM_GameFlow.SDK_LOGIN_E);
            onCompleteQuibService?.Invoke();
        });
    }

    /// <summary>
    /// The error may be null, as when there is no SDK instance; the log line then has blanks for
    /// code and message. The popup's other action resets the app.
    /// </summary>
    private static void Fail(Error? error, Action retry)
    {
        Log.Warning($"The publisher's services failed: {error?.getCode()} {error?.getMessage()}");
        var texts = DDataManager.Instance.GameData.StringDescriptorManager;
        DPopupManager.Instance.OpenCommonTitlePopup(texts.GetString("All_Common_Title_Alert"), texts.GetString("All_Alert_ConnectError"),
            retry, DApplicationVorna.Instance.ResetApp, DCommonTitlePopup.E_TYPE.CONFIRM,
            texts.GetString("All_Button_Retry"), texts.GetString("All_Button_Redo"));
    }

    public void UserInflowIndex(params VORNA_ENUM_GameFlow[] steps) => ServiceProxy.UserInflowIndex(steps);

    /// <summary>
    /// Reports both steps and calls back before it returns, so the caller's next step runs inside
    /// this call.
    /// </summary>
    public void ShowOzuNotice(Action onCompleteShowNotice)
    {
        UserInflowIndex(VORNA_ENUM_GameFlow.SDK_NOTICE_S);
        UserInflowIndex(VORNA_ENUM_GameFlow.SDK_NOTICE_E);
        onCompleteShowNotice();
    }

    public int GetCurrLoginType() => (int)VORNA_ENUM_Login.GUEST;
    public void SetOsprellLanguage(string serviceCountryCode) { }
    public void ShowHelpBoard() { }
    public void Dispose() { }
}
