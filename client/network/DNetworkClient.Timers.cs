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

    /// <summary>Gives the present state and score of the stage being played; none while no stage is.</summary>
    public Func<(VORNA_ST_StageState State, VORNA_ST_StageScore Score)>? PlayProgress { get; set; }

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
        if (PlayProgress is not { } progress)
            return;
        playingStageScheduler = Observable.Interval(playingInterval).Subscribe(_ =>
        {
            var (state, score) = progress();
            ReqPlayingStage(state, score);
        });
    }

    public void StopPlayingStageScheduler()
    {
        playingStageScheduler?.Dispose();
        playingStageScheduler = null;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Scenes.Loaded -= OnSceneLoaded;
        StopPingScheduler();
        StopPlayingStageScheduler();
    }

    void FollowScenes()
    {
        Scenes.Loaded -= OnSceneLoaded;
        Scenes.Loaded += OnSceneLoaded;
    }

    void OnSceneLoaded(Scene scene)
    {
        if (scene.Name != "_Lobby")
            StopPingScheduler();
        if (scene.Name == "_Game")
            ResetPlayingStageScheduler();
        else
            StopPlayingStageScheduler();
    }
}
