using System.Text;
using Vorna.Sdk;

namespace Vorna;

// The menus. One whose service is missing has no rows.
public sealed partial class OsprellSDKSample
{
    private string gameServerUrl = "", iso8601String = "", dateFormat = "%Y-%m-%dT%H:%M:%S.000%z";
    private long timestamp, noticeId;
    private bool includeTimeZone = true, isStreamResponse, isChunkedUpload;
    private string noticeLanguage = "en", bannerViewId = "lobby", validHostStr = "";
    private string productIds = "a_tc_buy_ruby_20", gameZoneId = "";
    private OrvuServiceLogType orvuLogType = OrvuServiceLogType.OrvuServiceLogDebug;
    private string orvuStability = DisplayName, orvuErrorCode = "-1000", orvuErrorMessage = "test error message";
    private string orvuLocation = DisplayName + " Orvu Menu";
    private string networkRequestUrl = "http://localhost/", networkRequestHeaders = "", networkRequestBody = "";
    private NetworkRequest.Method networkRequestMethod = NetworkRequest.Method.HEAD;
    private CacheLoadControl networkRequestCacheControl = CacheLoadControl.AlwaysNetwork;

    private void ShowMenu()
    {
        switch (menuId)
        {
            case MenuID.Main: ShowMain(); break;
            case MenuID.Config: ShowConfig(); break;
            case MenuID.SDK when OsprellSDK.getInstance() is { } sdk: ShowSdk(sdk); break;
            case MenuID.Auth when AuthManager.getInstance() is { } auth: ShowAuth(auth); break;
            case MenuID.Notice when Service<VXNoticeService>() is { } notices: ShowNotice(notices); break;
            case MenuID.Billing when Service<BillingService>() is { } billing: ShowBilling(billing); break;
            case MenuID.Orvu when Service<OrvuService>() is { } orvu: ShowOrvu(orvu); break;
            case MenuID.Network: ShowNetwork(); break;
            case MenuID.Help: ShowHelp(); break;
        }
    }

    private void ShowMain()
    {
        foreach (var menu in Enum.GetValues<MenuID>().Skip(1))
            if (_rows.Button(menu == MenuID.Config ? "Configuration" : menu.ToString())) menuId = menu;
    }

    private void ShowConfig()
    {
        if (_rows.Button("Show Configuration")) LogDebug(SdkDumps.Configuration(config));
        config.setApplicationIdentifier(_rows.Text("AppId: ", config.getApplicationIdentifier()));
        config.setApplicationPhase(_rows.Choice("Phase: ", config.getApplicationPhase()));
        config.setDebugLevel(_rows.Choice("Debug Level: ", config.getDebugLevel()));
        if (ChooseLanguage("UI Language: ", config.getUILanguage()) is { } language) config.setUILanguage(language);
        config.setOffLineMode(_rows.Toggle("Offline Mode: ", config.getOffLineMode()));
        config.setGuestResetTimeLimit(_rows.Number<int>("GUEST Reset Limit(hour): ", config.getGuestResetTimeLimit(), otherwise: 0));
        config.setVXNoticeTimeoutSeconds(_rows.Number("VXNotice Timeout(sec): ", config.getVXNoticeTimeoutSeconds()));
        config.setQuibAdapterTimeoutSeconds(_rows.Number("QuibAdapter Timeout(sec): ", config.getQuibAdapterTimeoutSeconds()));
        config.setAllowAndroidInternalStorage(_rows.Toggle("Allow Internal Storage", config.getAllowAndroidInternalStorage()));

        string shown = string.Concat(config.getValidHostsForOzu().Select(host => host + ";"));
        string edited = _rows.Text("Ozu Valid Host(seperator(;)): ", shown);
        if (edited != shown)
        {
            using var hosts = Hosts(edited.Split(';'));
            config.setValidHostsForOzu(hosts);
        }

        var orvu = config.orvuConfiguration();
        orvu.setProjectName(_rows.Text("Orvu Project Name: ", orvu.getProjectName()));
        orvu.setServerDomain(_rows.Text("Orvu Server Domain: ", orvu.getServerDomain()));
        orvu.setServerPort(_rows.Number("Orvu Server Port: ", orvu.getServerPort()));
        orvu.setStabilityKey(_rows.Text("Orvu Stability Key: ", orvu.getStabilityKey(), isMasked: true));

        var network = config.networkConfiguration();
        network.setTimeout(_rows.Number("Connection Timeout(sec): ", network.getTimeOut()));
        network.setMaximumOperationNumber(_rows.Number("Max Operations: ", network.getMaximumOperationNumber()));
        network.setMaximumCacheSize((long)_rows.Number("Max Cache Size(MB): ", (int)(network.getMaximumCacheSize() >> 20)) << 20);
    }

    /// <returns>Null unless another one was chosen.</returns>
    private OsprellLanguage? ChooseLanguage(string label, OsprellLanguage current)
    {
        var chosen = _rows.Choice(label, current);
        if (chosen == current) return null;
        LogDebug($"Set Language: {chosen}");
        return chosen;
    }

    private void ShowSdk(OsprellSDK sdk)
    {
        if (_rows.Button("Init")) sdk.initialize(config, OnInitialized, MainThreadDispatcher.Dispatcher);
        if (!osprellInitialized) return;
        if (!osprellOfflineMode) _rows.Next();
        else if (_rows.Button("Set Online Mode")) sdk.setOnlineMode(OnOnline, MainThreadDispatcher.Dispatcher);
        if (_rows.Button("Show SDK Info")) LogDebug(getOsprellInfo());
        if (ChooseLanguage("Set Language: ", sdk.getUILanguage()) is { } language) sdk.setUILanguage(language);
        if (_rows.Button("Get UI Language")) LogDebug($"Get UI Language: {sdk.getUILanguage()}");
        if (_rows.Button("Clear Network Cache"))
        {
            LogDebug("Clear Network Cache");
            sdk.clearNetworkCache();
        }
        gameServerUrl = _rows.Text("Game Server URL: ", gameServerUrl);
        if (_rows.Button("Convert")) LogDebug($"Converted '{gameServerUrl}' to '{sdk.addRegionCodeToUrl(gameServerUrl)}'");
        ShowTime(sdk);
    }

    private void ShowTime(OsprellSDK sdk)
    {
        if (_rows.Button("Get UTC Timestamp"))
        {
            timestamp = sdk.getUtcTime();
            LogDebug($"Get current UTC Timestamp: '{timestamp}'");
        }
        timestamp = _rows.Number("Timestamp: ", timestamp);
        includeTimeZone = _rows.Toggle("Include Timezone", includeTimeZone);
        if (_rows.Button("Get ISO-8601"))
        {
            iso8601String = sdk.toISO8601(timestamp, includeTimeZone) ?? "";
            LogDebug($"Get ISO-8601: '{iso8601String}' from '{timestamp}'");
        }
        iso8601String = _rows.Text("ISO-8601: ", iso8601String);
        if (_rows.Button("Parse ISO-8601"))
        {
            timestamp = sdk.fromISO8601(iso8601String);
            LogDebug($"Parse ISO-8601: '{iso8601String}' to '{timestamp}'");
        }
        if (_rows.Button("Get Timezone Name")) LogDebug($"Get Timezone Name: '{sdk.getTimeZoneName()}'");
        if (_rows.Button("Get Timezone Offset")) LogDebug($"Get Timezone Offset: '{sdk.getTimeZoneOffset()}'");
        dateFormat = _rows.Text("Date Format: ", dateFormat);
        if (_rows.Button("Get DateTime String"))
            LogDebug($"Get DateTime String with '{dateFormat}', result: '{sdk.getFormatString(dateFormat)}'");
    }

    private void ShowAuth(AuthManager auth)
    {
        if (_rows.Button("Add CredentialsChangedCallback")) auth.setCredentialsChangedCallback(OnCredentialsChanged);
        if (_rows.Button("Refresh")) auth.refresh(AuthResult("Refresh"), true);
        if (_rows.Button("Guest Login")) auth.signIn(AuthProvider.AuthProviderGuest, AuthResult("Guest Login"), true);
        if (_rows.Button("QUIB Login")) auth.signIn(AuthProvider.AuthProviderQUIB, AuthResult("QUIB Login"), true);
        if (_rows.Button("Signout"))
        {
            auth.signOut();
            LogDebug("AuthManager Signout completed.");
        }
        if (_rows.Button("Get Web Cookie")) auth.getCookieStringForWeb(OnCookie, true);

        // This game is built without the Korean terms, so these do nothing.
        _rows.Button("Show Korean Terms");
        _rows.Button("Setup Korean Terms");
    }

    private void ShowNotice(VXNoticeService notices)
    {
        if (_rows.Button("Notice Version")) LogDebug($"Notice Version: {notices.moduleVersion()}");
        noticeLanguage = _rows.Text("Language: ", noticeLanguage);
        if (_rows.Button("Set Notice Language")) notices.setNoticeLanguage(noticeLanguage);
        if (_rows.Button("Check Whitelist User")) LogDebug($"Is Ozu Whitelist User: {notices.isWhiteListUser()}");
        if (_rows.Button("Get Notice")) dialogWindowId = DialogWindowId.GetNoticeWindowId;
        bannerViewId = _rows.Text("ViewId(Position): ", bannerViewId);
        if (_rows.Button("Get Banner")) notices.getBanners(bannerViewId, OnBanners, true);
        if (_rows.Button("Show Board")) dialogWindowId = DialogWindowId.ShowBoardWindowId;
        noticeId = _rows.Number("Notice ID: ", noticeId);
        if (_rows.Button("Mark Notification Read"))
        {
            LogDebug($"VXNoticeService - markNotificationRead: {noticeId}");
            notices.markNotificationRead(noticeId);
        }
        validHostStr = _rows.Text("Hosts: ", validHostStr);
        if (!_rows.Button("Set Valid User Hosts(seperator:';')")) return;
        LogDebug($"VXNoticeService - addValidUserHosts: {validHostStr}");
        using var hosts = Hosts(validHostStr.Split(';'));
        if (validHostStr != "") notices.addValidUserHosts(hosts);
    }

    private void ShowBilling(BillingService billing)
    {
        if (_rows.Button("Initialize"))
        {
            LogDebug("BillingService - Initialize");
            billing.initialize(PurchaseResult("Pened Transactions"), true);
        }
        if (_rows.Button("Get Game Zone ID"))
        {
            gameZoneId = billing.getGameZoneId() ?? "";
            LogDebug($"BillingService - getGameZoneId: {gameZoneId}");
        }
        gameZoneId = _rows.Text("Game Zone ID: ", gameZoneId);
        if (_rows.Button("Set Game Zone ID"))
        {
            LogDebug($"BillingService - setGameZoneId: {gameZoneId}");
            if (!billing.setGameZoneId(gameZoneId)) LogDebug($"BillingService - failed to setGameZoneId: invalid zone ID: {gameZoneId}");
        }
        productIds = _rows.Area("Product Identifiers:", productIds);
        if (_rows.Button("Get Product Info"))
        {
            using var ids = new StringList(productIds.Split(',', StringSplitOptions.TrimEntries));
            billing.getProductInfo(ids, OnProducts, true);
        }
        if (_rows.Button("InApp Purchase")) dialogWindowId = DialogWindowId.DoPurchaseWindowId;
    }

    private void ShowOrvu(OrvuService orvu)
    {
        orvuLogType = _rows.Choice("Log Type: ", orvuLogType);
        orvuStability = _rows.Text("Stability: ", orvuStability);
        orvuErrorCode = _rows.Text("Error Code: ", orvuErrorCode);
        orvuErrorMessage = _rows.Text("Error Message: ", orvuErrorMessage);
        orvuLocation = _rows.Text("Location: ", orvuLocation);
        if (!_rows.Button("Send Log Message")) return;
        LogDebug($"OrvuService - SendLogMessage: {{\n\tlogType:      {orvuLogType},\n\tstability:    {orvuStability},\n"
            + $"\terrorCode:    {orvuErrorCode},\n\terrorMessage: {orvuErrorMessage},\n\tlocation:     {orvuLocation}\n}}");
        orvu.sendOrvuLog(orvuLogType, orvuStability, orvuErrorCode, orvuErrorMessage, orvuLocation);
    }

    private void ShowNetwork()
    {
        networkRequestMethod = _rows.Choice("Method: ", networkRequestMethod);
        networkRequestCacheControl = _rows.Choice("Cache Policy: ", networkRequestCacheControl);
        isStreamResponse = _rows.Toggle("Stream Response: ", isStreamResponse);
        isChunkedUpload = _rows.Toggle("Chunked Upload: ", isChunkedUpload);
        networkRequestUrl = _rows.Text("URL: ", networkRequestUrl);
        networkRequestHeaders = _rows.Area("Headers(split with ';'): ", networkRequestHeaders);
        networkRequestBody = _rows.Area("Body: ", networkRequestBody);
        if (_rows.Button("Send")) Send();
    }

    private void Send()
    {
        LogDebug($"NetworkManager start to send request to {networkRequestUrl}");
        using var request = new NetworkRequest(networkRequestUrl);
        LogDebug($"method: {networkRequestMethod}");
        LogDebug($"cache control: {networkRequestCacheControl}");
        LogDebug($"isStreamResponse: {isStreamResponse}");
        LogDebug($"isChunkedUpload: {isChunkedUpload}");
        request.setMethod(networkRequestMethod)
            .setCacheLoadControl(networkRequestCacheControl)
            .setStreamResponse(isStreamResponse)
            .setChunkedUpload(isChunkedUpload);
        if (networkRequestBody != "")
        {
            LogDebug($"body: '{networkRequestBody}'");
            request.setBody(Encoding.UTF8.GetBytes(networkRequestBody));
        }
        foreach (string header in networkRequestHeaders.Split(';'))
        {
            if (header.Split(':', StringSplitOptions.TrimEntries) is not [{ Length: > 0 } name, { Length: > 0 } value, ..]) continue;
            LogDebug($"add header - '{name}':'{SdkDumps.HeaderValue(name, value)}'");
            request.appendHeader(name, value);
        }
        NetworkManager.getSharedNetworkManager()?.send(request, OnResponse, true);
    }

    private void ShowHelp()
    {
        if (_rows.Button("Sample Version")) LogDebug($"{SdkDumps.Separator}{DisplayName} v{VERSION}\n{SdkDumps.Separator}");
        if (_rows.Button("Device Details")) LogDebug(getDeviceDetails());
        if (_rows.Button("Telephony Details")) LogDebug(getTelephonyDetails());
    }
}
