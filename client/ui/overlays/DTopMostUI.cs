namespace Vorna;

/// <summary>Messages above everything.</summary>
public sealed class DTopMostUI : DSingleton<DTopMostUI>
{
    public void OpenDailyResetUI() => SceneController.Instance.LoadSceneWithEyeCatch(VornaSceneName.Lobby, VornaSceneName.DailyReset, Enum_LoadSceneMode.Additive);
}
