/*
 * Holds a product's rewards twice: as the plain infos given to the constructor, and as the reward
 * objects that Link adds later. Until Link is called the objects are null and both Has methods
 * return false.
 */
using Vorna.Protocol;

namespace Vorna;

/// <summary>A product with its base reward, bonus rewards, and extra rewards from an event.</summary>
public abstract class DBonusProductData(int id, string iconName, string itemName, string itemDesc,
    VORNA_ENUM_ProductEvent eventFlag, VORNA_ENUM_ProductPrice priceType, int price, int orgPrice,
    RewardInfo baseReward, List<RewardInfo> bonusRewardList, List<RewardInfo> extraRewardList)
    : DProductBase(id, iconName, itemName, itemDesc, eventFlag, priceType, price, orgPrice)
{
    public RewardInfo BaseReward { get; } = baseReward;
    public List<RewardInfo> BonusRewardList { get; } = bonusRewardList;
    public List<RewardInfo> ExtraRewardList { get; } = extraRewardList;
    public DReward? BaseRewardData { get; private set; }
    public List<DReward>? BonusRewardDataList { get; private set; }
    public List<DReward>? ExtraRewardDataList { get; private set; }

    /// <summary>
    /// Replaces all three together; a null list means that there are no such rewards.
    /// </summary>
    public void Link(DReward baseRewardData, List<DReward>? bonusRewardDataList, List<DReward>? extraRewardDataList) =>
        (BaseRewardData, BonusRewardDataList, ExtraRewardDataList) = (baseRewardData, bonusRewardDataList, extraRewardDataList);

    /// <summary>
    /// Counts the infos and asks of the objects only that they are linked, while HasExtraReward
    /// counts the linked objects themselves.
    /// </summary>
    public bool HasBonusReward() => BonusRewardDataList != null && BonusRewardList.Count > 0;
    public bool HasExtraReward() => ExtraRewardDataList is { Count: > 0 };
}
