/*
 * Adds no members to DBonusProductData and only passes the constructor's arguments on, which gives
 * coin products a type of their own.
 */
using Vorna.Protocol;

namespace Vorna;

public sealed class DCoinProductData(int id, string iconName, string itemName, string itemDesc,
    VORNA_ENUM_ProductEvent eventFlag, VORNA_ENUM_ProductPrice priceType, int price, int orgPrice,
    RewardInfo baseReward, List<RewardInfo> bonusRewardList, List<RewardInfo> extraRewardList)
    : DBonusProductData(id, iconName, itemName, itemDesc, eventFlag, priceType, price, orgPrice, baseReward,
        bonusRewardList, extraRewardList);
