/*
 * Builds rewards that Item can't express, namely toys and rows of the reward table, and the answer
 * with the odds of a surprise box. The odds use Item and ToyReward for their contents, while
 * TableReward depends on the game's tables being loaded.
 */
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

public static partial class MadeUp
{
    public static Reward ToyReward(int id) => new() { rewardType = VORNA_ENUM_Reward.CHARACTER, idValue = id, rewardAmount = 1 };

    /// <summary>The given amount of a row of the reward table.</summary>
    public static Reward TableReward(int rewardId, int amount)
    {
        // Type and value come from the row, so only the amount is the caller's choice.
        var row = GameData.RewardDescriptorManager.Get(rewardId);
        return new() { rewardId = rewardId, rewardType = row.RewardType, idValue = row.IdValue, rewardAmount = amount };
    }

    /// <summary>The answer that lists what a surprise box holds.</summary>
    public static DResponse BoxOdds()
    {
        var response = new DResponse();
        // The four random entries add up to 100 (47.5 + 25 + 15 + 12.5), so changing one means
        // adjusting another. The fixed entry has no ratio.
        response.responseMessage.Add(new RandomItemRatio
        {
            gachaNum = 2,
            itemList =
            [
                new() { gachaType = VORNA_ENUM_ItemGacha.FIXED, reward = Item(3) },
                Chance(Item(1, 2000), 47.5), Chance(Item(2, 20), 25), Chance(Item(32, 4), 15), Chance(ToyReward(7), 12.5),
            ],
        });
        return response;

        static GachaItem Chance(Reward reward, double ratio) =>
            new() { gachaType = VORNA_ENUM_ItemGacha.RANDOM, ratio = ratio, reward = reward };
    }
}
