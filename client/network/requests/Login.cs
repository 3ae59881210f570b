/*
 * Wraps the requests for signing in, renaming, moving an account and playing the tutorial. Each
 * method builds its message with NetworkClient and passes it to Ask without a lock argument, so
 * Ask's default applies. Login, renaming and the first migration request accept an error callback;
 * the later steps have none. The order of the steps isn't enforced here: the caller starts each
 * one, usually from the callback of the one before.
 */
using Vorna.Protocol;

namespace Vorna;

// Login, moving an account, and the tutorial.
public sealed partial class DNetworkHandler
{
    /// <summary>
    /// The order differs from ReqLogin, which takes the login type first. The key and the token are
    /// both strings, so a swap compiles.
    /// </summary>
    public PendingRequest RequestLogin(Action<DResponse> onLogin, string userKey, string userToken, int loginType,
        VORNA_ST_DeviceInfo deviceInfo, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqLogin(loginType, userKey, userToken, deviceInfo), onLogin, onError);

    public PendingRequest RequestChangeNickname(Action<DResponse> onChangeNickname, Action<DResponse>? onErrorChangeNickName,
        string nickName) =>
        Ask(NetworkClient.ReqChangeNickname(nickName), onChangeNickname, onErrorChangeNickName);

    /// <summary>
    /// Takes the key of the existing account, and is the one migration request whose caller can
    /// handle an error.
    /// </summary>
    public PendingRequest RequestUserDataMigration(Action<DResponse> onUserDataMigration, Action<DResponse>? onErrorUserDatMigration,
        string existUserKey) =>
        Ask(NetworkClient.ReqUserDataMigration(existUserKey), onUserDataMigration, onErrorUserDatMigration);

    /// <summary>
    /// Needs the confirm key as well as the user key, in that order; both are strings.
    /// </summary>
    public PendingRequest RequestConfirmUserDataMigration(Action<DResponse> onUserDataMigration,
        string confirmKey, string migrationUserKey) =>
        Ask(NetworkClient.ReqConfirmUserDataMigration(confirmKey, migrationUserKey), onUserDataMigration);

    /// <summary>
    /// Sends the user key without a confirm key, unlike RequestConfirmUserDataMigration.
    /// </summary>
    public PendingRequest RequestForceUserDataMigration(Action<DResponse> onForceUserDataMigration, string migrationUserKey) =>
        Ask(NetworkClient.ReqForceUserDataMigration(migrationUserKey), onForceUserDataMigration);

    public PendingRequest RequestEnterTutorialLobby(Action<DResponse> onEnter) =>
        Ask(NetworkClient.ReqEnterTutorialLobby(), onEnter);

    /// <summary>
    /// The character's id goes out as given; whether it is one of those on offer isn't checked
    /// here.
    /// </summary>
    public PendingRequest RequestSelectTutorialCharacter(Action<DResponse> onResponse, int characterId) =>
        Ask(NetworkClient.ReqSelectTutorialCharacter(characterId), onResponse);

    public PendingRequest RequestTutorialReward(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqRequestTutorialReward(), onResponse);

    public PendingRequest RequestPlayPracticeTutorialStage(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqPlayPracticeTutorialStage(), onResponse);

    /// <summary>
    /// Reports the end of the practice stage without any result data, unlike
    /// RequestClearTutorialStage.
    /// </summary>
    public PendingRequest RequestClearPracticeTutorialStage(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqClearPracticeTutorialStage(), onResponse);

    public PendingRequest RequestPlayTutorialStage(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqPlayTutorialStage(), onResponse);

    /// <summary>
    /// Sends the stage's state, score, mission state and character states together, so the caller
    /// must have all four ready when the stage ends.
    /// </summary>
    public PendingRequest RequestClearTutorialStage(VORNA_ST_StageState stageState, VORNA_ST_StageScore stageScore,
        VORNA_ST_StageMissionState stageMissionState, List<VORNA_ST_StageCharacterState> stageCharacterStateList,
        Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqClearTutorialStage(stageState, stageScore, stageMissionState, stageCharacterStateList), onResponse);

    public PendingRequest RequestDoStoreReiview(Action<DResponse> onResponse) =>
        Ask(NetworkClient.ReqDoStoreReview(), onResponse);

    // Agreed names that nothing uses at present.
    public PendingRequest RequestLogout(Action<DResponse> onLogout) =>
        Ask(NetworkClient.ReqLogout(), onLogout);
}
