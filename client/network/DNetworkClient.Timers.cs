/*
 * Keeps two interval timers in step with the session and the current scene. KeepSession starts the
 * pings after a successful lobby response, while OnSceneEntered stops them in other scenes and
 * starts or stops the progress timer. Each timer lives in a property that is null while stopped,
 * and a restart always disposes the old one first.
 */
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using XDR;

namespace Vorna;

// Periodic requests: a ping in the lobby, and the stage progress of tracked players.
public sealed partial class DNetworkClient
{
    private static readonly TimeSpan PingInterval = TimeSpan.FromSeconds(60);
    private static readonly TimeSpan PlayingInterval = TimeSpan.FromSeconds(10);

    /// <summary>The state and score of the running stage; null outside a stage.</summary>
    public Func<(VORNA_ST_StageState State, VORNA_ST_StageScore Score)>? StageProgress { get; set; }

    private IDisposable? _sceneChanges;

    /// <summary>The running timers, or null.</summary>
    public IDisposable? PingScheduler { get; private set; }
    public IDisposable? PlayingStageScheduler { get; private set; }

    /// <summary>
    /// Send and Deliver both use this test to skip the request callbacks, so those stay paired.
    /// RequestCount still includes these messages.
    /// </summary>
    public static bool IsScheduleMessage(IMessage message) => message is VORNA_REQ_Ping or VORNA_REQ_PlayingStage;

    public void ResetPingScheduler()
    {
        // Without this, the old timer would lose its only reference and go on pinging beside the
        // new one.
        StopPingScheduler();
        PingScheduler = Observable.Interval(PingInterval).Subscribe(_ => ReqPing());
    }

    public void StopPingScheduler()
    {
        PingScheduler?.Dispose();
        PingScheduler = null;
    }

    /// <summary>Restarts the progress timer. Does nothing outside a stage run or for an untracked player.</summary>
    public void ResetPlayingStageScheduler()
    {
        if (StageSeq <= 0 || !User.IsTrackingTarget) return;
        // Comes after the check above, which leaves a running timer alone, but before the next
        // one, so a missing StageProgress does stop it. The delegate is captured here; assigning
        // another later affects only the next restart.
        StopPlayingStageScheduler();
        if (StageProgress is not { } progress) return;
        PlayingStageScheduler = Observable.Interval(PlayingInterval).Subscribe(_ =>
        {
            var (state, score) = progress();
            ReqPlayingStage(state, score);
        });
    }

    public void StopPlayingStageScheduler()
    {
        PlayingStageScheduler?.Dispose();
        PlayingStageScheduler = null;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _sceneChanges?.Dispose();
        StopPingScheduler();
        StopPlayingStageScheduler();
    }

    private void FollowScenes()
    {
        // Initialize may run again; a second subscription would handle each scene twice.
        _sceneChanges?.Dispose();
        _sceneChanges = SceneController.Instance.SceneMessageBroker.Receive<SceneHandler?>().Subscribe(OnSceneEntered);
    }

    private void OnSceneEntered(SceneHandler? scene)
    {
        if (scene == null) return;
        // Entering the lobby scene starts no pings; it only spares those that the lobby response
        // may already have started.
        if (scene.SceneName != VornaSceneName.Lobby)
            StopPingScheduler();
        if (scene.SceneName == VornaSceneName.Game)
            ResetPlayingStageScheduler();
        else
            StopPlayingStageScheduler();
    }
}
