using VORNA.Network;

namespace Vorna;

/// <summary>A product of any of the three shops, with the id of the shop that it was offered in.</summary>
public record ShopProduct(
    int ShopId, int ProductId, string IconName, Reward BaseReward, List<Reward> BonusRewardList, List<Reward> ExtraRewardList,
    ProductPrice Price)
{
    /// <summary>What the store asks for it, for a product that isn't paid with the game's own money.</summary>
    public virtual string StorePrice => "";
}
