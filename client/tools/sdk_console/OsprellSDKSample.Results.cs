/*
 * These callbacks turn the SDK's answers into lines of the console's log. Most of them start with
 * Succeeded, which prints a headline with the outcome, adds the error after a failure and tells
 * the caller whether to go on; purchases, credential changes and raw network responses have
 * formats of their own. SdkDumps does the formatting and LogDebug the writing. Two handlers also
 * leave something behind: OnInitialized registers a network delegate and OnCookie stores
 * webCookie.
 */
using System.Text;
using Vorna.Sdk;

namespace Vorna;

// Prints the SDK's answers. All of them arrive on the main thread.
public sealed partial class OsprellSDKSample
{
    /// <summary>Prints the headline, and after a failure its error.</summary>
    private bool Succeeded(string headline, bool isSuccess, Error? error)
    {
        // The outcome is appended directly as "True" or "False", so a headline has to bring its
        // own colon and space.
        LogDebug(headline + isSuccess);
        if (!isSuccess) LogDebug(SdkDumps.ErrorLine(error));
        return isSuccess;
    }

    private void OnInitialized(bool isSuccess, NotificationPayload? payload, Error? error)
    {
        if (!Succeeded("OsprellSDK initialize callback: ", isSuccess, error)) return;
        LogAvailability(payload);
        // Reached only after a successful initialization, and skipped when there is no network
        // manager.
        NetworkManager.getSharedNetworkManager()?.setDataDelegate(new SampleNetworkManagerDataDelegate());
    }

    private void OnOnline(bool isSuccess, NotificationPayload? payload, Error? error)
    {
        if (Succeeded("OsprellSDK setOnlineMode callback: ", isSuccess, error)) LogAvailability(payload);
    }

    /// <summary>
    /// A null payload still prints both labels, with nothing after them.
    /// </summary>
    private void LogAvailability(NotificationPayload? payload)
    {
        LogDebug($"IsMaintenance:     {payload?.getIsMaintenance()}");
        LogDebug($"IsForceUpdate:     {payload?.getIsForceUpdate()}");
    }

    /// <summary>
    /// The returned callback keeps the given text, so several calls can share this method:
    /// AuthResult("Login") prints "AuthManager Login callback: True".
    /// </summary>
    private AuthManager.AuthManagerCallbackDelegate AuthResult(string what) =>
        (isSuccess, error) => Succeeded($"AuthManager {what} callback: ", isSuccess, error);

    private void OnCookie(bool isSuccess, string? cookie, Error? error)
    {
        if (!Succeeded("AuthManager Get WebCookie callback: ", isSuccess, error)) return;
        // A successful answer without a cookie stores "", so webCookie is never null; a failed one
        // returns above and keeps the previous cookie.
        webCookie = cookie ?? "";
        LogDebug($"cookie: {SdkDumps.Masked(webCookie)}");
    }

    private void OnCredentialsChanged(bool isSignedIn, string? userKey, AuthProvider provider, string? providerKey, string? providerToken)
    {
        LogDebug($"onCredentialsChanged:\n----\n\tisSignedIn: {isSignedIn},\n\tuserKey: {userKey}\n"
            + $"\tproviderId: {ProviderIdToString(provider)}\n\tproviderKey: {providerKey}\n"
            + $"\tproviderToken: {SdkDumps.Masked(providerToken)}\n----");
        // This block is read from the SDK and not from the arguments. It is empty until OnFrame
        // has seen the SDK initialized.
        LogDebug(getOsprellInfo());
    }

    private void OnBanners(bool isSuccess, NotificationBannerInfoList? banners, Error? error)
    {
        if (Succeeded("VXNoticeService - GetBanners callback: ", isSuccess, error) && banners != null) LogDebug(SdkDumps.Banners(banners));
    }

    private void OnNotices(bool isSuccess, NotificationPayload? payload, Error? error)
    {
        // The second test covers a success that brings no payload: the headline is printed, then
        // nothing more.
        if (!Succeeded("VXNoticeService - GetNotice callback: isSuccess: ", isSuccess, error) || payload == null)
            return;
        var notices = payload.getNotificationInfoList();
        LogDebug($"new notices count: {payload.getAddedNoticesCount()}");
        LogDebug($"noticeAppInfo: {SdkDumps.AppInfo(payload.getAppInfo())}");
        LogDebug($"notifications[{notices.Count}]: {SdkDumps.Notices(notices)}");
    }

    private void OnPendingTransactions(bool isSuccess, string? result, string? returnParam, Error? error) =>
        LogPurchase("Pened Transactions", isSuccess, result, returnParam ?? "null", error);

    private void OnPurchase(bool isSuccess, string? result, string? returnParam, Error? error) =>
        LogPurchase("DoPurchase", isSuccess, result, returnParam, error);

    /// <summary>
    /// The result is printed after success and failure alike, if there is one; the last line is
    /// either returnParam or the error.
    /// </summary>
    private void LogPurchase(string call, bool isSuccess, string? result, string? returnParam, Error? error)
    {
        LogDebug($"BillingService - {call} callback: isSuccess: {isSuccess}");
        if (result != null) LogDebug($"\tresult: {result}");
        LogDebug(isSuccess ? $"\treturnParam: {returnParam}" : $"\t{SdkDumps.ErrorLine(error)}");
    }

    private void OnProducts(bool isSuccess, BillingProductInfoList? products, Error? error)
    {
        if (!Succeeded("BillingService getProductInfo callback: ", isSuccess, error) || products == null)
            return;
        foreach (var product in products.getProductList()) LogDebug(SdkDumps.Product(product));
    }

    private void OnResponse(NetworkResponse? response)
    {
        // A null response leaves no trace in the log.
        if (response == null) return;
        LogDebug($"NetworkManager send request callback\n\t isSuccess: {response.isSucceed()}; isCache: {response.isCached()}");
        LogDebug($"\t Connection type: {response.getConnectionType()}");
        if (!response.isSucceed())
        {
            LogDebug($"Error[{response.getStatus()}]: {response.getErrorMessage()}");
            return;
        }
        LogDebug("------ Response headers ---------");
        foreach (var (name, value) in response.getHeaders()) LogDebug($"{name}: {SdkDumps.HeaderValue(name, value)}");
        LogDebug("------ Response body ---------");
        // A null body and an empty one both end in "(null)". The length counts bytes, not
        // characters, and bytes that are not valid UTF-8 become replacement characters instead of
        // throwing.
        if (response.getBody() is { Length: > 0 } body)
        {
            LogDebug($"{body.Length}bytes");
            LogDebug(Encoding.UTF8.GetString(body));
        }
        else LogDebug("(null)");
    }
}
