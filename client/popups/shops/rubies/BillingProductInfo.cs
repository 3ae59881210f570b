namespace VORNA.Billing;

/// <summary>The store's information about one of its products.</summary>
public sealed class BillingProductInfo
{
    public string productId = "", currency = "", price = "";

    /// <summary>The price as the store formats it for this player.</summary>
    public string displayPrice = "";
}
