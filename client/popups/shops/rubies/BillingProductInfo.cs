namespace VORNA.Billing;

/// <summary>What the store says about one of its products.</summary>
public sealed class BillingProductInfo
{
    public string productId = "", currency = "", price = "";

    /// <summary>The price as the store writes it for this player.</summary>
    public string displayPrice = "";
}
