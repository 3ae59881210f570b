using Vorna.Protocol;

namespace Vorna;

// Login, moving an account, and the tutorial.
public sealed partial class DNetworkHandler
{
    public void RequestLogin(Action<DResponse> onLogin, string userKey, string userToken, int loginType,
        VORNA_ST_DeviceInfo deviceInfo, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqLogin(loginType, userKey, userToken, deviceInfo), onLogin, onError);

    public void RequestLogout(Action<DResponse> onLogout) =>
        Ask(NetworkClient.ReqLogout(), onLogout);

    public void RequestChangeNickname(Action<DResponse> onChangeNickname, Action<DResponse>? onErrorChangeNickName, string nickName) =>
        Ask(NetworkClient.ReqChangeNickname(nickName), onChangeNickname, onErrorChangeNickName);

    public void RequestUserDataMigration(Action<DResponse> onUserDataMigration, Action<DResponse>? onErrorUserDatMigration,
        string existUserKey) =>
        Ask(NetworkClient.ReqUserDataMigration(existUserKey), onUserDataMigration, onErrorUserDatMigration);

    public void RequestConfirmUserDataMigration(Action<DResponse> onUserDataMigration, string confirmKey, string migrationUserKey) =>
        Ask(NetworkClient.ReqConfirmUserDataMigration(confirmKey, migrationUserKey), onUserDataMigration);

    public void RequestForceUserDataMigration(Action<DResponse> onForceUserDataMigration, string migrationUserKey) =>
        Ask(NetworkClient.ReqForceUserDataMigration(migrationUserKey), onForceUserDataMigration);

    public void RequestEnterTutorialLobby(Action<DResponse> onEnter) =>
        Ask(NetworkClient.ReqEnterTutorialLobby(), onEnter);

    public void RequestSelectTutorialCharacter(Action<DResponse> onResponse, int characterId) =>
        Ask(NetworkClient.ReqSelectTutorialCharacter(characterId), onResponse);

    public void RequestTutorialReward(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqRequestTutorialReward(), onResponse);

    public void RequestPlayPracticeTutorialStage(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqPlayPracticeTutorialStage(), onResponse);

    public void RequestClearPracticeTutorialStage(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqClearPracticeTutorialStage(), onResponse);

    public void RequestPlayTutorialStage(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqPlayTutorialStage(), onResponse);

    public void RequestClearTutorialStage(VORNA_ST_StageState stageState, VORNA_ST_StageScore stageScore,
        VORNA_ST_StageMissionState stageMissionState, List<VORNA_ST_StageCharacterState> stageCharacterStateList,
        Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqClearTutorialStage(stageState, stageScore, stageMissionState, stageCharacterStateList), onResponse);

    public void RequestDoStoreReiview(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqDoStoreReview(), onResponse);
}
