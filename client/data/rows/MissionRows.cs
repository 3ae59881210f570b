/*
 * Gives the daily, weekly, challenge and all-clear mission tables one set of fields through a
 * shared base class. A field added to the base reaches all four, and code written against
 * MissionDataBase can take a row from any of them.
 */
namespace Vorna;

public abstract class MissionDataBase
{
    public int Index, Id, SetId, MissionOrder;
    public string MissionUse = "", MissionCategory = "", MissionConditionType = "", MissionIcon = "",
        MissionTitleKey = "", MissionConditionKey = "";
    public int MissionConditionNum, RewardId, RewardNum;
    public string AccumulateType = "";
    public int AvailableTime;
    public string RepeatType = "", ClearType = "";
    public int ItemNum;
}

public sealed class DailyMissionData : TextTable<DailyMissionData.Mission>
{
    /// <summary>
    /// Adds no fields; a type of its own keeps daily rows from being mixed up with those of another
    /// table at compile time.
    /// </summary>
    public sealed class Mission : MissionDataBase;
}

public sealed class WeeklyMissionData : TextTable<WeeklyMissionData.Mission>
{
    public sealed class Mission : MissionDataBase;
}

public sealed class ChallengeMissionData : TextTable<ChallengeMissionData.Mission>
{
    public sealed class Mission : MissionDataBase;
}

public sealed class AllClearMissionData : TextTable<AllClearMissionData.Mission>
{
    public sealed class Mission : MissionDataBase;
}
