/*
 * Plays the part of a store from a fixed price table. ProductsOf builds the products of one
 * country, GetProductInfo picks the requested ones from them, and DoPurchase checks the ordered id
 * against them. An order that passes its checks is posted by Notify to the serviceUrl it came
 * with, and the outcome of that report is only logged. Answers are ready-made streams, so a
 * subscriber gets its value while it subscribes.
 */
using System.Text.RegularExpressions;
using R3;
using Vorna;
using Vorna.Engine;
using Vorna.Sdk;

namespace VORNA.Quib;

/// <summary>The store of sandbox builds and of the editor service: fixed products, and purchases that it reports itself.</summary>
public sealed class DQuibBillingService
{
    private sealed record Product(string Id, string Currency, string DisplayPrice, string Country);

    /// <summary>
    /// The order counts: the pack at index i costs Prices[i + 1], because index 0 holds the test
    /// product. A new pack needs a price at the matching place in each country's row.
    /// </summary>
    private static readonly int[] Packs = [20, 65, 115, 300, 460, 810];

    // The test product's price, then those of the packs.
    private static readonly (string Country, string Currency, string[] Prices)[] Countries =
    [
        ("US", "USD", ["$1.15", "$1.99", "$5.99", "$9.99", "$23.99", "$34.99", "$54.99"]),
        ("KR", "KRW", ["₩1,300", "₩2,500", "₩7,500", "₩12,000", "₩30,000", "₩43,000", "₩69,000"]),
        ("JP", "JPY", ["¥128.38", "¥240", "¥720", "¥1,200", "¥2,900", "¥4,200", "¥6,800"]),
        ("TH", "THB", ["฿37.65", "฿37.65", "฿37.65", "฿37.65", "฿37.65", "฿37.65", "฿37.65"]),
        ("TW", "TWD", ["$35.56", "$1.99", "$5.99", "$9.99", "$23.99", "$34.99", "$54.99"]),
    ];

    private string _gameZoneId = "kr";

    /// <summary>
    /// For Android, "tc_buy_ruby_20" becomes "a_tc_buy_ruby_20"; otherwise it becomes
    /// "i_tc_buy_ruby_20".
    /// </summary>
    public static string GetProductId(bool isAndroid, string id) => (isAndroid ? "a_" : "i_") + id;

    public Observable<DQuibBillingPurchaseResponse> InitializeBilling() =>
        Observable.Return(new DQuibBillingPurchaseResponse(true, "", "", null));

    /// <summary>In the table's order.</summary>
    public Observable<DQuibBillingProductInfoResponse> GetProductInfo(string serviceCountryCode, StringList productIdList)
    {
        using var found = new BillingProductInfoVector(productIdList.Count);
        // Upper case is needed because ProductsOf compares codes exactly: "kr" would get the JP
        // prices. Requested ids that the catalogue lacks are left out without an error.
        foreach (var product in ProductsOf(serviceCountryCode.ToUpperInvariant()).Where(product => productIdList.Contains(product.Id)))
        {
            using var info = new BillingProductInfo();
            info.setProductId(product.Id);
            info.setCurrency(product.Currency);
            info.setDisplayPrice(product.DisplayPrice);
            // Keeps only digits and the point, so "₩1,300" becomes "1300" and "¥128.38" becomes
            // "128.38".
            info.setPrice(Regex.Replace(product.DisplayPrice, "[^0-9.]", ""));
            info.setStoreLocation(product.Country);
            found.Add(info);
        }
        var list = new BillingProductInfoList();
        list.setProductList(found);
        return Observable.Return(new DQuibBillingProductInfoResponse(true, list, null));
    }

    /// <summary>Succeeds at once, without waiting for its report to the game server.</summary>
    public Observable<DQuibBillingPurchaseResponse> DoPurchase(string serviceCountryCode, string productId, string cpId, string serviceUrl,
        string returnParam, string shopOrderId, string comment)
    {
        // The code is used as it comes, since the country changes prices but not ids.
        if (!ProductsOf(serviceCountryCode).Any(product => product.Id == productId))
            return Fail("invalid productId: " + productId);
        if (!Device.IsWebAddress(serviceUrl))
            return Fail("The order's serviceUrl is not a web address.");

        // Reached only when both checks pass, so a refused order is never reported. Each call
        // draws a new GUID, so repeating a shopOrderId still gives a different storeOrderNo.
        Notify(serviceUrl, new BillingNotifyRequest
        {
            orderId = shopOrderId,
            productId = productId,
            userHash = DQuibServiceProxy.Instance.GetUserKey(),
            storeOrderNo = Guid.NewGuid().ToString(),
            storeOrderDate = DateUtil.GetUtcTimeStampMilliseconds(),
            returnParam = returnParam,
        });
        return Observable.Return(new DQuibBillingPurchaseResponse(true, "SUCCESS", returnParam, null));

        // A refusal arrives as a value marked false, not as a failed stream, and still hands back
        // the caller's returnParam.
        Observable<DQuibBillingPurchaseResponse> Fail(string why) =>
            Observable.Return(new DQuibBillingPurchaseResponse(false, "FAILURE", returnParam, new Error(0, why)));
    }

    public string GetGameZoneId() => _gameZoneId;

    public bool SetGameZoneId(string zoneId)
    {
        _gameZoneId = zoneId;
        return true;
    }

    /// <summary>Does nothing: this store has no debug output.</summary>
    public void SetBillingDebugLevel(int level) { }

    private static void Notify(string serviceUrl, BillingNotifyRequest request)
    {
        var headers = new Dictionary<string, string> { ["Content-Type"] = "application/json; charset=utf-8" };
        // The header is left out when no local services run or they have no key.
        if (LocalServices.Current?.StoreKey is { } key) headers["X-Store-Key"] = key;
        QuibServiceUtil.PostWWW<BillingNotifyResponse>(serviceUrl, headers, request, QuibServiceUtil.Timeout).Subscribe(_ => { }, end =>
        {
            if (end.IsFailure) Log.Warning($"Reporting order {request.orderId} to the game server failed: {end.Exception.Message}");
        });
    }

    /// <summary>
    /// Yields 19 products for a country: the test product, then 6 packs for each of 3 suffixes.
    /// </summary>
    private static IEnumerable<Product> ProductsOf(string countryCode)
    {
        // Falling back to JP ensures that First below finds a row.
        string known = Countries.Any(row => row.Country == countryCode) ? countryCode : "JP";
        var (country, currency, prices) = Countries.First(row => row.Country == known);
        bool isAndroid = Device.Platform == "Android";
        yield return new(GetProductId(isAndroid, "hvqz_test_0001"), currency, prices[0], country);
        // The suffix doesn't affect the price: for KR, "tc_buy_ruby_65", "tc_buy_ruby_65_20" and
        // "tc_buy_ruby_65_30" all take prices[2], "₩7,500".
        foreach (string suffix in new[] { "", "_20", "_30" })
            foreach (var (index, pack) in Packs.Index())
                yield return new(GetProductId(isAndroid, $"tc_buy_ruby_{pack}{suffix}"), currency, prices[index + 1], country);
    }
}
