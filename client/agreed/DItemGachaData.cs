/*
 * Draws rewards from a list of entries. An entry starts with only a reward id and needs its row
 * from Link before DoGacha runs, because the draw returns RewardData and gives null for an
 * unlinked entry.
 */
using Vorna.Protocol;

namespace Vorna;

/// <summary>Something that a draw can give.</summary>
public sealed class DItemGacha(VORNA_ENUM_ItemGacha gachaType, int rewardId, int rewardCount, int gachaWeight)
{
    public VORNA_ENUM_ItemGacha GachaType { get; } = gachaType;
    public int RewardId { get; } = rewardId;
    public int RewardCount { get; } = rewardCount;
    public int GachaWeight { get; } = gachaWeight;
    public DReward? RewardData { get; private set; }

    public void Link(DReward rewardData) => RewardData = rewardData;
}

/// <summary>A draw of several rewards: the fixed ones first, and the rest by weight.</summary>
public sealed class DItemGachaData(int gachaNum, List<DItemGacha>? gachaList)
{
    public int GachaNum { get; } = gachaNum;
    public List<DItemGacha> GachaList { get; } = gachaList ?? [];

    public List<DReward?> DoGacha()
    {
        // All fixed entries are won, even if there are more of them than GachaNum; in that case
        // the loop below adds nothing.
        List<DReward?> won = [.. GachaList.Where(entry => entry.GachaType == VORNA_ENUM_ItemGacha.FIXED).Select(entry => entry.RewardData)];
        // Each entry is repeated by its weight: weights 3 and 1 make a pool of four, with three
        // places for the first. A weight of 0 leaves the entry out, and a negative one throws.
        List<DItemGacha> pool =
        [
            .. GachaList.Where(entry => entry.GachaType == VORNA_ENUM_ItemGacha.RANDOM)
                .SelectMany(entry => Enumerable.Repeat(entry, entry.GachaWeight)),
        ];
        // Drawn entries stay in the pool, so a reward can be won again. With an empty pool the
        // result may stay shorter than GachaNum.
        while (pool.Count > 0 && won.Count < GachaNum)
            won.Add(DCollectionUtil.GetRandomElement(pool).RewardData);
        return won;
    }
}
