/*
 * Gives four kinds of mission a class each over DMissionBase, so that code can tell them apart by
 * type and still handle them together through the base. The constructors pass their arguments on
 * unchanged and unchecked; the base stores them and takes the reward row through Link. A parameter
 * added to the base constructor has to be added to all four classes, in the parameter list and in
 * the base call.
 */
using Vorna.Protocol;

namespace Vorna;

// The kinds differ only in their type. Constructors are not inherited, so each has to repeat that of DMissionBase.

public sealed class DDailyMissionData(int id, int setId, bool missionUse, int missionOrder,
    VORNA_ENUM_MissionCategory missionCategory, VORNA_ENUM_Mission missionType, string missionIcon,
    string missionTitleKey, string missionConditionKey, int missionConditionNum, int rewardId, int rewardNum,
    VORNA_ENUM_MissionAccumulate accumulateType, int availableTime,
    VORNA_ENUM_MissionRepeat repeatType, int itemNum)
    : DMissionBase(id, setId, missionUse, missionOrder, missionCategory, missionType, missionIcon, missionTitleKey, missionConditionKey,
        missionConditionNum, rewardId, rewardNum, accumulateType, availableTime, repeatType, itemNum);

/// <summary>
/// Neighbouring parameters often share a type, such as id and setId or rewardId and rewardNum. The
/// compiler would accept them swapped in the base call, so keep both lists in the same order.
/// </summary>
public sealed class DWeeklyMissionData(int id, int setId, bool missionUse, int missionOrder,
    VORNA_ENUM_MissionCategory missionCategory, VORNA_ENUM_Mission missionType, string missionIcon,
    string missionTitleKey, string missionConditionKey, int missionConditionNum, int rewardId, int rewardNum,
    VORNA_ENUM_MissionAccumulate accumulateType, int availableTime,
    VORNA_ENUM_MissionRepeat repeatType, int itemNum)
    : DMissionBase(id, setId, missionUse, missionOrder, missionCategory, missionType, missionIcon, missionTitleKey, missionConditionKey,
        missionConditionNum, rewardId, rewardNum, accumulateType, availableTime, repeatType, itemNum);

/// <summary>
/// The class does not set or check missionCategory or repeatType to suit its kind; it holds
/// whatever values the caller passes.
/// </summary>
public sealed class DChallengeMissionData(int id, int setId, bool missionUse, int missionOrder,
    VORNA_ENUM_MissionCategory missionCategory, VORNA_ENUM_Mission missionType, string missionIcon,
    string missionTitleKey, string missionConditionKey, int missionConditionNum, int rewardId, int rewardNum,
    VORNA_ENUM_MissionAccumulate accumulateType, int availableTime,
    VORNA_ENUM_MissionRepeat repeatType, int itemNum)
    : DMissionBase(id, setId, missionUse, missionOrder, missionCategory, missionType, missionIcon, missionTitleKey, missionConditionKey,
        missionConditionNum, rewardId, rewardNum, accumulateType, availableTime, repeatType, itemNum);

/// <summary>
/// Holds no references to other missions and does not test whether they are done. Like the other
/// kinds, it has a null RewardData until Link is called.
/// </summary>
public sealed class DAllClearMissionData(int id, int setId, bool missionUse, int missionOrder,
    VORNA_ENUM_MissionCategory missionCategory, VORNA_ENUM_Mission missionType, string missionIcon,
    string missionTitleKey, string missionConditionKey, int missionConditionNum, int rewardId, int rewardNum,
    VORNA_ENUM_MissionAccumulate accumulateType, int availableTime,
    VORNA_ENUM_MissionRepeat repeatType, int itemNum)
    : DMissionBase(id, setId, missionUse, missionOrder, missionCategory, missionType, missionIcon, missionTitleKey, missionConditionKey,
        missionConditionNum, rewardId, rewardNum, accumulateType, availableTime, repeatType, itemNum);
