using Vorna.Engine;

namespace Vorna;

/// <summary>The buttons of a prototype stage's panel, which lead back to the lobby.</summary>
public sealed class DPrototypeTest : Component
{
    [Wired] private Button _pauseButton = null!, _lobbyButton = null!;

    // A prototype's scene may set these; the panel itself doesn't read them.
    [Wired] public DInGameController? _inGameControl;
    [Wired] public List<Sprite> _sprites = [];
    [Wired] public Image? _buttonImage;
    [Wired] public GameObject? _blank;

    public static void OnClickTimePause() => PopupManager.OpenPopupDialog("게임을 종료하시겠습니까 ?", OnClickReturnLobby);
    public static void OnClickReturnLobby() => SceneController.Instance.LoadSceneWithEyeCatch(VornaSceneName.Lobby, VornaSceneName.Loading);

    protected override void OnCreated()
    {
        _pauseButton.Clicked += OnClickTimePause;
        _lobbyButton.Clicked += OnClickReturnLobby;
    }
}
