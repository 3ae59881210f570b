/*
 * Declares the row shapes of tables for combos, combo rewards, character levels, buffs, items,
 * rewards and item gacha. They are plain holders with public fields and no checks, so ranges and
 * cross-references are left to the code that reads them. Not every row has an Id, so check the row
 * type before keying a table by it.
 */
namespace Vorna;

public sealed class ComboData : TextTable<ComboData.Combo>
{
    public sealed class Combo
    {
        /// <summary>
        /// There is no Id; ComboStep also appears in the combo reward rows.
        /// </summary>
        public int Index;
        public string ComboType = "";
        public int ComboCount;
        public float AvailableTime;
        public int ComboStep, BonusPoint;
    }
}

public sealed class ComboRewardData : TextTable<ComboRewardData.ComboReward>
{
    public sealed class ComboReward
    {
        public int Index, ComboStep, ComboMaxReward;
        public List<int> BlockCreationRate = [];
        /// <summary>
        /// Holds id and value pairs, and is empty rather than null when a row has none.
        /// </summary>
        public List<ComboRewardChoiceData> ComboRewardChoice = [];
    }

    public sealed class ComboRewardChoiceData
    {
        public int Id, Value;
    }
}

public sealed class CharacterLevelData : TextTable<CharacterLevelData.CharacterLevelInfo>
{
    public sealed class CharacterLevelInfo
    {
        /// <summary>
        /// Has neither Index nor Id. DCharacterLevelDescriptor can be built from this row, taking
        /// Exp and LevelUpUnlockCoin from it and the id as a separate argument.
        /// </summary>
        public int CharacterLevel, Exp, LevelUpUnlockCoin;
    }
}

public sealed class BuffData : TextTable<BuffData.Buff>
{
    public sealed class Buff
    {
        public int Index, Id;
        /// <summary>
        /// Type and duration type are text here, while the buff rows received from the server use
        /// enums, so the two forms cannot be assigned to each other directly.
        /// </summary>
        public string BuffName = "", BuffNameKey = "", BuffType = "", DurationType = "";
        public int Duration, BuffValue;
        public string BuffIcon = "", BuffDescKey = "";
    }
}

/// <summary>The text form of this table has no columns.</summary>
public sealed class ItemData : TextTable<ItemData.Item>
{
    public sealed class Item;
}

/// <summary>The text form of this table has no columns.</summary>
public sealed class RewardData : TextTable<RewardData.Reward>
{
    public sealed class Reward;
}

public sealed class ItemGachaData : TextTable<ItemGachaData.ItemGacha>
{
    public sealed class ItemGacha
    {
        public int Index, Id, GachaNum;
        public string GachaType = "";
        public int RewardId, RewardCount, GachaWeight;
    }
}
