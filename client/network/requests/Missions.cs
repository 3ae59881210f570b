namespace Vorna;

// Missions, events and options.
public sealed partial class DNetworkHandler
{
    public void RequestEnterMissionLobby(Action<DResponse> onResEnterMissionLobby) =>
        Ask(NetworkClient.ReqEnterMissionLobby(), onResEnterMissionLobby);

    public void RequestEnterEventLobby(Action<DResponse> onEnterEvent) =>
        Ask(NetworkClient.ReqEnterEventLobby(), onEnterEvent);

    public void RequestEnterCompanyMission(Action<DResponse> onEnterCompanyMission, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqGetCompanyMissionInfo(), onEnterCompanyMission, onError);

    public void RequestStartCompanyMission(Action<DResponse> onStartCompanyMission, int setId) =>
        Ask(NetworkClient.ReqStartCompanyMission(setId), onStartCompanyMission);

    public void RequestCompanyMissionSetReward(Action<DResponse> onCompanyMissionSetReward, int setId) =>
        Ask(NetworkClient.ReqRequestCompanyMissionSetReward(setId), onCompanyMissionSetReward);

    public void RequestCompanyMissionGroupReward(Action<DResponse> onCompanyMissionGroupReward, int setId, List<int> groupIdList) =>
        Ask(NetworkClient.ReqRequestCompanyMissionGroupReward(setId, groupIdList), onCompanyMissionGroupReward);

    public void RequestCompanyMissionReward(Action<DResponse> onCompanyMissionReward, int setId, int groupId, List<int> missionIdList) =>
        Ask(NetworkClient.ReqRequestCompanyMissionReward(setId, groupId, missionIdList), onCompanyMissionReward);

    public void RequestGetLoginPresenceEventInfo(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqGetLoginPresenceEventInfo(), onResponse);

    public void RequestGetAchievementLevelEventInfo(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqGetAchievementLevelEventInfo(), onResponse);

    public void RequestGetStampMissionEventInfo(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqGetMissionQuibStampEventInfo(), onResponse);

    public void RequestGetCollectMissionEventInfo(Action<DResponse> onResponse, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqGetMissionCollectItemEventInfo(), onResponse, onError);

    public void ReqeustJoinMissionCollectItemEvent(Action<DResponse> onResponse, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqJoinMissionCollectItemEvent(), onResponse, onError);

    public void RequestLeaveMissionCollectItemEvent(Action<DResponse> onResponse, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqLeaveMissionCollectItemEvent(), onResponse, onError);

    public void RequestEnterOptionLobby(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqEnterOptionLobby(), onResponse);

    public void RequestToggleBlockedQuibMessage(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqToggleBlockedQuibMessage(), onResponse);
}
