using Vorna.Engine;

namespace Vorna;

/// <summary>Builds the lobby behind the loading screen, and shows its notices once it is visible.</summary>
public sealed class DLobbyController : Component
{
    /// <summary>Made from its template, unless the scene has one.</summary>
    [Wired] private DLobbyUIManager? _lobbyUI;

    /// <summary>Still switched off while the lobby is built.</summary>
    [Wired] public Camera MainCamera { get; set; } = null!;

    public DLobbyUIManager LobbyUI => _lobbyUI!;
    public DLobbyNotifyControlSystem? NoticeControlSystem { get; private set; }

    public IEnumerator<Wait> Initialize()
    {
        yield return Wait.For(ResourceSystem.InitializeLobby());
        InitLobbyUI();
        InitTutorial();
        InitNoticeControlSystem();
        DSoundPlayer.PlayBGM("BGM_Lobby_Common_1");
        PreparePopups();
    }

    // The UI is a child of this object because, during a daily reset, the active scene is the shutter's and not the lobby's.
    public void InitLobbyUI()
    {
        _lobbyUI ??= ResourceSystem.GetGameObjectResource(EDAssetBundle.LobbyObjects, "Lobby_Canvas")!.Instantiate(Transform)
            .Get<DLobbyUIManager>()!;
        _lobbyUI.Init(this);
    }

    /// <summary>Unpacks the popups' pictures in the background, so that they open without a delay.</summary>
    public static void PreparePopups() => Resources.PrepareAll(DPopupContainer.PopupPath.TrimEnd('/'));

    public void InitTutorial() => TutorialSystem.InitLobby(this);

    public void InitNoticeControlSystem()
    {
        NoticeControlSystem = new GameObject("NoticeControlSystem", Transform).Add<DLobbyNotifyControlSystem>();
        NoticeControlSystem.Init(this);
    }

    public IEnumerator<Wait> DoLobbyNotice()
    {
        if (NoticeControlSystem == null) yield break;
        yield return Wait.For(NoticeControlSystem.ExecuteAll());
        if (!TutorialSystem.IsOptionPopup) yield break;
        TutorialSystem.IsOptionPopup = false;
        DOptionPopup.Address.Open();
    }
}
