/*
 * Signs the player in through the SDK and carries the result back to the start sequence.
 * RefreshAuth tries the stored session first; TrySignIn and SignIn serve the player's own choice
 * of provider. Their answers meet in OnAuthResponse, which moves the start on, retries or shows
 * the sign-in buttons again, except that a successful sign-in during a migration goes to
 * SuccessMigration. _currState decides between these paths. The rest collects device details for
 * the game server and maps providers and country codes to the enums in use.
 */
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Sdk;
using VORNA.Quib;
using static Vorna.Sdk.AuthProvider;

namespace Vorna;

// Signing in and out, and the language of the SDK's own screens.
public sealed partial class DQuibServiceController
{
    /// <summary>
    /// Gives the first IPv4 address that isn't loopback, or "localhost" if there is none.
    /// </summary>
    public static class IPManager
    {
        // Reads the network interfaces, because resolving the machine's own name can block for seconds.
        public static string GetLocalIPAddress() => NetworkInterface.GetAllNetworkInterfaces()
            .SelectMany(adapter => adapter.GetIPProperties().UnicastAddresses, (_, known) => known.Address)
            .FirstOrDefault(address => address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(address))
            ?.ToString() ?? "localhost";
    }

    /// <summary>For the game server's login. Null until somebody has signed in.</summary>
    public VORNA_ST_DeviceInfo? DeviceInfo { get; private set; }

    /// <summary>The player has chosen how to sign in. A guest is asked twice.</summary>
    public void TrySignIn(AuthProvider provider)
    {
        // A guest first confirms in this popup, then in OpenOneMoreCheckGuest. Declining here
        // signs in with the messenger; declining there shows the buttons again.
        if (provider != AuthProviderGuest) SignIn(provider);
        else
            PopupManager.OpenCommonPopup(Text("All_Common_Desc_Guest_01"), OpenOneMoreCheckGuest, () => SignIn(AuthProviderQUIB),
                DCommonPopup.E_TYPE.CONFIRM, Text("All_Common_Button_Guest"), Text("All_Common_Button_Quib"));
    }

    public void OpenOneMoreCheckGuest() =>
        PopupManager.OpenCommonPopup(
            Text("All_Common_Desc_Guest_02"), () => SignIn(AuthProviderGuest), ShowAuthUI, DCommonPopup.E_TYPE.CONFIRM);

    public void SignIn(AuthProvider provider)
    {
        SetOsprellLanguage(OptionData.GetLanguageCode());
        UserInflowIndex(VORNA_ENUM_GameFlow.SDK_LOGIN_S);

        // The player may stay on the SDK's screens for long, so the timeout only shows the buttons again and the wait continues.
        var reminder = Observable.Timer(AnswerTimeout).TakeUntil(_restarted).Subscribe(_ => ShowAuthUI()).AddTo(this);
        // An answer that comes after _restarted has fired is ignored.
        ServiceProxy.SignIn(provider).TakeUntil(_restarted).Subscribe(response =>
        {
            // Stops the timer first, or the buttons could appear after the answer.
            reminder.Dispose();
            if (response.IsSuccess) SetOsprellLanguage(OptionData.GetServiceCountryCode());
            // Returns before LeaveMigration, which would end the MIGRATION state and answer an
            // open question with cancel.
            if (response.IsSuccess && _currState == State.MIGRATION)
            {
                SuccessMigration();
                return;
            }
            // The migration's sign-in failed: its state and popup are cleared before the error is
            // handled. Outside a migration this does nothing.
            LeaveMigration();
            OnAuthResponse(response);
        }).AddTo(this);
    }

    public void ActiveAuthUI(bool isActive) => _onActiveAuthUI?.Invoke(isActive);

    public void SignOut() => ServiceProxy.SignOut();

    /// <summary>
    /// Takes a snapshot of the SDK's details, so it must run again after another sign-in. Missing
    /// details become empty texts.
    /// </summary>
    public void OnSignIn()
    {
        var device = ServiceProxy.DeviceDetails;
        DeviceInfo = new VORNA_ST_DeviceInfo
        {
            clientIp = IPManager.GetLocalIPAddress(),
            appVersion = VersionInfo.ServiceVersion,
            platform = device?.getPlatform() ?? "",
            platformVersion = device?.getPlatformVersion() ?? "",
            sdkVersion = OsprellSDK.SdkVersion ?? "",
            uuid = ServiceProxy.GetUUID(),
            deviceName = device?.getDeviceIdentifier() ?? "",
            locale = device?.getLocale() ?? "",
            localeLanguage = device?.getLocaleLanguage() ?? "",
            localeCountryCode = OptionData.GetServiceCountryCode(),
            providerKey = ServiceProxy.GetProviderKey(),
            carrier = ServiceProxy.GetCarrier(),
            market = Device.Platform == "Android" ? "gp" : "as",
            adid = MATServiceProxy.GetAdid() ?? "",
        };
    }

    public void OnSignOut()
    {
        NetworkClient.ReqLogout();
        PopupManager.OpenCommonTitlePopup(Text("Lobby_Common_Title_Logout"), Text("Lobby_Common_Desc_Logout"), App.ResetApp);
    }

    public VORNA_ENUM_Login GetCurrLoginType() => GetLoginType(ServiceProxy.GetProviderId());

    /// <summary>
    /// A provider that isn't listed counts as a guest.
    /// </summary>
    public static VORNA_ENUM_Login GetLoginType(AuthProvider provider) => provider switch
    {
        AuthProviderFACEBOOK => VORNA_ENUM_Login.FACEBOOK,
        AuthProviderQUIB => VORNA_ENUM_Login.QUIB,
        AuthProviderKovet => VORNA_ENUM_Login.KOVET,
        AuthProviderGoogle => VORNA_ENUM_Login.GOOGLE,
        _ => VORNA_ENUM_Login.GUEST,
    };

    public OsprellLanguage GetOsprellLanguage() => GetOsprellLanguageType(OptionData.GetServiceCountryCode());

    public void SetOsprellLanguage(string countryCode) => ServiceProxy.SetUILanguage(GetOsprellLanguageType(countryCode));

    /// <summary>
    /// Case matters: "JP" gives Japanese, while "jp", null and any unlisted code give English.
    /// </summary>
    public static OsprellLanguage GetOsprellLanguageType(string? countryCode) => countryCode switch
    {
        "JP" => OsprellLanguage.OsprellJapanese,
        "KR" => OsprellLanguage.OsprellKorean,
        "TH" => OsprellLanguage.OsprellThai,
        "TW" => OsprellLanguage.OsprellChineseTraditional,
        _ => OsprellLanguage.OsprellEnglish,
    };

    private void ShowAuthUI() => ActiveAuthUI(true);

    private void RefreshAuth()
    {
        ActiveAuthUI(false);
        if (ServiceProxy.IsAuthorized()) UpdateQuibServiceProcess();
        else if (ServiceProxy.IsAuthorizing()) ShowAuthUI();   // that sign-in's answer won't come here
        else
        {
            UserInflowIndex(VORNA_ENUM_GameFlow.SDK_LOGIN_S);
            // Errors are turned into a failed response, so that OnAuthResponse handles both
            // outcomes.
            Await(ServiceProxy.Refresh(), error => new(false, error), OnAuthResponse);
        }
    }

    private void OnAuthResponse(DQuibAuthManagerResponse response)
    {
        if (!response.IsSuccess)
        {
            // After a network error the stored session is retried: at the buttons, a linked player might choose "guest" by mistake.
            bool shouldRetry = response.Error?.getCode() == (int)ApiError.NetworkError && _currState == State.AUTHENTICATION;
            bool isHandled = CheckErrorResponse(response, nextAction: shouldRetry ? Authenticate : ShowAuthUI);
            // A response without an error object isn't handled by CheckErrorResponse, and a
            // cancellation is handled without a dialog, so the buttons must be shown directly
            // here. The order matters too: Error is read just when isHandled proves that it
            // exists.
            if (!isHandled || IsCancellation(response.Error!.getCode())) ShowAuthUI();
            return;
        }
        UserInflowIndex(VORNA_ENUM_GameFlow.SDK_LOGIN_E);
        // A sign-in outside the AUTHENTICATION step just hides the buttons and mustn't advance the
        // start again.
        if (_currState == State.AUTHENTICATION) UpdateQuibServiceProcess();
        ActiveAuthUI(false);
    }
}
