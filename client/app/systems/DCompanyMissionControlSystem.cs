using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>Keeps what the server last said of the orders, and tells the event badge whether one of their rewards waits.</summary>
public sealed class DCompanyMissionControlSystem : Component, IVornaComponent
{
    private CompanyMissionInfo _companyMissionInfo = new() { missionSetMap = [] };

    /// <summary>The set that the player works on; 0 for none, also before the server has told.</summary>
    public int CompanyMissionSelectID { get => _companyMissionInfo.selectedSetId; set => _companyMissionInfo.selectedSetId = value; }

    private static DEventControlSystem Events => DApplicationVorna.At<DEventControlSystem>();

    public void Init() { }

    public void OnResCompanyMissionInfo(CompanyMissionInfo companyMissionInfo)
    {
        _companyMissionInfo = companyMissionInfo;
        Events.OnResCompanyMissionInfo(RemainUnreceivedReward());
    }

    /// <summary>An order has been handed over, and none runs any more.</summary>
    public void OnResSetReward(int setId, CompanyMissionSet missionSet) =>
        (_companyMissionInfo.missionSetMap[setId], CompanyMissionSelectID) = (missionSet, 0);

    /// <summary>To be called after a reward has been marked as taken in the kept record.</summary>
    public void OnRewardedCompanyMission() => Events.OnRewardedCompanyMission(RemainUnreceivedReward());

    public bool RemainUnreceivedReward() => _companyMissionInfo.missionSetMap.Values.Any(RemainUnreceivedReward);

    public bool RemainUnreceivedReward(CompanyMissionSet missionSet) =>
        missionSet.IsRemainUnreceivedReward || missionSet.missionGroupMap.Values.Any(group =>
            group.IsRemainUnreceivedReward || group.missionMap.Values.Any(mission => mission.IsRemainUnreceivedReward));
}
