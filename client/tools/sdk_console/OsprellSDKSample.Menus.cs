/*
 * Draws the menu that menuId names, again on every draw. A row both shows its control and returns
 * the click or the edited value, so it has to be called each time, even if its result is ignored.
 * Edits go into the fields below or straight into the configuration, and buttons call the SDK with
 * what is there at that moment. Results arrive in the log or in callbacks, while notices, boards
 * and purchases first open a dialog by setting dialogWindowId.
 */
using System.Text;
using Vorna.Sdk;

namespace Vorna;

// The menus. One whose service is missing has no rows.
public sealed partial class OsprellSDKSample
{
    /// <summary>
    /// Shared by the field rows of one menu, so that they line up.
    /// </summary>
    private static readonly FieldPlace ConfigField = new(110, 190), SdkField = new(90, 210, height), NoticeField = new(80, 215);

    /// <summary>
    /// iso8601String and the timestamp below serve as input and as output: each conversion writes
    /// its result into the other's field.
    /// </summary>
    private string gameServerUrl = "", iso8601String = "", dateFormat = "%Y-%m-%dT%H:%M:%S.000%z";
    private long timestamp, noticeId;
    private bool includeTimeZone = true, isStreamResponse, isChunkedUpload;
    private string noticeLanguage = "en", bannerViewId = "lobby", validHostStr = "";
    private string productIds = "a_tc_buy_ruby_20", gameZoneId = "";
    private OrvuServiceLogType orvuLogType = OrvuServiceLogType.OrvuServiceLogDebug;
    private string orvuStability = DisplayName, orvuErrorCode = "-1000", orvuErrorMessage = "test error message";
    private string orvuLocation = DisplayName + " Orvu Menu";
    private string networkRequestUrl = "", networkRequestHeaders = "", networkRequestBody = "";
    private NetworkRequest.Method networkRequestMethod = NetworkRequest.Method.HEAD;
    private CacheLoadControl networkRequestCacheControl = CacheLoadControl.AlwaysNetwork;

    private void ShowMenu()
    {
        // The conditions fetch the service anew on each draw, so a menu fills up as soon as its
        // service becomes available. Configuration, network and help are drawn without that check.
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
        // Leaves out the entry with the lowest value. A new menu gets its button here by itself,
        // but opens empty until ShowMenu has a case for it.
        foreach (var menu in Enum.GetValues<MenuID>().Skip(1))
            if (ButtonRow(menu == MenuID.Config ? "Configuration" : menu.ToString())) menuId = menu;
    }

    /// <summary>
    /// There is no button to apply changes: each row reads a value from config, draws it and writes
    /// the result back in the same draw. Init in the SDK menu later passes this same object on.
    /// </summary>
    private void ShowConfig()
    {
        if (ButtonRow("Show Configuration")) LogDebug(SdkDumps.Configuration(config));
        config.setApplicationIdentifier(TextRow("AppId: ", config.getApplicationIdentifier(), ConfigField));
        config.setApplicationPhase(EnumRow("Phase: ", phaseComboBox, config.getApplicationPhase()));
        config.setDebugLevel(EnumRow("Debug Level: ", debugLevelComboBox, config.getDebugLevel()));
        // LanguageRow gives null while nothing new is chosen, so the setter runs only on a change.
        if (LanguageRow("UI Language: ", config.getUILanguage(), subHeight) is { } language) config.setUILanguage(language);
        config.setOffLineMode(ToggleRow("Offline Mode: ", config.getOffLineMode()));
        // The only number row here that passes a fallback: text that is no number becomes 0
        // instead of leaving the limit as it was.
        int hours = NumberRow<int>("GUEST Reset Limit(hour): ", config.getGuestResetTimeLimit(), ConfigField, otherwise: 0);
        config.setGuestResetTimeLimit(hours);
        config.setVXNoticeTimeoutSeconds(NumberRow("VXNotice Timeout(sec): ", config.getVXNoticeTimeoutSeconds(), ConfigField));
        config.setQuibAdapterTimeoutSeconds(NumberRow("QuibAdapter Timeout(sec): ", config.getQuibAdapterTimeoutSeconds(), ConfigField));
        config.setAllowAndroidInternalStorage(ToggleRow("Allow Internal Storage", config.getAllowAndroidInternalStorage()));

        // Each host is followed by a semicolon, so hosts a and b show as "a;b;". A further host
        // can then be typed straight after the last one. Blank entries are left out.
        string shown = string.Concat(config.getValidHostsForOzu().Where(host => host.Trim() != "").Select(host => host + ";"));
        string edited = TextRow("Ozu Valid Host(seperator(;)): ", shown, ConfigField);
        // The list object is built only when the text has changed, not on every draw.
        if (edited != shown)
        {
            // Disposed at the end of this block, so it must not be kept for later use.
            using var hosts = Hosts(edited.Split(';'));
            config.setValidHostsForOzu(hosts);
        }

        // The rows below change the object that config hands out; it isn't passed back. The
        // network settings work the same way.
        var orvu = config.orvuConfiguration();
        orvu.setProjectName(TextRow("Orvu Project Name: ", orvu.getProjectName(), ConfigField));
        orvu.setServerDomain(TextRow("Orvu Server Domain: ", orvu.getServerDomain(), ConfigField));
        orvu.setServerPort(NumberRow("Orvu Server Port: ", orvu.getServerPort(), ConfigField));
        orvu.setStabilityKey(TextRow("Orvu Stability Key: ", orvu.getStabilityKey(), ConfigField, isMasked: true));

        var network = config.networkConfiguration();
        network.setTimeout(NumberRow("Connection Timeout(sec): ", network.getTimeOut(), ConfigField));
        network.setMaximumOperationNumber(NumberRow("Max Operations: ", network.getMaximumOperationNumber(), ConfigField));
        // A shift by 20 converts bytes to megabytes: 52,428,800 shows as 50. Any part of a
        // megabyte is dropped, and since the result is written back at once, 1,572,864 bytes
        // become 1,048,576 just by drawing this menu.
        long megabytes = NumberRow("Max Cache Size(MB): ", (int)(network.getMaximumCacheSize() >> 20), ConfigField);
        // The count is held as a long because 2048 megabytes shifted back no longer fit an int.
        network.setMaximumCacheSize(megabytes << 20);
    }

    /// <returns>The newly chosen language, or null if it is unchanged.</returns>
    private OsprellLanguage? LanguageRow(string label, OsprellLanguage current, int rowHeight)
    {
        // Two menus share this drop-down, each for its own setting, so it is first set to the
        // current language of whichever is drawn. That language must be in LanguageValues: an
        // index of -1 can't be selected.
        languageComboBox.Select(Array.IndexOf(LanguageValues, current));
        int chosen = ComboRow(label, languageComboBox, rowHeight);
        // LanguageValues and LanguageNames are read with the same index and must keep the same
        // order.
        if (LanguageValues[chosen] == current) return null;
        LogDebug($"Set Language: {LanguageNames[chosen]}");
        return LanguageValues[chosen];
    }

    /// <summary>
    /// Until the SDK reports itself initialized, Init is the only row.
    /// </summary>
    private void ShowSdk(OsprellSDK sdk)
    {
        // Uses the settings as they stand in the configuration menu; the result comes to
        // OnInitialized through the main thread's dispatcher.
        if (ButtonRow("Init")) sdk.initialize(config, OnInitialized, MainThreadDispatcher.Dispatcher);
        if (!osprellInitialized) return;
        // When already online, an empty row takes the button's place, so the rows below don't jump
        // as the mode changes.
        if (!osprellOfflineMode) NextRow(height);
        else if (ButtonRow("Set Online Mode")) sdk.setOnlineMode(OnOnline, MainThreadDispatcher.Dispatcher);
        if (ButtonRow("Show SDK Info")) LogDebug(getOsprellInfo());
        if (LanguageRow("Set Language: ", sdk.getUILanguage(), height) is { } language) sdk.setUILanguage(language);
        if (ButtonRow("Get UI Language")) LogDebug($"Get UI Language: {sdk.getUILanguage()}");
        if (ButtonRow("Clear Network Cache"))
        {
            LogDebug("Clear Network Cache");
            sdk.clearNetworkCache();
        }
        gameServerUrl = TextRow("Game Server URL: ", gameServerUrl, SdkField);
        // Only logs the converted address; the field keeps what was typed.
        if (ButtonRow("Convert")) LogDebug($"Converted '{gameServerUrl}' to '{sdk.addRegionCodeToUrl(gameServerUrl)}'");
        ShowTime(sdk);
    }

    /// <summary>
    /// The steps can be chained: fetch the time, turn it into text, edit that and parse it back.
    /// </summary>
    private void ShowTime(OsprellSDK sdk)
    {
        if (ButtonRow("Get UTC Timestamp"))
        {
            // Set before the timestamp's own row is drawn, so the new value appears there in the
            // same draw.
            timestamp = sdk.getUtcTime();
            LogDebug($"Get current UTC Timestamp: '{timestamp}'");
        }
        timestamp = NumberRow("Timestamp: ", timestamp, SdkField);
        includeTimeZone = ToggleRow("Include Timezone", includeTimeZone);
        if (ButtonRow("Get ISO-8601"))
        {
            // A null result empties the field, because the text row below edits this string.
            iso8601String = sdk.toISO8601(timestamp, includeTimeZone) ?? "";
            LogDebug($"Get ISO-8601: '{iso8601String}' from '{timestamp}'");
        }
        iso8601String = TextRow("ISO-8601: ", iso8601String, SdkField);
        if (ButtonRow("Parse ISO-8601"))
        {
            timestamp = sdk.fromISO8601(iso8601String);
            LogDebug($"Parse ISO-8601: '{iso8601String}' to '{timestamp}'");
        }
        if (ButtonRow("Get Timezone Name")) LogDebug($"Get Timezone Name: '{sdk.getTimeZoneName()}'");
        if (ButtonRow("Get Timezone Offset")) LogDebug($"Get Timezone Offset: '{sdk.getTimeZoneOffset()}'");
        dateFormat = TextRow("Date Format: ", dateFormat, SdkField);
        // Only the format is passed, so the timestamp above has no influence on this result.
        if (ButtonRow("Get DateTime String"))
            LogDebug($"Get DateTime String with '{dateFormat}', result: '{sdk.getFormatString(dateFormat)}'");
    }

    private void ShowAuth(AuthManager auth)
    {
        // Changes of credentials are reported only after this has been pressed.
        if (ButtonRow("Add CredentialsChangedCallback")) auth.setCredentialsChangedCallback(OnCredentialsChanged);
        // AuthResult makes a callback that carries the name of the action, so that the log shows
        // which request was answered.
        if (ButtonRow("Refresh")) auth.refresh(AuthResult("Refresh"), true);
        if (ButtonRow("Guest Login")) auth.signIn(AuthProvider.AuthProviderGuest, AuthResult("Guest Login"), true);
        if (ButtonRow("QUIB Login")) auth.signIn(AuthProvider.AuthProviderQUIB, AuthResult("QUIB Login"), true);
        if (ButtonRow("Signout"))
        {
            auth.signOut();
            LogDebug("AuthManager Signout completed.");
        }
        if (ButtonRow("Get Web Cookie")) auth.getCookieStringForWeb(OnCookie, true);

        // This game is built without the Korean terms, so these do nothing.
        ButtonRow("Show Korean Terms");
        ButtonRow("Setup Korean Terms");
    }

    private void ShowNotice(VXNoticeService notices)
    {
        if (ButtonRow("Notice Version")) LogDebug($"Notice Version: {notices.moduleVersion()}");
        // The typed text is kept on every draw, but reaches the service only when the button is
        // pressed.
        if (FieldAndButtonRow("Notice Language", ref noticeLanguage, "Set Notice Language")) notices.setNoticeLanguage(noticeLanguage);
        if (ButtonRow("Check Whitelist User")) LogDebug($"Is Ozu Whitelist User: {notices.isWhiteListUser()}");
        // Only opens the dialog; the request is made by its OK button.
        if (ButtonRow("Get Notice")) dialogWindowId = DialogWindowId.GetNoticeWindowId;
        bannerViewId = TextRow("ViewId(Position): ", bannerViewId, NoticeField);
        if (ButtonRow("Get Banner")) notices.getBanners(bannerViewId, OnBanners, true);
        if (ButtonRow("Show Board")) dialogWindowId = DialogWindowId.ShowBoardWindowId;
        noticeId = NumberRow("Notice ID: ", noticeId, NoticeField);
        if (IndentedButtonRow("Mark Notification Read"))
        {
            LogDebug($"VXNoticeService - markNotificationRead: {noticeId}");
            notices.markNotificationRead(noticeId);
        }
        // Everything after this runs only on a press, so a new row must go above it to be drawn
        // each time.
        if (!FieldAndButtonRow("Hosts", ref validHostStr, "Set Valid User Hosts(seperator:';')"))
            return;
        LogDebug($"VXNoticeService - addValidUserHosts: {validHostStr}");
        using var hosts = Hosts(validHostStr.Split(';'));
        // An empty field is logged but not sent, since splitting it would still give one blank
        // host.
        if (validHostStr != "") notices.addValidUserHosts(hosts);
    }

    private void ShowBilling(BillingService billing)
    {
        if (ButtonRow("Initialize"))
        {
            LogDebug("BillingService - Initialize");
            // Purchases still pending are delivered to OnPendingTransactions.
            billing.initialize(OnPendingTransactions, true);
        }
        if (ButtonRow("Get Game Zone ID"))
        {
            // Overwrites whatever was typed in the field below; a missing ID leaves it empty.
            gameZoneId = billing.getGameZoneId() ?? "";
            LogDebug($"BillingService - getGameZoneId: {gameZoneId}");
        }
        if (FieldAndButtonRow("Game Zone ID", ref gameZoneId, "Set Game Zone ID"))
        {
            LogDebug($"BillingService - setGameZoneId: {gameZoneId}");
            // False means that the service has refused the ID; the field keeps it for correction.
            if (!billing.setGameZoneId(gameZoneId)) LogDebug($"BillingService - failed to setGameZoneId: invalid zone ID: {gameZoneId}");
        }
        productIds = AreaRow("Product Identifiers:", productIds, Indent, width);
        if (ButtonRow("Get Product Info"))
        {
            // Spaces around the commas are trimmed, so "a, b" gives a and b. Empty parts are kept:
            // "a," gives a and a blank one. The list is disposed once the request has been handed
            // over.
            using var ids = new StringList(productIds.Split(',', StringSplitOptions.TrimEntries));
            billing.getProductInfo(ids, OnProducts, true);
        }
        if (ButtonRow("InApp Purchase")) dialogWindowId = DialogWindowId.DoPurchaseWindowId;
    }

    /// <summary>
    /// The fields are sent together, and only on a press. The error code is text, so it isn't
    /// limited to numbers.
    /// </summary>
    private void ShowOrvu(OrvuService orvu)
    {
        orvuLogType = EnumRow("Log Type: ", orvuLogTypeComboBox, orvuLogType);
        orvuStability = TextRow("Stability: ", orvuStability, new(85, 150));
        orvuErrorCode = TextRow("Error Code: ", orvuErrorCode, new(85, 100));
        orvuErrorMessage = TextRow("Error Message: ", orvuErrorMessage, new(85, 150));
        orvuLocation = TextRow("Location: ", orvuLocation, new(85, 100));
        if (!ButtonRow("Send Log Message")) return;
        LogDebug($"OrvuService - SendLogMessage: {{\n\tlogType:      {orvuLogType},\n\tstability:    {orvuStability},\n"
            + $"\terrorCode:    {orvuErrorCode},\n\terrorMessage: {orvuErrorMessage},\n\tlocation:     {orvuLocation}\n}}");
        orvu.sendOrvuLog(orvuLogType, orvuStability, orvuErrorCode, orvuErrorMessage, orvuLocation);
    }

    /// <summary>
    /// Collects the request in fields; nothing is built until Send is pressed.
    /// </summary>
    private void ShowNetwork()
    {
        y = MenuTop - padding;
        networkRequestMethod = EnumRow("Method: ", networkRequestMethodComboBox, networkRequestMethod);
        networkRequestCacheControl = EnumRow("Cache Policy: ", networkRequestCacheControlComboBox, networkRequestCacheControl);
        isStreamResponse = ToggleRow("Stream Response: ", isStreamResponse);
        isChunkedUpload = ToggleRow("Chunked Upload: ", isChunkedUpload);
        networkRequestUrl = TextRow("URL: ", networkRequestUrl, new(80, 220));
        networkRequestHeaders = AreaRow("Headers(split with ';'): ", networkRequestHeaders, 80, 220);
        networkRequestBody = AreaRow("Body: ", networkRequestBody, 80, 220);
        if (IndentedButtonRow("Send")) Send();
    }

    /// <summary>
    /// Builds a request from the fields of the network menu, logging each part before it goes out.
    /// The answer comes later, to OnResponse.
    /// </summary>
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
        // An empty field means that no body is set at all, rather than one of zero length.
        if (networkRequestBody != "")
        {
            LogDebug($"body: '{networkRequestBody}'");
            request.setBody(Encoding.UTF8.GetBytes(networkRequestBody));
        }
        foreach (string header in networkRequestHeaders.Split(';'))
        {
            // Needs a name and a value, both non-empty after trimming. "Accept: text/plain;
            // X-Test:1;" gives two headers, and the blank piece after the last semicolon is passed
            // over, as is a piece without a colon.
            if (header.Split(':', StringSplitOptions.TrimEntries) is not [{ Length: > 0 } name, { Length: > 0 } value, ..])
                continue;
            // The log shows what HeaderValue makes of the value, while the request gets the value
            // as typed. Keep the two apart when changing either line.
            LogDebug($"add header - '{name}':'{SdkDumps.HeaderValue(name, value)}'");
            request.appendHeader(name, value);
        }
        // Without a shared manager nothing is sent, though the lines above have already been
        // logged.
        NetworkManager.getSharedNetworkManager()?.send(request, OnResponse, true);
    }

    /// <summary>
    /// These buttons only write to the log and need no initialized SDK to be shown.
    /// </summary>
    private void ShowHelp()
    {
        if (ButtonRow("Sample Version")) LogDebug($"{SdkDumps.Separator}{DisplayName} v{VERSION}\n{SdkDumps.Separator}");
        if (ButtonRow("Device Details")) LogDebug(getDeviceDetails());
        if (ButtonRow("Telephony Details")) LogDebug(getTelephonyDetails());
    }
}
