/*
 * Gives typed access to tuning values that the server sends as text. Load stores each name with
 * its unparsed text, and each property looks up its key and parses the text whenever it is read. A
 * missing key gives the default written beside it, while a text that is not a whole number throws
 * at that read and not during loading.
 */
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>A named value with which the server tunes the game.</summary>
public sealed class DGlobalDescriptor(string id, string value) : NamedValue(id, value)
{
    /// <summary>
    /// Each setting has a default for when the server doesn't send it. The odd spellings of some keys match the server's.
    /// </summary>
    public sealed class Manager : Table<DGlobalDescriptor>, IReceivedDescriptorManager
    {
        /// <summary>
        /// Nothing is cached, so a read after a new Load gives the new value, while a number that a
        /// caller has stored stays as it was. If the server sends no "InGameTime", the result is
        /// 60.
        /// </summary>
        public int InGameTime => GetInt("InGameTime", 60);
        public int ToyMachineChangeTime => GetInt("ToyMachineChangeTime", 12);
        /// <summary>
        /// The minimum and the maximum are looked up separately, so one may come from the server
        /// and the other from its default. Change the defaults 10 and 12 as a pair.
        /// </summary>
        public int NormalModeKeepBlockCountMin => GetInt("NormalModeKeepBlockCountMin", 10);
        public int NormalModeKeepBlockCountMax => GetInt("NormalModeKeepBlockCountMax", 12);
        public int NormalModeCreateBlockRandomCountMin => GetInt("NormalModeCreateBlockRandomCountMin", 2);
        public int NormalModeCreateBlockRandomCountMax => GetInt("NormalModeCreateBlockRandomCountMax", 3);
        public int FeverModeKeepBlockCount_Min => GetInt("FeverModeKeepBlockCount_Min", 15);
        public int FeverModeKeepBlockCount_Max => GetInt("FeverModeKeepBlockCount_Max", 18);
        /// <summary>
        /// The spaces inside this key and the next are part of the name. With different spacing the
        /// row would not be found, and the default would be returned without any error.
        /// </summary>
        public int FeverModeCreateBlockRandomCount_Min => GetInt("FeverMode  CreateBlockRandom Count_Min", 2);
        public int FeverModeCreateBlockRandomCount_Max => GetInt("FeverMode  CreateBlockRandom Count_Max", 5);
        public int ToyMachineColorBlockDropRate => GetInt("ToyMachineColorBlockDropRate", 35);
        public int ColorRevisionValue => GetInt("ColorRevisionValue", 0);
        public int RevesionMaxRate => GetInt("RevesionMaxRate", 0);
        public int NormalBlockMaxLevel => GetInt("NormalBlockMaxLevel", 5);
        public int FeverNeedBlockCount => GetInt("FeverNeedBlockCount", 50);
        public int FeverTime => GetInt("FeverTime", 10);
        public int FeverBonusTime => GetInt("FeverBonusTime", 5);
        public int DailyResetHour => GetInt("DailyResetHour", 11);
        public int HeartMax => GetInt("HeartMax", 999);
        public int RubyMax => GetInt("RubyMax", 999999);
        public int CoinMax => GetInt("CoinMax", 999999999);
        public int ContinueChanceTime => GetInt("CountinueChance_Time", 10);
        public int BigMatchStartAmount => GetInt("BigMatchStartAmount", 7);
        public int HeartPresentWaitingTime => GetInt("HeartPresentWaitingTime", 1);
        /// <summary>
        /// The key differs from the property's name here and in several other settings, so search
        /// for the key's text when tracing a value.
        /// </summary>
        public int CompanyMissionUnlockLevel => GetInt("CompanyMission_Unlock_UserLevel", 1);
        public int GetCoinConditionMatchCount => GetInt("GetCoinConditionMatchCount", 3);
        public int GetCoinLargeEffectCondition => GetInt("GetCoinLargeEffectCondition", 10);
        public int DustyColorBlockLevelUpRate => GetInt("DustyColorBlockLevelUpRate", 500);
        public int GetCollectEventUnlockUserLevel => GetInt("CollectEventUnlockUserLevel", 3);
        public int GetCoinMax => GetInt("GetCoinMax", 400);

        /// <summary>The reward for linking the account.</summary>
        public Reward MigrationRewardInfo()
        {
            // One setting chooses the reward row, which supplies the id, type and idValue. The
            // amount comes from a second setting and not from the row. With neither sent, the
            // result is reward 10002 with an amount of 99999. The reward table must be loaded
            // before this is called.
            var reward = DDataManager.Instance.GameData.RewardDescriptorManager.Get(GetInt("QuibAccountMigrationReward", 10002));
            return new Reward
            {
                rewardId = reward.Id,
                rewardType = reward.RewardType,
                idValue = reward.IdValue,
                rewardAmount = GetInt("QuibAccountMigrationRewardNum", 99999)
            };
        }

        public override void Load(IServerMessage message) =>
            Fill(((GameGlobalWeightInfo)message).globalWeightDict, (name, value) => new(name, value));

        // Agreed names that nothing uses at present.
        public int PowerUpBlock_Power => GetInt("PowerUpBlock_Power", 0);
        public int GachaPriceTicket => GetInt("CharacterGachaPrice_Ticket", 0);
    }
}
