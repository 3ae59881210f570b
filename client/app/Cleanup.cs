using Vorna.Engine;

namespace Vorna;

/// <summary>What has to go before a restart, another scene or a new day. Each of them picks its steps.</summary>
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

    /// <summary>What the last scene showed, once that scene is gone.</summary>
    public static void UnloadContent()
    {
        DApplicationVorna.At<DSnapShotManager>().Dispose();
        DUIEventUtil.ClearRegistedBtns();
        DEffectSystem.Instance.ClearPool();
        PopupManager.ClearPopupManager();
        ResourceSystem.UnloadSpecificResources(true);
    }
}
