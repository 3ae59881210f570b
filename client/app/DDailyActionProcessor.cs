namespace Vorna;

/// <summary>
/// Handles the daily reset. When the server announces it, the player confirms a message and the lobby reloads behind a shutter. This is
/// postponed while the lobby's notices, a tutorial or a popup are in progress.
/// </summary>
public sealed class DDailyActionProcessor : IDisposable
{
    /// <summary>A daily reset is pending.</summary>
    public bool IsNeedDailyReset { get; set; }

    /// <summary>From the press on Play until the scene has changed or the request has failed. No reset begins meanwhile.</summary>
    public bool IsStageStarting { get; set; }

    public static int DAILY_RESET_HOUR => GameData.GlobalDescriptorManager.DailyResetHour;

    public DDailyActionProcessor() => PopupManager.OnPopupClear += OnPopupAllClose;

    public void Dispose()
    {
        if (PopupManager is { } popups) popups.OnPopupClear -= OnPopupAllClose;
    }

    public void Initailize() => CheckAndUpdateDailyResetData();

    /// <summary>Clears the per-day flags if their day has ended.</summary>
    public void CheckAndUpdateDailyResetData() => LocalStorage.CheckAndUpdateNextResetTime(DAILY_RESET_HOUR);

    public void OnEnterLobby() => IsStageStarting = false;
    public void OnExitLobby() => LeaveToNextLobby();

    /// <summary>The server has granted a stage.</summary>
    public void StartInGame() => LeaveToNextLobby();

    /// <summary>The new day, if one is pending, begins with the next lobby, which shows its notices.</summary>
    private void LeaveToNextLobby()
    {
        if (IsNeedDailyReset) App.IsFirstEnterLobby = true;
        IsNeedDailyReset = false;
    }

    public bool CanStartReset()
    {
        if (IsStageStarting || !SceneController.Instance.IsLoadedScene(VornaSceneName.Lobby))
            return false;
        if (SceneController.Instance.GetSceneHandler<LobbySceneHandler>(VornaSceneName.Lobby) is not { IsNoticeProcessing: false })
            return false;
        if (TutorialSystem.IsTutorialPlay() || PopupManager.HasRetries) return false;
        if (PopupManager.ActivePopupList.Count == 0) return true;
        return DBoosterPopup.Address.IsOpen;
    }

    /// <summary>Starts a pending daily reset if possible, and returns whether it did.</summary>
    public bool IsCheckDailyResetDirection()
    {
        if (!IsNeedDailyReset || !CanStartReset()) return false;
        DoDailyResetDirection();
        return true;
    }

    /// <summary>Shows the message; its button closes the shutter.</summary>
    public void DoDailyResetDirection()
    {
        CheckAndUpdateDailyResetData();
        IsNeedDailyReset = false;
        App.IsFirstEnterLobby = true;
        DTopMostUI.Instance.OpenDailyResetUI();
    }

    private void OnPopupAllClose(Type lastPopup) => IsCheckDailyResetDirection();
}
