using static Vorna.StandIn.BillingError;

namespace Vorna.StandIn;

/// <summary>The store's report to the game server that an order is paid.</summary>
sealed record Receipt(string OrderId, string ProductId, string UserHash, string StoreOrderNo, long StoreOrderDate, string ReturnParam);

/// <param name="Path">Only the path: the local server has another port in each run.</param>
sealed record PendingPurchase(string Path, Receipt Receipt);

/// <summary>A store that takes no money. It works without being initialised, since the game never does that.</summary>
sealed class BillingService(LocalSdk sdk) : Service(sdk, ServiceType.ServiceBilling)
{
    private const string FileName = "purchases.json";

    private static readonly string[] Platforms = ["a_", "i_"];

    private string _gameZoneId = "kr";
    private bool _isPurchasing;

    /// <summary>Null while the file can't be opened. Nothing may replace it then, or those purchases would be lost.</summary>
    private List<PendingPurchase>? Pending => field ??=
        Sdk.Files.Load<List<PendingPurchase>>(FileName) is { } stored ? [.. stored.OfType<PendingPurchase>()]
        : Sdk.Files.Has(FileName) ? null
        : [];

    private IEnumerable<Product> Products =>
        Platforms.SelectMany(platform => Sdk.Data.Products.Select(product => product with { Id = platform + product.Id }));

    public string GetGameZoneId() => _gameZoneId;

    public bool SetGameZoneId(string zoneId)
    {
        bool isValid = zoneId.Length is > 0 and <= 16 && zoneId.All(char.IsAsciiLetterOrDigit);
        if (isValid)
            _gameZoneId = zoneId;
        return isValid;
    }

    public async Task<(string Result, string ReturnParam)> InitializeBilling()
    {
        if (!Sdk.Core.IsInitialized())
            throw new Refusal(BillingInitializedError, "The SDK is not initialised.");
        await PostPendingPurchases();
        return ("", "");
    }

    public BillingProductInfoList GetProductInfo(StringList productIdList) => new()
    {
        ProductList = BillingProductInfoVector.Of(Products.Where(product => productIdList.Contains(product.Id)).Select(
            product => new BillingProductInfo
            {
                ProductId = product.Id,
                Currency = product.Currency,
                Price = product.Price,
                DisplayPrice = Sdk.Translate("store.free"),
                StoreLocation = product.StoreLocation,
            })),
    };

    public async Task<(string Result, string ReturnParam)> DoPurchase(
        string productId, string cpId, string serviceUrl, string returnParam = "", string shopOrderId = "", string comment = "")
    {
        var buyer = Sdk.Auth.RequireSession(BillingAuthorizedError);
        if (_isPurchasing)
            throw new Refusal(BillingAlreadyInProgressError, "A purchase is under way already.");
        if (!Products.Any(product => product.Id == productId))
            throw new Refusal(BillingInvalidParameterError, $"The store doesn't sell {productId}.");
        // Without an address, as from the SDK's console, the sale is not reported and so grants nothing.
        string? reportPath = string.IsNullOrEmpty(serviceUrl) ? null : PathOnGameServer(serviceUrl);

        _isPurchasing = true;
        try
        {
            string title = Sdk.Translate("store.title"), text = Sdk.Translate("store.text");
            if (await Sdk.Show(PageKind.Purchase, title, text, Sdk.Translate("store.buy")) == null)
                throw new Refusal(BillingAppStoreCancelError, Sdk.Translate("store.cancelled"));   // the game shows this message
            Trace($"sells {productId} for {cpId}: {comment}");
            var receipt = new Receipt(shopOrderId, productId, buyer.UserKey, $"{Guid.NewGuid()}", Sdk.Core.GetUtcTime(), returnParam);
            if (reportPath != null)
                await Complete(new PendingPurchase(reportPath, receipt));
            return ("SUCCESS", returnParam);
        }
        finally
        {
            _isPurchasing = false;
        }
    }

    /// <summary>Purchases must be delivered even if the game was killed or the server was unreachable.</summary>
    public async Task PostPendingPurchases()
    {
        foreach (var purchase in Pending?.ToList() ?? [])
            await Post(purchase);
    }

    private Uri GameServer => new(Sdk.Core.Servers.Game);

    private string PathOnGameServer(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var service) && LocalWeb.IsLocal(service) && service.Port == GameServer.Port
            ? service.PathAndQuery
            : throw new Refusal(BillingInvalidParameterError, "The store reports only to the game server on this machine.");

    private async Task Complete(PendingPurchase purchase)
    {
        if (Pending is not { } pending || !Sdk.Files.Save<List<PendingPurchase>>(FileName, [.. pending, purchase]))
            throw new Refusal(BillingReservationFailError, "The purchase couldn't be stored.");
        pending.Add(purchase);
        int status = await Post(purchase);
        if (status == 200) return;
        throw status switch
        {
            0 => new Refusal(BillingVerificationNetworkError, "The game server doesn't answer; the store will tell it later."),
            >= 500 => new Refusal(BillingVerificationServerError, "The game server failed; the store will tell it later."),
            _ => new Refusal(BillingVerificationRefusalError, "The game server has refused the order."),
        };
    }

    private async Task<int> Post(PendingPurchase purchase)
    {
        string address = GameServer.GetLeftPart(UriPartial.Authority) + purchase.Path, json = Json.Write(purchase.Receipt);
        int seconds = Sdk.Core.Configuration.NetworkConfiguration.TimeOut;
        var (status, _) = await Sdk.Worker.WhileBusy(() => Sdk.Web.PostJson(address, json, seconds, Sdk.Options.StoreKey));
        if (status is > 0 and < 500 && Pending?.Remove(purchase) == true)
            Sdk.Files.Save(FileName, Pending);
        return status;
    }
}
