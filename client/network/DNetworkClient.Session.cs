using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;
using XDR;

namespace Vorna;

// What the client keeps between requests, and the requests that need more than their arguments.
public sealed partial class DNetworkClient
{
    private readonly VORNA_REQ_Ping _requestPing = new();

    /// <summary>The server's number of the stage run that was started last; every request of the run carries it.</summary>
    public long StageSeq { get; private set; }

    /// <summary>The user key of the last successful login.</summary>
    public string UserKey { get; private set; } = "";

    /// <summary>Everything that the server announces, on the main thread; nothing is repeated for those who come later.</summary>
    public static Observable<IServerMessage> ObservableNotificationStream => PushDispatch.Notices;

    public void SendForceNotification(IServerMessage message) => PushDispatch.Notices.OnNext(message);

    /// <summary>Asks for all waiting notices to be shown now.</summary>
    public void ReqForceExecuteMessageAll() => SendForceNotification(new ForceExecuteAllMessageNotify());

    /// <summary>
    /// Reads the data that some errors carry as JSON. Null, after <paramref name="onCatch"/>, when there is none or onTry fails.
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

    /// <summary>Ends the pings. The server is not told; the answer is made here, at once.</summary>
    public Observable<DResponse> ReqLogout()
    {
        StopPingScheduler();
        return Observable.Return(new DResponse { header = new Header { errMessage = "" } });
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

    /// <summary>The server knows the run's shop by the run, so that its shop id stays 0.</summary>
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
        DDataManager.Instance.UserData.IsTrackingTarget ? SendRequest(message) : ForceReturn(message, new InGameLog());

    public Observable<DResponse> ReqSystemDumpLog(VORNA_REQ_SystemDumpLog message) =>
        DDataManager.Instance.UserData.IsTrackingTarget ? SendRequest(message) : ForceReturn(message, new SystemDumpLog());

    /// <summary>A good answer in the next frame without asking anybody.</summary>
    public Observable<DResponse> ForceReturn(IMessage requestMessage, IServerMessage responseMessage)
    {
        var answers = new Subject<DResponse>();
        var response = new DResponse { header = new Header { errMessage = "" }, requestMessage = requestMessage };
        response.responseMessage.Add(responseMessage);
        MainThread.Post(() =>
        {
            answers.OnNext(response);
            answers.OnCompleted();
        });
        return answers;
    }

    // By the request's class and not by who sent it, so that a retry counts like the first attempt.
    private void KeepSession(IMessage request, DResponse response)
    {
        if (request is VORNA_REQ_QuitStage)
            StopPlayingStageScheduler();
        if (response.HasError)
            return;
        switch (request)
        {
            case VORNA_REQ_Login login when response.GetResponseMessage<Login>() is { } player:
                UserKey = login.userKey;
                _requestHeader.userNo = player.userNo;
                _requestHeader.sessionId = player.sessionId;
                OfflineDataManager.SetUserNo(player.userNo);
                DDataManager.Instance.UserData.UpdateData(player);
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
