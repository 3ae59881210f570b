using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Closes a shutter over the lobby, re-enters the lobby on the server, and opens the shutter on the reloaded lobby.</summary>
public sealed class DailyResetSceneHandler : SceneHandler
{
    private const string ShutterSound = "SFX_UI_Popup_Shutter";

    [Wired] private ClipPlayer _animation = null!;
    [Wired] private RawImage _lastPicture = null!;

    private Action? _onCompleted;

    // A narrow window is taller than the shutter.
    protected override void OnCreated() => _animation.Transform.LocalScale *= Screen.Height / Screen.DesignHeight;

    public override IEnumerator<Wait> DoFinishLoad(object? param)
    {
        yield return Wait.For(base.DoFinishLoad(param));
        ShowLastPicture();
        DCommonUI.Instance.SetActiveTopUI(false);
        if (param is EyeCatchSceneData next) NextSceneLoad(next.nextSceneName, next.OnComplete);
    }

    // Shows a screenshot, because the lobby and its bar are gone before the shutter is down.
    private void ShowLastPicture()
    {
        _lastPicture.Texture = new Texture(Screen.Capture(), "Last picture");
        _lastPicture.Part = new Rect(Screen.Left / Screen.PixelWidth, 0, 1 - 2 * Screen.Left / Screen.PixelWidth, 1);
    }

    private void NextSceneLoad(string nextScene, Action? onCompleted)
    {
        _onCompleted = onCompleted;
        StartRoutine(DoShutDown(nextScene));
    }

    private IEnumerator<Wait> DoShutDown(string nextScene)
    {
        _animation.Play("shut_down");
        DSoundPlayer.PlaySound(ShutterSound);
        yield return Wait.Frame;
        SceneController.Instance.UnloadScene(nextScene);
        PopupManager.ForgetRetries();
        PopupManager.CloseAllPopup();
        yield return Wait.For(PopupManager.DoDestroyPopups());
        yield return Wait.Seconds(0.5f);
        NetworkHandler.RequestEnterLobby(OnResEnterLobby);
    }

    private void OnResEnterLobby(DResponse response)
    {
        // If the client noticed the new day before the server did, this notification would trigger a second reset.
        App.PopNotify<DailyResetNotify>();
        OpenDoor();
    }

    private void OpenDoor() => SceneController.Instance.LoadSceneAsync(VornaSceneName.Lobby, Enum_LoadSceneMode.Additive, () =>
    {
        StopRoutines();
        StartRoutine(DoOpenDoor());
        _onCompleted?.Invoke();
        SceneController.Instance.GetSceneHandler<SceneHandler>(VornaSceneName.Lobby)?.AfterLoadingFadeOut();
    });

    private IEnumerator<Wait> DoOpenDoor()
    {
        yield return Wait.Seconds(0.2f);
        _lastPicture.GameObject.SetActive(false);
        _animation.Play("shut_open");
        DSoundPlayer.PlaySound(ShutterSound);
        yield return Wait.Seconds(1);
        SceneController.Instance.UnloadScene(VornaSceneName.DailyReset);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _lastPicture.Texture?.Dispose();
    }
}
