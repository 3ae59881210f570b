namespace Vorna;

// Requests that the server doesn't offer to players. None of them sends anything.
public sealed partial class DNetworkHandler
{
    // These do nothing, and never call their callbacks.
    public void ReqEnterWeeklyThemeLobby(Action<DResponse> onEnterWeeklyTheme) { }

    // Agreed names that nothing uses at present.
    /// <summary>Answers at once with an empty success, and ignores <paramref name="isOn"/>.</summary>
    public void RequestCanReceiveHeartState(Action<DResponse> onResCanReceiveHeartState, bool isOn) =>
        onResCanReceiveHeartState(new DResponse { header = new() });

    public void RequestGetLobbyMainInfo(Action<DResponse> onGetLobbyMainInfo) { }
    public void RequestMissionReward(Action<DResponse> onReward, int missionId, int missionType, int missionCategory, int setID) { }
    public void RequestResetCharacter(int id, Action<DResponse> onResetCharacter, Action complete) { }
    public void RequestResetCharacterAll(Action<DResponse> onResetCharacter, Action complete) { }
    public void RequestAppendItem(int itemType, int count, Action<DResponse> onAppendItem) { }
    public void RequestAppendReward(int rewardId, int rewardCount, Action<DResponse> onAppendItem) { }
}
