/*
 * Holds the data that shop products share and the two forms of their rewards. RewardInfo and
 * ProductReward carry ids and amounts, while DRubyProductReward carries DReward rows.
 */
using Vorna.Protocol;

namespace Vorna;

/// <summary>Something that a shop sells. Rewards are ids at first, and are resolved to rows by linking.</summary>
public abstract class DProductBase(int id, string iconName, string itemName, string itemDesc,
    VORNA_ENUM_ProductEvent eventFlag, VORNA_ENUM_ProductPrice priceType, int price, int orgPrice)
{
    public int Id { get; } = id;
    public string IconName { get; } = iconName;
    public string ItemName { get; } = itemName;
    public string ItemDesc { get; } = itemDesc;
    public VORNA_ENUM_ProductEvent EventFlag { get; } = eventFlag;
    public VORNA_ENUM_ProductPrice PriceType { get; } = priceType;
    public int Price { get; } = price;
    /// <summary>Before a discount.</summary>
    public int OrgPrice { get; } = orgPrice;
}

public readonly record struct RewardInfo(int RewardId, int RewardAmount);
/// <summary>
/// Record equality compares the list by reference, so two rewards with equal contents but separate
/// lists are not equal.
/// </summary>
public sealed record ProductReward(RewardInfo Reward, List<RewardInfo> BonusRewardList);

public sealed class DRubyProductReward(DReward baseReward, List<DReward>? bonusRewardList)
{
    public DReward BaseReward { get; } = baseReward;
    /// <summary>
    /// A null list becomes an empty one, so HasBonusReward needs no null test.
    /// </summary>
    public List<DReward> BonusRewardList { get; } = bonusRewardList ?? [];
    public bool HasBonusReward() => BonusRewardList.Count > 0;
}
