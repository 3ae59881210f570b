namespace Vorna;

/// <summary>What the store says about something that is bought with real money.</summary>
public sealed class BillingProductInfo
{
    public string productId = "";
    /// <summary>The price as the store writes it for this player.</summary>
    public string displayPrice = "";
}
