using Vorna.Engine;

namespace Vorna;

/// <summary>Builds the lobby and shows its notices.</summary>
public sealed class DLobbyController : Component
{
    [Wired] private DLobbyUIManager _lobbyUI = null!;

    public DLobbyUIManager LobbyUI => _lobbyUI;
    public DLobbyNotifyControlSystem? NoticeControlSystem { get; private set; }

    public IEnumerator<Wait> Initialize()
    {
        yield return Wait.For(DResourceSystem.Instance.InitializeLobby());
        _lobbyUI.Init();
        NoticeControlSystem = new();
        DSoundPlayer.PlayBGM("BGM_Lobby_Common_1");
    }

    /// <summary>Runs through what is new, then begins the new day if it waits.</summary>
    public IEnumerator<Wait> DoLobbyNotice()
    {
        DApplicationVorna.Instance.IsFirstEnterLobby = false;
        DApplicationVorna.Instance.ClearNotificationStorage();
        DApplicationVorna.Instance.DailyActionProcessor.IsCheckDailyResetDirection();
        yield break;
    }
}
