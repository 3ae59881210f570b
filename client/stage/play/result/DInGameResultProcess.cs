using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Shows a stage's results in a series of popups, and then leaves for the next scene or another stage.</summary>
public sealed class DInGameResultProcess : DProcessBase<DInGameResultProcess>
{
    public enum ENUM_Process_Step
    {
        NONE = -1, FINISHED_EVENT, CHARACTER_EXP, RESULT, INGAME_INDICATOR, COLLECT_EVENT_REWARD, HIGH_SCORE,
        RANKUP, USER_LEVELUP, STAMP_MISSION_COMPLETE, COUNT
    }

    private const float POPUP_FLOOR_BLIND_ALPHA_IN_PROCESS = 0.85f, POPUP_FLOOR_BLIND_ALPHA_BASE = 0.8f;

    private bool _isRetry;
    private string _moveSceneName = VornaSceneName.Lobby;

    public override void Initialize()
    {
        base.Initialize();
        processCount = (int)ENUM_Process_Step.COUNT;
        _isRetry = false;
    }

    public void AddProcess(ENUM_Process_Step key, Action action) => AddProcess((int)key, action);

    /// <summary>The scene to load afterwards.</summary>
    public void SetMoveSceneName(string sceneName) => _moveSceneName = sceneName;

    /// <summary>Darkens the stage until the next scene loads, also between two popups.</summary>
    public void OpenBlindPopup()
    {
        PopupManager.SetFloorBlindAlpha(POPUP_FLOOR_BLIND_ALPHA_IN_PROCESS);
        PopupManager.SetBlindKeep(true);
        Find.First<HudFader>()?.IsStageOver = true;
    }

    /// <summary>Opens a step's popup. The next step follows when it closes, or at once if there is none to open.</summary>
    public void OpenStep<T>(PopupAddress<T> address, Action<T>? fill = null, IPopupComponent? component = null)
        where T : DPopupBase =>
        Fill(component == null ? address.Open(onClose: UpdateProcess) : address.OpenWith(component, onClose: UpdateProcess), fill);

    private void Fill<T>(T? popup, Action<T>? fill) where T : DPopupBase
    {
        if (popup == null) UpdateProcess();
        else fill?.Invoke(popup);
    }

    /// <summary>Shows the score and asks whether to play again.</summary>
    public void OnResClearStage(IPopupComponent component) =>
        Fill(DInGameLastScorePopup.Address.OpenWith(component), popup =>
            popup.OnCloseEvent = isRetry =>
            {
                _isRetry = isRetry;
                UpdateProcess();
            });

    /// <summary>Adds steps for the notifications that came with the result, so that the lobby doesn't show them again.</summary>
    public void AddProcessFriendRankOverTakeNotify(DInGameController inGameController)
    {
        var application = App;
        if (application.PopNotify<FriendRankOverTakeNotify>() is { } rank)
            AddProcess(ENUM_Process_Step.RANKUP, () =>
                Fill(DRankupPopup.Address.Open(), popup => popup.SetRankOverNoti(rank, UpdateProcess)));
        if (application.PopNotify<UserLevelUpNotify>() is { } level)
            AddProcess(ENUM_Process_Step.USER_LEVELUP, () =>
                OpenStep(DLevelUpPopup.Address, popup => popup.SetUserLevelUpData(level)));
        if (application.PopNotify<AchieveBestScoreNotify>() is { } best)
            AddProcess(ENUM_Process_Step.HIGH_SCORE, () => OpenStep(DHighScorePopoup.Address, popup =>
                popup.SetAchieveBestScoreNotify(best, inGameController)));
        if (application.PopNotify<MissionCollectItemEventFinishedNotify>() != null)
            AddProcess(ENUM_Process_Step.FINISHED_EVENT, () =>
            {
                var texts = StringDescriptor;
                PopupManager.OpenCommonTitlePopup(texts.GetString("All_Common_Title_Alert"),
                    texts.GetString("Event_CollectEvent_Desc_EventEndPopUp"), UpdateProcess);
            });
    }

    protected override void CompleteProcess()
    {
        base.CompleteProcess();
        if (!_isRetry)
        {
            Leave();
            return;
        }
        NetworkHandler.RequestEnterBoosterPopup(OpenBoosterPopup, null).OnEnded(() =>
        {
            if (!DBoosterPopup.Address.IsOpen) LeaveAfterNotice();
        });
    }

    /// <summary>Leaves the stage after a final server error, once the player has closed the notice.</summary>
    public void LeaveAfterNotice() => Find.First<DInGameController>()?.StartRoutine(LeaveWithoutPopups());

    private IEnumerator<Wait> LeaveWithoutPopups()
    {
        while (PopupManager.ActivePopupList.Count > 0) yield return Wait.Frame;
        Leave();
    }

    // The popup itself starts the next stage.
    private void OpenBoosterPopup(DResponse response) => DBoosterPopup.Address.Open(response, ResetBlind, () =>
    {
        DCommonUI.Instance.SetActiveTopUI(false);
        Leave();
    });

    private void Leave()
    {
        ResetBlind();
        SceneController.Instance.LoadSceneWithEyeCatch(_moveSceneName, VornaSceneName.Loading);
    }

    private static void ResetBlind() => PopupManager.SetFloorBlindAlpha(POPUP_FLOOR_BLIND_ALPHA_BASE);
}
