namespace Vorna;

// The server has no such request, or none that a player's game may send: these ask nobody and call nobody.
public sealed partial class DNetworkHandler
{
    public void ReqEnterWeeklyThemeLobby(Action<DResponse> onEnterWeeklyTheme) { }
    public void RequestGetLobbyMainInfo(Action<DResponse> onGetLobbyMainInfo) { }
    public void RequestMissionReward(Action<DResponse> onResMissionReward, int missionId, int missionType,
        int missionCategory, int setID)
    { }
    public void RequestCanReceiveHeartState(Action<DResponse> onResCanReceiveHeartState, bool isOn) { }
    public void RequestResetCharacter(int id, Action<DResponse> onResetCharacter, Action complete) { }
    public void RequestResetCharacterAll(Action<DResponse> onResetCharacter, Action complete) { }
    public void RequestAppendItem(int itemType, int count, Action<DResponse> onAppendItem) { }
    public void RequestAppendReward(int rewardId, int rewardCount, Action<DResponse> onAppendItem) { }
}
