/*
 * Tells whether a mission, group or set has a reward left to collect, and finds the selected set.
 */
namespace VORNA.Network;

public partial class CompanyMission
{
    public bool IsRemainUnreceivedReward => isAccomplished && !isRewarded;
}

public partial class CompanyMissionGroup
{
    public bool IsRemainUnreceivedReward => isAccomplished && !isRewarded;
}

public partial class CompanyMissionSet
{
    public bool IsRemainUnreceivedReward => isAccomplished && !isRewarded;
}

public partial class CompanyMissionInfo
{
    /// <summary>
    /// An id of 0 means that no set is selected. Another id must be a key of the map, or the lookup
    /// throws.
    /// </summary>
    public CompanyMissionSet? SelectedCompanyMissionSet => selectedSetId == 0 ? null : missionSetMap[selectedSetId];
}
