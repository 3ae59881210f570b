using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>Keeps the server's latest data on the orders, and updates the event badge when a reward is uncollected.</summary>
public sealed class DCompanyMissionControlSystem : Component, IVornaComponent
{
    private CompanyMissionInfo _companyMissionInfo = new() { missionSetMap = [] };

    /// <summary>The selected set; 0 if none is selected or the server hasn't answered yet.</summary>
    public int CompanyMissionSelectID { get => _companyMissionInfo.selectedSetId; set => _companyMissionInfo.selectedSetId = value; }

    private static DEventControlSystem Events => DApplicationVorna.At<DEventControlSystem>();

    public void Init() { }   // nothing to set up

    public void OnResCompanyMissionInfo(CompanyMissionInfo companyMissionInfo)
    {
        _companyMissionInfo = companyMissionInfo;
        Events.OnResCompanyMissionInfo(RemainUnreceivedReward());
    }

    /// <summary>An order has been completed, so no set is selected any more.</summary>
    public void OnResSetReward(int setId, CompanyMissionSet missionSet) =>
        (_companyMissionInfo.missionSetMap[setId], CompanyMissionSelectID) = (missionSet, 0);

    /// <summary>To be called after a reward has been marked as taken in the kept record.</summary>
    public void OnRewardedCompanyMission() => Events.OnRewardedCompanyMission(RemainUnreceivedReward());

    public bool RemainUnreceivedReward() => _companyMissionInfo.missionSetMap.Values.Any(RemainUnreceivedReward);

    public bool RemainUnreceivedReward(CompanyMissionSet missionSet) =>
        missionSet.IsRemainUnreceivedReward || missionSet.missionGroupMap.Values.Any(group =>
            group.IsRemainUnreceivedReward || group.missionMap.Values.Any(mission => mission.IsRemainUnreceivedReward));
}
