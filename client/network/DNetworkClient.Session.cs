using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;
using XDR;

namespace Vorna;

// The session state, and the requests that depend on it.
public sealed partial class DNetworkClient
{
    private readonly VORNA_REQ_Ping _requestPing = new();

    /// <summary>The server's id of the last stage run, which is sent with each of its requests.</summary>
    public long StageSeq { get; private set; }

    /// <summary>The user key of the last successful login.</summary>
    public string UserKey { get; private set; } = "";

    /// <summary>All server notifications, on the main thread. They aren't replayed to later subscribers.</summary>
    public static Observable<IServerMessage> ObservableNotificationStream => PushDispatch.Notices;

    public void SendForceNotification(IServerMessage message) => PushDispatch.Notices.OnNext(message);

    /// <summary>Asks for all pending notifications to be shown now.</summary>
    public void ReqForceExecuteMessageAll() => SendForceNotification(new ForceExecuteAllMessageNotify());

    /// <summary>
    /// Parses the JSON data of an error. Calls <paramref name="onCatch"/> and returns null if there is none or onTry throws.
    /// </summary>
    public static T? ParseErrorMessage<T>(string errorMessage, Action<T>? onTry = null, Action? onCatch = null) where T : class
    {
        try
        {
            var data = JSON.FromJsonEx<T?>(errorMessage) ?? throw new FormatException("There is no data in the error's text.");
            onTry?.Invoke(data);
            return data;
        }
        catch (Exception)
        {
            onCatch?.Invoke();
            return null;
        }
    }

    public Observable<DResponse> ReqPing()
    {
        _requestPing.timestamp = DateUtil.GetUtcTimeStamp();
        return SendRequest(_requestPing);
    }

    /// <summary>Stops the pings and returns a local response, without contacting the server.</summary>
    public Observable<DResponse> ReqLogout()
    {
        StopPingScheduler();
        return Observable.Return(new DResponse { header = new() });
    }

    public Observable<DResponse> ReqEnterLobby() => SendRequest(new VORNA_REQ_EnterLobby { versionDict = _pushes.Versions });

    public Observable<DResponse> ReqEnterBoosterShop(List<string>? eventIdList) =>
        SendRequest(new VORNA_REQ_EnterBoosterShop { eventIdList = eventIdList ?? [] });

    public Observable<DResponse> ReqPlayStage(int boosterShopId, List<int>? boosterProductIdList, List<string>? eventIdList) =>
        SendRequest(new VORNA_REQ_PlayStage
        {
            boosterShopId = boosterShopId,
            boosterProductIdList = boosterProductIdList ?? [],
            eventIdList = eventIdList ?? [],
        });

    /// <summary>The shop id stays 0, because the server derives it from the stage run.</summary>
    public Observable<DResponse> ReqBuyStageContinueProduct(int productId) =>
        SendRequest(new VORNA_REQ_BuyStageContinueProduct { stageSeq = StageSeq, productId = productId });

    public Observable<DResponse> ReqClearStage(VORNA_ST_StageState stageState, VORNA_ST_StageScore stageScore,
        VORNA_ST_StageMissionState stageMissionState, List<VORNA_ST_StageCharacterState> stageCharacterStateList,
        List<int>? appliedBuffIdList, List<string>? appliedEventIdList) =>
        SendRequest(new VORNA_REQ_ClearStage
        {
            stageSeq = StageSeq,
            stageState = stageState,
            stageScore = stageScore,
            stageMissionState = stageMissionState,
            stageCharacterStateList = stageCharacterStateList,
            appliedBuffIdList = appliedBuffIdList ?? [],
            appliedEventIdList = appliedEventIdList ?? [],
        });

    public Observable<DResponse> ReqInGameLog(VORNA_REQ_InGameLog message) =>
        User.IsTrackingTarget ? SendRequest(message) : ForceReturn(message, new InGameLog());

    public Observable<DResponse> ReqSystemDumpLog(VORNA_REQ_SystemDumpLog message) =>
        User.IsTrackingTarget ? SendRequest(message) : ForceReturn(message, new SystemDumpLog());

    /// <summary>Delivers a successful response in the next frame, without contacting the server.</summary>
    public Observable<DResponse> ForceReturn(IMessage requestMessage, IServerMessage responseMessage)
    {
        var answers = new Subject<DResponse>();
        var response = new DResponse { header = new(), requestMessage = requestMessage };
        response.responseMessage.Add(responseMessage);
        MainThread.Post(() =>
        {
            answers.OnNext(response);
            answers.OnCompleted();
        });
        return answers;
    }

    // Dispatches on the request's class rather than in the caller, so that retries are handled like first attempts.
    private void KeepSession(IMessage request, DResponse response)
    {
        if (request is VORNA_REQ_QuitStage)
            StopPlayingStageScheduler();
        if (response.HasError) return;
        switch (request)
        {
            case VORNA_REQ_Login login when response.GetResponseMessage<Login>() is { } player:
                UserKey = login.userKey;
                _requestHeader.userNo = player.userNo;
                _requestHeader.sessionId = player.sessionId;
                OfflineDataManager.SetUserNo(player.userNo);
                User.UpdateData(player);
                break;
            case VORNA_REQ_EnterLobby:
                ResetPingScheduler();
                break;
            case VORNA_REQ_EnterTutorialLobby:
                StopPingScheduler();
                break;
            case VORNA_REQ_PlayPracticeTutorialStage:
                StageSeq = response.GetResponseMessage<PlayPracticeTutorialStage>()?.stageSeq ?? StageSeq;
                StopPingScheduler();
                break;
            case VORNA_REQ_PlayTutorialStage:
                StageSeq = response.GetResponseMessage<PlayTutorialStage>()?.stageSeq ?? StageSeq;
                break;
            case VORNA_REQ_PlayStage:
                StageSeq = response.GetResponseMessage<PlayStage>()?.stageSeq ?? StageSeq;
                StopPingScheduler();
                break;
            case VORNA_REQ_PauseStage or VORNA_REQ_ClearStage:
                StopPlayingStageScheduler();
                break;
            case VORNA_REQ_ContinueStage:
                ResetPlayingStageScheduler();
                break;
        }
    }
}
