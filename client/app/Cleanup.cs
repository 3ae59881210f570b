using Vorna.Engine;

namespace Vorna;

/// <summary>What has to go before a restart or a new day. Each of them picks its steps.</summary>
public static class Cleanup
{
    /// <summary>Closes the popups, without their callbacks, and the top bar.</summary>
    public static void ClosePopups()
    {
        PopupManager.ForgetRetries();
        PopupManager.CloseAllPopup();
        PopupManager.ClearPopupManager();
        DCommonUI.Instance.SetActiveTopUI(false);
    }

    /// <summary>Everything that belongs to the player or to a screen, wherever it is kept.</summary>
    public static void ForgetPlayer()
    {
        foreach (var component in Find.All<IRestartable>(inactive: true)) component.OnRestart();
    }
}
