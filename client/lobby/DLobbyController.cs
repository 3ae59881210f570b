using Vorna.Engine;

namespace Vorna;

/// <summary>Builds the lobby behind the loading screen, and has it show its notices once it can be seen.</summary>
public sealed class DLobbyController : Component
{
    /// <summary>Made from its template, unless the scene has one.</summary>
    [Wired] private DLobbyUIManager? _lobbyUI;

    /// <summary>Still switched off while the lobby is built.</summary>
    [Wired] public Camera MainCamera { get; set; } = null!;

    public DLobbyUIManager LobbyUI => _lobbyUI!;
    public DLobbyNotifyControlSystem? NoticeControlSystem { get; private set; }

    private static DResourceSystem ResourceSystem => DResourceSystem.Instance;
    private static DTutorialSystem TutorialSystem => DTutorialSystem.Instance;

    public IEnumerator<Wait> Initialize()
    {
        yield return Wait.For(ResourceSystem.InitializeLobby());
        InitLobbyUI();
        InitTutorial();
        InitNoticeControlSystem();
        DSoundPlayer.PlayBGM("BGM_Lobby_Common_1");
        PreparePopups();
    }

    // All of the lobby hangs below this object: behind the shutter of a new day, the active scene is not the lobby's.
    public void InitLobbyUI()
    {
        _lobbyUI ??= ResourceSystem.GetGameObjectResource(EDAssetBundle.LobbyObjects, "Lobby_Canvas")!.Instantiate(Transform)
            .Get<DLobbyUIManager>()!;
        _lobbyUI.Init(this);
    }

    /// <summary>Has their pictures unpacked in the background, so that no popup makes the player wait for that.</summary>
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
