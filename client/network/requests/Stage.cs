/*
 * Sends the requests that take a stage from the booster popup through play to its clearing. Those
 * whose answer matters go through Ask and return a PendingRequest; pause, continue, quit and the
 * log go to NetworkClient alone and leave the caller nothing to wait on. The booster shop and
 * clear requests read the event ids from DEventControlSystem at the moment of the call, so the ids
 * must be set before it.
 */
using Vorna.Protocol;
using VORNA.Network.Request;

namespace Vorna;

// A stage from its booster shop to its end.
public sealed partial class DNetworkHandler
{
    public PendingRequest RequestEnterBoosterPopup(Action<DResponse> onEnterStage, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqEnterBoosterShop(DApplicationVorna.At<DEventControlSystem>().GetEventIds()), onEnterStage, onError);

    /// <summary>"Event finished" goes to the response callback; other errors open the error popup.</summary>
    public PendingRequest RequestBuyContinueProduct(int productId, Action<DResponse> onResponse)
    {
        // A finished event reaches the same callback as a success, so onResponse must check
        // ErrorCode before it reads the message.
        return Ask(NetworkClient.ReqBuyStageContinueProduct(productId), onResponse, answer =>
        {
            if (answer.ErrorCode == (int)VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED) onResponse(answer);
            else OnUnhandledError?.Invoke(answer);
        });
    }

    public PendingRequest RequestClearStage(VORNA_ST_StageState stageState, VORNA_ST_StageScore stageScore,
        VORNA_ST_StageMissionState stageMissionState,
        List<VORNA_ST_StageCharacterState> stageCharacterStateList, Action<DResponse> onClearStage)
    {
        // The buffs come from InGameData, not from the caller, so the stage's BuffList must still
        // be in place when the clear is sent.
        var buffIds = InGameData.BuffList.ConvertAll(buff => buff.buffId);
        return Ask(NetworkClient.ReqClearStage(stageState, stageScore, stageMissionState, stageCharacterStateList,
            buffIds, DApplicationVorna.At<DEventControlSystem>().GetEventIds()), onClearStage);
    }

    // The responses to these are ignored.
    public void RequestPauseStage() => NetworkClient.ReqPauseStage();

    public void RequestContinueStage() => NetworkClient.ReqContinueStage();

    public void RequestQuitStage() => NetworkClient.ReqQuitStage();

    public void RequestInGameLog(VORNA_REQ_InGameLog inGameLog, Action<DResponse>? onResponse = null) =>
        NetworkClient.ReqInGameLog(inGameLog);

    /// <summary>
    /// The event ids are the caller's: DBoosterPopup keeps the list it passes, to put it back after
    /// an error.
    /// </summary>
    public PendingRequest RequestPlayStage(int boosterShopId, List<int> boosterProductIdList, List<string> eventIdList,
        Action<DResponse> onPlayStage, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqPlayStage(boosterShopId, boosterProductIdList, eventIdList), onPlayStage, onError);

    public PendingRequest RequestEnterContinuePopup(Action<DResponse> onResponse, Action<DResponse>? onError = null) =>
        Ask(NetworkClient.ReqEnterStageContinueShop(), onResponse, onError);

    // Agreed names that nothing uses at present.
    /// <summary>Starts a stage from an existing response.</summary>
    public void ResponsePlayStageByEditUI(DResponse response)
    {
        // The response must hold a PlayStage message; without one this line throws, before any
        // scene is loaded.
        User.UpdateBestScore(response.GetResponseMessage<PlayStage>()!.weeklyBestScore);
        SceneController.Instance.LoadSceneWithEyeCatch(VornaSceneName.Game, VornaSceneName.Loading);
    }
}
