using R3;
using Vorna.Engine;
using Vorna.Protocol;
using XDR;

namespace Vorna;

// Requests that go out by themselves: a ping in the lobby, and the progress of a stage when the server watches the player.
public sealed partial class DNetworkClient
{
    static readonly TimeSpan pingInterval = TimeSpan.FromSeconds(60);
    static readonly TimeSpan playingInterval = TimeSpan.FromSeconds(10);

    IDisposable? pingScheduler;
    IDisposable? playingStageScheduler;
    IDisposable? sceneChanges;

    public static bool IsScheduleMessage(IMessage message) => message is VORNA_REQ_Ping or VORNA_REQ_PlayingStage;

    public void ResetPingScheduler()
    {
        StopPingScheduler();
        pingScheduler = Observable.Interval(pingInterval).Subscribe(_ => ReqPing());
    }

    public void StopPingScheduler()
    {
        pingScheduler?.Dispose();
        pingScheduler = null;
    }

    /// <summary>Begins the ten seconds anew. A run or player that is not watched leaves the timer as it is.</summary>
    public void ResetPlayingStageScheduler()
    {
        if (StageSeq <= 0 || !DDataManager.Instance.UserData.IsTrackingTarget)
            return;
        StopPlayingStageScheduler();
        if (Find.First<DInGameController>() is { } stage)
            playingStageScheduler = Observable.Interval(playingInterval).Subscribe(_ => ReqPlayingStage(stage.StageState.Get(), stage.GameManager.GetCurrentStageScore()));
    }

    public void StopPlayingStageScheduler()
    {
        playingStageScheduler?.Dispose();
        playingStageScheduler = null;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        sceneChanges?.Dispose();
        StopPingScheduler();
        StopPlayingStageScheduler();
    }

    void FollowScenes()
    {
        sceneChanges?.Dispose();
        sceneChanges = SceneController.Instance.SceneMessageBroker.Receive<SceneHandler?>().Subscribe(OnSceneEntered);
    }

    void OnSceneEntered(SceneHandler? scene)
    {
        if (scene == null)
            return;
        if (scene.SceneName != VornaSceneName.Lobby)
            StopPingScheduler();
        if (scene.SceneName == VornaSceneName.Game)
            ResetPlayingStageScheduler();
        else
            StopPlayingStageScheduler();
    }
}
