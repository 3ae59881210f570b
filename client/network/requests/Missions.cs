/*
 * Builds the mission, event and option requests: each method has NetworkClient make one request
 * and hands it to Ask with the caller's callbacks. The PendingRequest from Ask goes straight back
 * to the caller, so nothing is kept here between calls. None of these methods reads an answer: a
 * callback is given the whole DResponse and has to take its own message out of it. Methods without
 * an onError parameter pass none to Ask, so their callers can't handle a failure through them.
 */
namespace Vorna;

// Missions, events and options.
public sealed partial class DNetworkHandler
{
    public PendingRequest RequestEnterMissionLobby(Action<DResponse> onResEnterMissionLobby) =>
        Ask(NetworkClient.ReqEnterMissionLobby(), onResEnterMissionLobby);

    public PendingRequest RequestEnterEventLobby(Action<DResponse> onEnterEvent) =>
        Ask(NetworkClient.ReqEnterEventLobby(), onEnterEvent);

    /// <summary>
    /// Entering is a fetch of the mission info. onError has no default here, so a caller without a
    /// handler must pass null.
    /// </summary>
    public PendingRequest RequestEnterCompanyMission(Action<DResponse> onEnterCompanyMission, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqGetCompanyMissionInfo(), onEnterCompanyMission, onError);

    public PendingRequest RequestStartCompanyMission(Action<DResponse> onStartCompanyMission, int setId) =>
        Ask(NetworkClient.ReqStartCompanyMission(setId), onStartCompanyMission);

    /// <summary>
    /// The reward requests narrow step by step: this one names only a set, the next adds a list of
    /// groups, and RequestCompanyMissionReward names one group and a list of missions.
    /// </summary>
    public PendingRequest RequestCompanyMissionSetReward(Action<DResponse> onCompanyMissionSetReward, int setId,
        Action<DResponse>? onError = null) =>
        Ask(NetworkClient.ReqRequestCompanyMissionSetReward(setId), onCompanyMissionSetReward, onError);

    public PendingRequest RequestCompanyMissionGroupReward(Action<DResponse> onCompanyMissionGroupReward,
        int setId, List<int> groupIdList, Action<DResponse>? onError = null) =>
        Ask(NetworkClient.ReqRequestCompanyMissionGroupReward(setId, groupIdList), onCompanyMissionGroupReward, onError);

    public PendingRequest RequestCompanyMissionReward(Action<DResponse> onCompanyMissionReward, int setId,
        int groupId, List<int> missionIdList, Action<DResponse>? onError = null) =>
        Ask(NetworkClient.ReqRequestCompanyMissionReward(setId, groupId, missionIdList), onCompanyMissionReward, onError);

    public PendingRequest RequestGetLoginPresenceEventInfo(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqGetLoginPresenceEventInfo(), onResponse);

    public PendingRequest RequestGetAchievementLevelEventInfo(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqGetAchievementLevelEventInfo(), onResponse);

    /// <summary>
    /// NetworkClient has this event under another name, so search for
    /// ReqGetMissionQuibStampEventInfo when tracing the request.
    /// </summary>
    public PendingRequest RequestGetStampMissionEventInfo(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqGetMissionQuibStampEventInfo(), onResponse);

    public PendingRequest RequestGetCollectMissionEventInfo(Action<DResponse> onResponse, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqGetMissionCollectItemEventInfo(), onResponse, onError);

    /// <summary>
    /// Neither joining nor leaving takes an event id, so the caller can't choose an event here.
    /// </summary>
    public PendingRequest ReqeustJoinMissionCollectItemEvent(Action<DResponse> onResponse, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqJoinMissionCollectItemEvent(), onResponse, onError);

    public PendingRequest RequestLeaveMissionCollectItemEvent(Action<DResponse> onResponse, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqLeaveMissionCollectItemEvent(), onResponse, onError);

    public PendingRequest RequestEnterOptionLobby(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqEnterOptionLobby(), onResponse);

    /// <summary>
    /// The request carries no on or off value, so a caller can't name the state it wants.
    /// </summary>
    public PendingRequest RequestToggleBlockedQuibMessage(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqToggleBlockedQuibMessage(), onResponse);
}
