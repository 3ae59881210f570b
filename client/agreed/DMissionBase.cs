/*
 * Holds the data that the kinds of mission have in common, all of it fixed by the constructor
 * except the reward row. The reward comes as RewardId and RewardNum, and Link attaches the
 * matching row afterwards. The class only stores values: it keeps no progress and tests no
 * condition.
 */
using Vorna.Protocol;

namespace Vorna;

/// <summary>A task with its reward.</summary>
public abstract class DMissionBase(int id, int setId, bool missionUse, int missionOrder,
    VORNA_ENUM_MissionCategory missionCategory, VORNA_ENUM_Mission missionType, string missionIcon,
    string missionTitleKey, string missionConditionKey, int missionConditionNum, int rewardId, int rewardNum,
    VORNA_ENUM_MissionAccumulate accumulateType, int availableTime,
    VORNA_ENUM_MissionRepeat repeatType, int itemNum)
{
    public int Id { get; } = id;
    public int SetId { get; } = setId;
    public bool MissionUse { get; } = missionUse;
    public int MissionOrder { get; } = missionOrder;
    public VORNA_ENUM_MissionCategory MissionCategory { get; } = missionCategory;
    public VORNA_ENUM_Mission MissionType { get; } = missionType;
    public string MissionIcon { get; } = missionIcon;
    public string MissionTitleKey { get; } = missionTitleKey;
    public string MissionConditionKey { get; } = missionConditionKey;
    public int MissionConditionNum { get; } = missionConditionNum;
    public int RewardId { get; } = rewardId;
    public int RewardNum { get; } = rewardNum;
    public VORNA_ENUM_MissionAccumulate AccumulateType { get; } = accumulateType;
    public int AvailableTime { get; } = availableTime;
    public VORNA_ENUM_MissionRepeat RepeatType { get; } = repeatType;
    public int ItemNum { get; } = itemNum;
    /// <summary>
    /// Null until Link is called, so code that may run earlier has to allow for that.
    /// </summary>
    public DReward? RewardData { get; private set; }

    /// <summary>
    /// Takes the row as given, without comparing it with RewardId, and a later call replaces it.
    /// </summary>
    public void Link(DReward rewardData) => RewardData = rewardData;
}
