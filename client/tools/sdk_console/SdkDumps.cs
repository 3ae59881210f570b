/*
 * Builds the texts that the console logs from the SDK's records; it keeps no changing state and
 * writes nothing itself. Two helpers carry most of the layout: Block ends each line with a
 * semicolon and closes with a separator, while Members indents its lines and joins them with
 * commas. Masked and ErrorLine accept null, but the methods for whole records read their argument
 * at once. Masking happens field by field, so a new field with a secret needs its own call to
 * Masked.
 */
using Vorna.Sdk;

namespace Vorna;

/// <summary>The SDK's records as the console prints them. Secrets appear only masked.</summary>
public static class SdkDumps
{
    /// <summary>
    /// Ends with a line break, so whatever follows starts on a new line.
    /// </summary>
    public static readonly string Separator = new string('-', 47) + "\n";

    /// <summary>
    /// Parts of header names, not whole names; HeaderValue finds them anywhere in a name and
    /// ignores case.
    /// </summary>
    private static readonly string[] SecretHeaders = ["authorization", "cookie", "token", "key", "secret"];

    /// <summary>Shows only whether there is one, and how long it is.</summary>
    public static string Masked(string? secret) => string.IsNullOrEmpty(secret) ? "" : $"****({secret.Length})";

    /// <summary>
    /// The name alone decides. "Set-Cookie" contains "cookie", so the value "abc=1" is shown as
    /// "****(5)", while the value of "Content-Type" is shown unchanged. Short words such as "key"
    /// also catch longer names that merely contain them.
    /// </summary>
    public static string HeaderValue(string name, string value) =>
        SecretHeaders.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase)) ? Masked(value) : value;

    /// <summary>
    /// A failure that comes without an error object still gives a readable line.
    /// </summary>
    public static string ErrorLine(Error? error) => error == null ? "Error: null" : $"Error[{error.getCode()}]: {error.getMessage()}";

    /// <summary>
    /// Reads everything back through the getters, so it shows what the configuration holds now and
    /// not what GameInfo proposed. The result resembles JSON, but its texts are not quoted, so it
    /// is for reading and not for parsing.
    /// </summary>
    public static string Configuration(OsprellConfiguration config)
    {
        var (network, orvu) = (config.getNetworkConfiguration(), config.getOrvuConfiguration());
        return "{\n"
            + $"\tappId: {config.getApplicationIdentifier()},\n"
            + $"\tphase: {config.getApplicationPhase()},\n"
            + $"\tofflineMode: {config.getOffLineMode()},\n"
            + $"\tlanguage: {config.getUILanguage()},\n"
            + $"\tdebugLevel: {config.getDebugLevel()},\n"
            + $"\tallowInternalStorage: {config.getAllowAndroidInternalStorage()},\n"
            + $"\tguestResetTimeLimit: {config.getGuestResetTimeLimit()},\n"
            + $"\tnoticeTimeout: {config.getVXNoticeTimeoutSeconds()},\n"
            + $"\tquibAdapterTimeout: {config.getQuibAdapterTimeoutSeconds()},\n"
            + "\tnetwork: {\n"
            + $"\t\ttimeout: {network.getTimeOut()},\n"
            + $"\t\tmaxOperation: {network.getMaximumOperationNumber()},\n"
            + $"\t\tmaxCacheSize: {network.getMaximumCacheSize()}\n"
            + "\t},\n\torvu: {\n"
            + $"\t\tprojectName: {orvu.getProjectName()},\n"
            + $"\t\tserverDomain: {orvu.getServerDomain()},\n"
            + $"\t\tserverPort: {orvu.getServerPort()},\n"
            + $"\t\tstabilityKey: {Masked(orvu.getStabilityKey())}\n"
            + "\t},\n}";
    }

    /// <summary>
    /// The credentials block is left out while there is no AuthManager. The cache sizes are shifted
    /// from bytes to KB (10 bits) and MB (20 bits) and so rounded down: 1,536,000 bytes in use show
    /// as 1500 KB, and a maximum of 1,048,575 bytes would show as 0 MB.
    /// </summary>
    public static string Info(OsprellSDK sdk) =>
        $"{Separator}   SDK Version: {OsprellSDK.SdkVersion}\n{Separator}"
        + Block(
            ("AppID:              ", sdk.getAppId()),
            ("Phase:              ", sdk.getPhase()),
            ("UUID:               ", sdk.getUUID()),
            ("OfflineMode:        ", sdk.isOfflineMode()),
            ("Language:           ", sdk.getUILanguage()))
        + (AuthManager.getInstance() is { } auth ? Credentials(auth) : "")
        + Block(
            ("Proxy Server:       ", sdk.getPreferedProxyServerHost()),
            ("Game  Server:       ", sdk.getGameServerUrl()),
            ("Secure Game Server: ", sdk.getSecureGameServerUrl()),
            ("CDN   Server:       ", sdk.getCdnServerUrl()))
        + Block(("Network cache:      ", $"{sdk.getCurrentNetworkCacheSize() >> 10} KB / {sdk.getMaxNetworkCacheSize() >> 20} MB"));

    /// <summary>
    /// The first separator opens the text, and each Block closes itself with another, so the groups
    /// need none between them. A value that is null leaves its label standing alone.
    /// </summary>
    public static string Device(DeviceDetails device) =>
        Separator
        + Block(
            ("Platform          : ", device.getPlatform()),
            ("Platform Version  : ", device.getPlatformVersion()),
            ("Manufacturer      : ", device.getManufacturer()),
            ("Model             : ", device.getModel()),
            ("Model Version     : ", device.getModelVersion()),
            ("Device Identifier : ", device.getDeviceIdentifier()))
        + Block(
            ("CountryCode       : ", device.getCountryCode()),
            ("Locale            : ", device.getLocale()),
            ("Locale Language   : ", device.getLocaleLanguage()),
            ("Locale CountryCode: ", device.getLocaleCountryCode()))
        + Block(
            ("Advertising Id enabled: ", device.getASIdentifierEnabled()),
            ("Advertising Id        : ", device.getASIdentifier()));

    /// <summary>
    /// Laid out like Device, with a single group.
    /// </summary>
    public static string Telephony(TelephonyDetails telephony) =>
        Separator
        + Block(
            ("Carrier     : ", telephony.carrier()),
            ("MCC         : ", telephony.mcc()),
            ("MNC         : ", telephony.mnc()),
            ("CountryCode : ", telephony.countryCode()),
            ("OperatorCode: ", telephony.operatorCode()));

    /// <summary>
    /// The line breaks here are "\r\n"; ShowLog removes the "\r" before it measures and draws the
    /// text.
    /// </summary>
    public static string Product(BillingProductInfo product) =>
        $"{{\r\nProductId: {product.getProductId()},\r\nCurrency: {product.getCurrency()},\r\nPrice: {product.getPrice()},\r\n"
        + $"DisplayPrice: {product.getDisplayPrice()},\r\nStoreLocation: {product.getStoreLocation()}\r\n}}";

    /// <summary>
    /// Select passes each banner's position to Banner, so numbering starts at 0. An empty list
    /// gives "Fetched Banners[0]: [" and the closing bracket on the next line.
    /// </summary>
    public static string Banners(NotificationBannerInfoList banners) =>
        $"Fetched Banners[{banners.Count}]: [\n" + string.Concat(banners.Select(Banner)) + "]";

    /// <summary>
    /// Each extra ends its own line, so the closing brace lands on a new line whether or not there
    /// are extras.
    /// </summary>
    public static string AppInfo(NotificationAppInfo app) =>
        $"{{\n\tversion: {app.getVersion()},\n\tmarketAppLink: {app.getMarketAppLink()},\n"
        + $"\tmarketBrowserLink: {app.getMarketBrowserLink()},\n\textras: {{\n{Extras(app.getExtras(), "\t\t")}\t}}\n}}";

    /// <summary>
    /// Numbers from 0 like Banners but prints no count; OnNotices puts that in front.
    /// </summary>
    public static string Notices(NotificationInfoList notices) => "[\n" + string.Concat(notices.Select(Notice)) + "]";

    /// <summary>
    /// Both tokens appear only as lengths. The provider goes through ProviderIdToString, because a
    /// plain ToString could print the name of an enumeration marker with the same value.
    /// </summary>
    private static string Credentials(AuthManager auth) => Block(
        ("Signed in:          ", auth.isAuthorized()),
        ("AccessToken:        ", Masked(auth.getAccessToken())),
        ("UserKey:            ", auth.getUserKey()),
        ("ProviderType:       ", OsprellSDKSample.ProviderIdToString(auth.getProviderId())),
        ("ProviderKey:        ", auth.getProviderKey()),
        ("ProviderToken:      ", Masked(auth.getProviderToken())),
        ("CreateTime:         ", auth.getAccessTokenCreatedTime()),
        ("ExpireTime:         ", auth.getAccessTokenExpireTime()));

    /// <summary>
    /// Members puts neither a comma nor a line break after its last entry, so both are added here
    /// before the closing brace.
    /// </summary>
    private static string Banner(NotificationBannerInfo banner, int number) => $"\t[{number}] {{" + Members(
        ("viewId:               ", banner.getViewId()),
        ("backgroundColor:      ", banner.getBackgroundColor().toJson()),
        ("titleText:            ", banner.getTitleText()),
        ("titleColor:           ", banner.getTitleColor().toJson()),
        ("descriptionText:      ", banner.getDescriptionText()),
        ("descriptionColor:     ", banner.getDescriptionColor().toJson()),
        ("bannerType:           ", banner.getBannerType()),
        ("contentUrl:           ", banner.getContentUrl()),
        ("buttonInfo1:          ", BannerButton(banner.getButtonInfo1())),
        ("buttonInfo2:          ", BannerButton(banner.getButtonInfo2()))) + ",\n\t},\n";

    /// <summary>
    /// Becomes the value of one entry in Banner, so its own lines are indented one tab deeper and
    /// its brace closes at the level of the entries.
    /// </summary>
    private static string BannerButton(NotificationBannerButtonInfo button) =>
        $"{{\t\t\t buttonText:       {button.getButtonText()},\n\t\t\t buttonUrl:        {button.getButtonUrl()}\n"
        + $"\t\t\t buttonTextColor:  {button.getButtonTextColor().toJson()}\n\t\t}}";

    /// <summary>
    /// The labels are padded to equal length so that the values line up; a longer label means
    /// padding all of them again.
    /// </summary>
    private static string Notice(NotificationInfo notice, int number) => $"\t[{number}]{{" + Members(
        ("noticeId:      ", notice.getNoticeId()),
        ("revision:      ", notice.getRevision()),
        ("status:        ", notice.getStatus()),
        ("type:          ", notice.getType()),
        ("title:         ", notice.getTitle()),
        ("content:       ", notice.getContent()),
        ("contentUrl:    ", notice.getContentUrl()),
        ("format:        ", notice.getFormat()),
        ("immediately:   ", notice.getImmediately()),
        ("startupOnly:   ", notice.getStartupOnly()),
        ("repeat:        ", notice.getRepeat()),
        ("interval:      ", notice.getInterval()),
        ("buttonType:    ", notice.getBtnType()),
        ("marketAppLink: ", notice.getMarketAppLink()),
        ("open:          ", notice.getOpen()),
        ("close:         ", notice.getClose()),
        ("link:          ", notice.getLink()),
        ("extras:        ", $"{{{Extras(notice.getExtras(), "\t\t\t")}\t\t }}")) + "\n\t},\n";

    /// <summary>
    /// Every entry brings its comma and line break, and an empty map gives "".
    /// </summary>
    private static string Extras(StringStringMap extras, string indent) =>
        string.Concat(extras.Select(extra => $"{indent}{extra.Key}: {extra.Value},\n"));

    /// <summary>
    /// The entries ("a: ", 1) and ("b: ", null) give the lines "a: 1," and "b: ", each after two
    /// tabs and a space. There is no line break before the first, so it continues the line that the
    /// caller has begun.
    /// </summary>
    private static string Members(params (string Label, object? Value)[] members) =>
        string.Join(",\n", members.Select(member => $"\t\t {member.Label}{member.Value}"));

    /// <summary>
    /// The entry ("A: ", 1) gives the line "A: 1;" and then the separator. Values are taken as
    /// objects, so numbers, flags and enumeration values can be mixed in one call, and null prints
    /// as nothing.
    /// </summary>
    private static string Block(params (string Label, object? Value)[] lines) =>
        string.Concat(lines.Select(line => $"{line.Label}{line.Value};\n")) + Separator;
}
