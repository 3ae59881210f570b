/*
 * Answers the game's service calls from fixed values, the stored account and build settings.
 * SignIn notes the provider and hands over to Refresh, whose stream announces the credentials on
 * CredentialsChangedSubject before it delivers its own response. Key, provider and token come from
 * the stored account when it has them, and otherwise from a fallback. Only log messages leave the
 * machine's memory here, and only if a collector is configured.
 */
using R3;
using Vorna;
using Vorna.Engine;
using Vorna.Sdk;

namespace VORNA.Quib;

/// <summary>
/// The service without the SDK, for playing against a development server; the setting "quibService" = "editor" chooses it. It answers
/// at once. Most answers are defined in tables/service.txt.
/// </summary>
public sealed partial class QuibService_Editor : IQuibService
{
    // The address 1 is a placeholder: every operation that would use it is overridden.
    public sealed class MyDeviceDetails() : DeviceDetails(1, false)
    {
        public override string getPlatform() => Device.Platform;
        public override string getPlatformVersion() => Device.Version;
        public override string getDeviceIdentifier() => "WindowsEditor";
        /// <summary>
        /// The locale is fixed, while getLocaleLanguage follows the device, so the two can name
        /// different languages.
        /// </summary>
        public override string getLocale() => "ko_KR";
        public override string getLocaleCountryCode() => "KR";
        public override bool getASIdentifierEnabled() => true;
        public override string getASIdentifier() => "";
        public override string getCountryCode() => "";
        public override string getRegionCode() => "";
        public override string getManufacturer() => "";
        public override string getModel() => "";
        public override string getModelVersion() => "";

        /// <summary>
        /// Matches the leading parts of the tag, with exact case: "en-US" gives "en", "ja-JP" gives
        /// "jp", and "zh-Hant-TW" gives "zh-t". Anything else gives "ko", including "zh-CN" and a
        /// bare "zh".
        /// </summary>
        public override string getLocaleLanguage() => Device.Language.Split('-') switch
        {
            ["en", ..] => "en",
            ["ja", ..] => "jp",
            ["zh", "Hant" or "TW" or "HK" or "MO", ..] => "zh-t",
            ["th", ..] => "th",
            _ => "ko",
        };
    }

    /// <summary>
    /// Passes the same placeholder address as MyDeviceDetails, so an operation added to the game's
    /// use needs an override here too.
    /// </summary>
    public sealed class MyTelephonyDetails() : TelephonyDetails(1, false)
    {
        public override string carrier() => "";
        public override string countryCode() => "";
        public override string mcc() => "";
        public override string mnc() => "";
        public override string operatorCode() => "";
    }

    public sealed class OrvuData
    {
        /// <summary>
        /// The record posted to the log collector. SendOrvuLog sets only body; the rest keeps these
        /// values.
        /// </summary>
        public string projectName = "HVQZ-Client-dev", projectVersion = "1.0.0", body = "", host = "127.0.0.1";
        public string logSource = "http", logType = "orvu2-log";
    }

    private readonly MyDeviceDetails _deviceDetails = new();
    private readonly MyTelephonyDetails _telephonyDetails = new();
    private readonly DQuibBillingService _testBillingService = new();
    private bool _initialized;
    private OsprellLanguage _lang;
    /// <summary>
    /// The provider reported when the stored account has none and SignIn hasn't been called.
    /// </summary>
    private AuthProvider _authProvider = AuthProvider.AuthProviderGuest;
    private int _userState;

    public Subject<DQuibAuthManagerCredentialsChangedStream> CredentialsChangedSubject { get; } = new();
    public Subject<DQuibAuthResetGuestUserHandlerStream> ResetGuestUserSubject { get; } = new();
    public Subject<DQuibAuthUserDataMigrationHandlerStream> UserDataMigrationSubject { get; } = new();

    /// <summary>
    /// The same cached record for the whole run, so an account saved meanwhile doesn't change the
    /// answers below.
    /// </summary>
    private static DQuibUserInfo Stored => DQuibUserInfoUtil.UserInfo;

    /// <summary>
    /// Ignores the configuration and reports success.
    /// </summary>
    public Observable<DQuibInitializationResponse> Initialize(OsprellConfiguration config)
    {
        _initialized = true;
        return Observable.Return(new DQuibInitializationResponse(true, new NotificationPayload(), null));
    }

    /// <summary>
    /// The announcement is tied to subscribing: without a subscriber nothing is announced, and two
    /// subscriptions announce twice. The values are read at that moment, not when Refresh is
    /// called.
    /// </summary>
    public Observable<DQuibAuthManagerResponse> Refresh() => Observable.Return(new DQuibAuthManagerResponse(true, null))
        .Do(_ => CredentialsChangedSubject.OnNext(new()
        {
            isSignedIn = true,
            userKey = GetUserKey(),
            providerId = GetProviderId(),
            providerKey = GetProviderKey(),
            providerToken = "",
        }));

    public Observable<DQuibAuthManagerResponse> SignIn(AuthProvider provider)
    {
        // Set before Refresh, whose announcement reads it through GetProviderId. A provider in the
        // stored account still takes precedence over the one passed here.
        _authProvider = provider;
        return Refresh();
    }

    /// <summary>
    /// An empty stored key counts as none, and the device's UUID is used instead.
    /// </summary>
    public string GetUserKey() => Stored.userKey is { Length: > 0 } key ? key : GetUUID();
    public AuthProvider GetProviderId() => Stored.authProvider != AuthProvider.AuthProviderNone ? Stored.authProvider : _authProvider;
    /// <summary>
    /// Falls back to the "editorToken" setting when no token is stored.
    /// </summary>
    public string GetAccessToken() => Stored.userToken is { Length: > 0 } token ? token : BuildSettings.Get("editorToken");

    public bool SendOrvuLog(OrvuServiceLogType logType, string stabilityValue, string errorCode, string message, string location)
    {
        // A failure goes unreported, since its report would come here again.
        if (BuildSettings.Get("editorLogCollector") is { Length: > 0 } collector)
            DHTTPClient.PostJson(collector + "/_store", new() { ["Content-Type"] = "application/json" },
                new OrvuData { body = message + location }).Subscribe(_ => { }, _ => { });
        // True means only that the call was accepted: it is returned with no collector configured,
        // and before any post has finished.
        return true;
    }

    /// <summary>Does nothing: it holds no SDK objects.</summary>
    public void Dispose() { }

    // Agreed names that nothing uses at present.
    // There are no terms to show here, so both complete without a value.
    public Observable<DQuibResponse> ShowKoreanTerms(string webCookie) => Observable.Empty<DQuibResponse>();

    public Observable<DQuibResponse> SetupKoreanTerms(string webCookie) => Observable.Empty<DQuibResponse>();
}
