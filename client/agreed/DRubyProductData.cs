/*
 * Describes a ruby product whose rewards are held twice: as the ids and amounts given to the
 * constructor, and as the rows set by Link. Until Link runs the row lists are empty, so
 * HasExtraReward is false even if ExtraRewardList has entries.
 */
using Vorna.Protocol;

namespace Vorna;

public sealed class DRubyProductData(int id, string iconName, string itemName, string itemDesc,
    VORNA_ENUM_ProductEvent eventFlag, VORNA_ENUM_ProductPrice priceType, int price, int orgPrice,
    List<ProductReward> baseRewardList, List<RewardInfo> extraRewardList, string iosCode, string aosCode)
    : DProductBase(id, iconName, itemName, itemDesc, eventFlag, priceType, price, orgPrice)
{
    public List<ProductReward> BaseRewardList { get; } = baseRewardList;
    public List<RewardInfo> ExtraRewardList { get; } = extraRewardList;
    public string IOSCode { get; } = iosCode;
    public string AOSCode { get; } = aosCode;
    public List<DRubyProductReward> BaseRewardDataList { get; private set; } = [];
    public List<DReward> ExtraRewardDataList { get; private set; } = [];

    /// <summary>
    /// Replaces both lists together; null becomes an empty list, so readers need no null test.
    /// </summary>
    public void Link(List<DRubyProductReward>? baseRewardDataList, List<DReward>? extraRewardDataList) =>
        (BaseRewardDataList, ExtraRewardDataList) = (baseRewardDataList ?? [], extraRewardDataList ?? []);

    public bool HasExtraReward() => ExtraRewardDataList.Count > 0;
}
