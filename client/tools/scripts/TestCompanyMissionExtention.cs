/*
 * Copies a set from the top down: the set's Clone calls the group's for each map entry, and that
 * calls the mission's. Each level builds a new dictionary with the same keys, so changing a flag
 * or replacing an entry in the copy leaves the source as it was. A new field of these types has to
 * be added here by hand, or copies will silently lack it.
 */
using VORNA.Network;

namespace Vorna;

/// <summary>Copies of an order and its parts. A copy shares only the reward lists with its source.</summary>
public static class TestCompanyMissionExtention
{
    /// <summary>
    /// The reward list is handed over by reference, so a reward added through one mission shows in
    /// the other.
    /// </summary>
    public static CompanyMission Clone(this CompanyMission mission) => new()
    {
        isAccomplished = mission.isAccomplished,
        isRewarded = mission.isRewarded,
        displayOrder = mission.displayOrder,
        missionId = mission.missionId,
        missionType = mission.missionType,
        missionCategory = mission.missionCategory,
        missionBoxFrontResId = mission.missionBoxFrontResId,
        missionBoxBackResId = mission.missionBoxBackResId,
        missionBoxCoverResId = mission.missionBoxCoverResId,
        accomplishedCount = mission.accomplishedCount,
        conditionCount = mission.conditionCount,
        accumulateType = mission.accumulateType,
        addConditionId = mission.addConditionId,
        autoNameTextType = mission.autoNameTextType,
        missionIcon = mission.missionIcon,
        missionTitle = mission.missionTitle,
        missionCondition = mission.missionCondition,
        rewardList = mission.rewardList,
    };

    /// <summary>
    /// ToDictionary throws if missionMap is null, so a group needs a map, though it may be empty.
    /// </summary>
    public static CompanyMissionGroup Clone(this CompanyMissionGroup group) => new()
    {
        isAccomplished = group.isAccomplished,
        isRewarded = group.isRewarded,
        rewardList = group.rewardList,
        missionMap = group.missionMap.ToDictionary(entry => entry.Key, entry => entry.Value.Clone()),
    };

    public static CompanyMissionSet Clone(this CompanyMissionSet set) => new()
    {
        isAccomplished = set.isAccomplished,
        isRewarded = set.isRewarded,
        setLevel = set.setLevel,
        rewardList = set.rewardList,
        missionGroupMap = set.missionGroupMap.ToDictionary(entry => entry.Key, entry => entry.Value.Clone()),
    };
}
