/*
 * A product that gives a single reward, known by its id from the start and as an object only after
 * Link.
 */
using Vorna.Protocol;

namespace Vorna;

public sealed class DBoosterProductData(int id, string iconName, string itemName, string itemDesc,
    VORNA_ENUM_ProductEvent eventFlag, VORNA_ENUM_ProductPrice priceType, int price, int orgPrice, int rewardId)
    : DProductBase(id, iconName, itemName, itemDesc, eventFlag, priceType, price, orgPrice)
{
    public int RewardId { get; } = rewardId;
    public DReward? RewardData { get; private set; }

    /// <summary>
    /// Until this is called RewardData is null, so readers must link first or check.
    /// </summary>
    public void Link(DReward rewardData) => RewardData = rewardData;
}
