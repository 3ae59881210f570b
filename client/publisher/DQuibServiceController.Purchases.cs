/*
 * Wraps the publisher's callback services for the shop: product prices, the payment itself, and
 * the check for notices that must come before it. Each call turns the raw answer into a response
 * object, whose HasError decides between the caller's callback and the error popup. Errors end in
 * CheckErrorResponse, which uses Fail from the class's other part. RubyPurchase runs the notice
 * check first and pays only after the game server has given it an order. Callbacks are requested
 * on the main thread, because they open popups.
 */
using Vorna.Sdk;
using static Vorna.DUIEventLockSystem;

namespace Vorna;

// The store, and what must be asked or shown around a purchase.
public sealed partial class DQuibServiceController
{
    private static BillingService Billing => ServiceManager.getInstance()!.getService<BillingService>()!;
    private static VXNoticeService Notices => ServiceManager.getInstance()!.getService<VXNoticeService>()!;

    /// <summary>A failure is told to the player, and not to the caller.</summary>
    public void CheckProductInfo(StringList productIds, Action<DQuibBillingProductInfoResponse> callback) =>
        Billing.getProductInfo(productIds, (isSuccess, result, error) =>
        {
            var response = new DQuibBillingProductInfoResponse(isSuccess, result, error);
            if (!CheckErrorResponse(response)) callback(response);
        }, dispatchCallbackOnMainThread: true);

    /// <param name="onError">Returns true when it has told the player itself.</param>
    public void DoPurchase(string productId, string cpId, string serviceUrl, string returnParam, string shopOrderId, string comment,
        Action<DQuibBillingPurchaseResponse> onPurchaseRes, Func<DQuibBillingPurchaseResponse, bool> onError)
    {
        var locks = DApplicationVorna.At<DUIEventLockSystem>();
        // Set before the store is asked and released as the first step of the answer, ahead of
        // both callbacks, so whatever they open doesn't meet this lock. Any new early exit in the
        // answer must come after the release, or the lock stays set.
        locks.SetLock(LOCK_TYPE.NETWORK_RESPONSE);
        Billing.doPurchase(productId, cpId, serviceUrl, (isSuccess, result, echoed, error) =>
        {
            locks.ReleaseLock(LOCK_TYPE.NETWORK_RESPONSE);
            var response = new DQuibBillingPurchaseResponse(isSuccess, result, echoed, error);
            // The caller's handler sees an error first. If it returns false, the common error
            // popup follows; RubyPurchase does so for a code that BillingError doesn't define.
            if (!response.HasError) onPurchaseRes(response);
            else if (!onError(response)) CheckErrorResponse(response);
        }, returnParam, shopOrderId, comment, dispatchCallbackOnMainThread: true);
    }

    /// <param name="onComplete">Is told true when a notice or an error has taken over.</param>
    public void CheckOsprellForceUpdateOrMaintenance(Action<bool> onComplete) =>
        Notices.getNotice(true, [VXNoticeServiceType.VXNoticeForceUpdate, VXNoticeServiceType.VXNoticeMaintenance],
            (isSuccess, payload, error) =>
            {
                // Without a payload nothing is held up here, and the error check below decides
                // alone.
                bool isHeldUp = payload != null && (payload.getIsForceUpdate() || payload.getIsMaintenance());
                if (isHeldUp && payload!.getNotificationInfoList().FirstOrDefault() is { } notice)
                    DPopupManager.Instance.OpenCommonTitlePopup(notice.getTitle() ?? "", notice.getContent() ?? "");
                // When a notice holds the player up, the || skips the error check, so no error
                // popup lands on top of the notice. True is passed on even if the notice list was
                // empty and nothing was shown.
                onComplete(isHeldUp || CheckErrorResponse(new DQuibResponse(isSuccess, error)));
            }, dispatchCallbackOnMainThread: true);

    /// <summary>
    /// A country code without a case of its own, such as "US", gets English.
    /// </summary>
    public OsprellLanguage GetOsprellLanguage() => DDataManager.Instance.OptionData.GetServiceCountryCode() switch
    {
        "JP" => OsprellLanguage.OsprellJapanese,
        "KR" => OsprellLanguage.OsprellKorean,
        "TH" => OsprellLanguage.OsprellThai,
        "TW" => OsprellLanguage.OsprellChineseSimplified,
        _ => OsprellLanguage.OsprellEnglish,
    };

    public void ShowNoticeBasedOnFundSettlementMethods() =>
        Notices.showBoard(VXNoticeServiceBoardCategory.VXNoticeBoardTerms, "HVQZ_sikin", "資金決済法に基づく表示");

    public void ShowNoticeIndicationOfSpecificRepaymentMethod() =>
        Notices.showBoard(VXNoticeServiceBoardCategory.VXNoticeBoardTerms, "TORVE_ebiz_rules", "特定商取引法の表示");

    public void TryMigration() { }

    /// <summary>
    /// The retry passed to Fail is empty, so the request isn't repeated from the popup. The result
    /// is true exactly when the player has been told.
    /// </summary>
    private static bool CheckErrorResponse(DQuibResponse response)
    {
        if (response.HasError) Fail(response.Error, () => { });
        return response.HasError;
    }
}

public class DQuibResponse(bool isSuccess, Error? error)
{
    public bool IsSuccess => isSuccess;
    public Error? Error => error;
    /// <summary>
    /// Needs both a failed call and an error object, so code that runs only after true may read
    /// Error without a null check, as OnStoreError does.
    /// </summary>
    public bool HasError => !isSuccess && error != null;
}

public sealed class DQuibBillingPurchaseResponse(bool isSuccess, string? result, string? returnParam, Error? error)
    : DQuibResponse(isSuccess, error)
{
    public string? Result => result;
    public string? ReturnParam => returnParam;
}

public sealed class DQuibBillingProductInfoResponse(bool isSuccess, BillingProductInfoList? result, Error? error)
    : DQuibResponse(isSuccess, error)
{
    /// <summary>
    /// May be null even without an error; AskPrices then uses an empty list.
    /// </summary>
    public BillingProductInfoList? Result => result;
}
