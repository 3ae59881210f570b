using R3;
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>
/// Shows the stored notifies one after another in a fixed order: when the lobby appears, and when the network client asks for it.
/// Notifies that no step has taken are dropped at the end.
/// </summary>
public sealed class DLobbyNotifyControlSystem : Component
{
    private readonly DLobbyNotifyExecutor[] _lobbyNoticeList =
    [
        new DFirstQuibLoginNotifyExecutor(),
        new DEventNoticeNotifyExecutor(),
        new DFriendRankingRewardNotifyExecutor(),
        new DWeeklyHighScoreRewardNotifyExecutor(),
        new DToyMissionNotifyExecutor(),
        new DLoginPresenceRewardNotifyExecutor(),
        new DLoginConnectEventRewardNotifyExecutor(),
        new DAchievementLevelEventRewardNotifyExecutor(),
        new DFriendRankChangedNotifyExecutor(),
        new DRefreshedToyMissionInfoNotifyExecutor(),
        new DCompnayMissionNotifyExecutor(),
        new DMissionCollectItemEventNotifyExecutor(),
        new DDioramaStepUpNotifyExecutor(),
        new DTutorialNotifyExecutor(),
        new DDailyResetNotifyExecutor(),   // last, because earlier steps check whether its notify is still stored
    ];

    private DLobbyController _lobbyController = null!;

    public bool IsProcessing { get; private set; }

    /// <summary>The player pressed a button that leads elsewhere, so the run ends after the current step.</summary>
    public bool IsNeedDynamicSkip { get; internal set; }

    public void Init(DLobbyController lobbyController)
    {
        _lobbyController = lobbyController;
        DNetworkClient.ObservableNotificationStream.Where(message => message is ForceExecuteAllMessageNotify)
            .Subscribe(_ => StartRoutine(ExecuteAll())).AddTo(this);
    }

    public IEnumerator<Wait> ExecuteAll()
    {
        if (IsProcessing) yield break;
        (IsProcessing, IsNeedDynamicSkip) = (true, false);
        try
        {
            foreach (var step in _lobbyNoticeList)
            {
                if (IsNeedDynamicSkip) break;
                if (step.IsNeedSkipByDailyReset && DLobbyNotifyExecutor.IsExistDailyReset) continue;
                yield return Wait.For(StartRoutine(Run(step)));   // a routine of its own, so that a failure ends only the step
            }
        }
        finally
        {
            PopupManager?.SetBlindKeep(false);
            IsProcessing = false;
        }
        var app = App;
        app.IsFirstEnterLobby = false;
        app.ClearNotificationStorage();
        if (!app.DailyActionProcessor.IsCheckDailyResetDirection()) TutorialSystem.CheckLoadTutorial(EDRegisterTutorial.Notice);
    }

    private IEnumerator<Wait> Run(DLobbyNotifyExecutor step)
    {
        step.Initiailze(_lobbyController);
        yield return Wait.For(step.Execute());
    }
}
