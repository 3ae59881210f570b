using Vorna.Engine;

namespace Vorna;

/// <summary>Closes a shutter over the lobby, has the server begin the day, and opens it on a new lobby.</summary>
public sealed class DailyResetSceneHandler : SceneHandler
{
    private const string ShutterSound = "SFX_UI_Popup_Shutter";

    [Wired] private ClipPlayer _animation = null!;

    private Action? _onCompleted;

    public override IEnumerator<Wait> DoFinishLoad(object? param)
    {
        yield return Wait.For(base.DoFinishLoad(param));
        DCommonUI.Instance.SetActiveTopUI(false);
        if (param is EyeCatchSceneData next) NextSceneLoad(next.nextSceneName, next.OnComplete);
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
        DPopupManager.Instance.CloseAllPopup();
        yield return Wait.For(DPopupManager.Instance.DoDestroyPopups());
        yield return Wait.Seconds(0.5f);
        DNetworkHandler.Instance.RequestEnterLobby(OnResEnterLobby);
    }

    private void OnResEnterLobby(DResponse response) => OpenDoor();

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
        _animation.Play("shut_open");
        DSoundPlayer.PlaySound(ShutterSound);
        yield return Wait.Seconds(1);
        SceneController.Instance.UnloadScene(VornaSceneName.DailyReset);
    }
}
