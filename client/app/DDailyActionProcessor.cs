namespace Vorna;

/// <summary>
/// Begins the new day. When the server tells of it, the player confirms a message and the lobby is opened anew behind a shutter; that
/// waits until it interrupts neither the lobby's notices nor a tutorial nor a popup.
/// </summary>
public sealed class DDailyActionProcessor : IDisposable
{
    /// <summary>The day has begun and waits for a good moment.</summary>
    public bool IsNeedDailyReset { get; set; }

    public static int DAILY_RESET_HOUR => DDataManager.Instance.GameData.GlobalDescriptorManager.DailyResetHour;

    public DDailyActionProcessor() => DPopupManager.Instance.OnPopupClear += OnPopupAllClose;

    public void Dispose()
    {
        if (DPopupManager.Instance is { } popups) popups.OnPopupClear -= OnPopupAllClose;
    }

    public void Initailize() => CheckAndUpdateDailyResetData();

    /// <summary>Keeps the marks that hold for a day.</summary>
    public void CheckAndUpdateDailyResetData() => DApplicationVorna.At<DLocalStorage>().CheckAndUpdateNextResetTime(DAILY_RESET_HOUR);

    public void OnEnterLobby() { }
    public void OnExitLobby() => IsNeedDailyReset = false;
    public void StartInGame() => IsNeedDailyReset = false;

    public bool CanStartReset()
    {
        if (!SceneController.Instance.IsLoadedScene(VornaSceneName.Lobby)) return false;
        if (SceneController.Instance.GetSceneHandler<LobbySceneHandler>(VornaSceneName.Lobby) is not { IsNoticeProcessing: false })
            return false;
        if (DTutorialSystem.Instance.IsTutorialPlay() || DPopupManager.Instance.HasRetries) return false;
        if (DPopupManager.Instance.ActivePopupList.Count == 0) return true;
        return DBoosterPopup.Address.Active is { IsPlayingDirection: false };
    }

    /// <summary>True when a day that was waiting begins now.</summary>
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
        DApplicationVorna.Instance.IsFirstEnterLobby = true;
        DTopMostUI.Instance.OpenDailyResetUI();
    }

    private void OnPopupAllClose(Type lastPopup) => IsCheckDailyResetDirection();
}
