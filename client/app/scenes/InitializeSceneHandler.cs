/*
 * Checks three Android permissions, asks for those that are missing, and starts the publisher's
 * service once none is missing or the request has succeeded. The service's callback reports the
 * start-up steps and loads the intro scene. The chain begins in OnStarted because this scene is
 * entered through LoadSceneImmediately, which doesn't call the Do... steps.
 */
using Quartzfen;
using Vorna.Protocol;
using static Quartzfen.Constants.Android.Permission;

namespace Vorna;

/// <summary>Requests device permissions and starts the publisher's services.</summary>
public sealed class InitializeSceneHandler : SceneHandler
{
    protected override void OnStarted()
    {
        PopupCameraFoucusOnMe();   // for error dialogs during start-up
        var missing = NativePluginProxy.Instance.HasPermissions([READ_PHONE_STATE, WRITE_EXTERNAL_STORAGE, GET_ACCOUNTS]);
        if (missing.Count == 0)
        {
            InitQuibService();
            return;
        }
        NativePluginProxy.Instance.GrantRuntimePermissions(missing, new() { Callback = OnPermissionsAnswered });
    }

    private static void OnPermissionsAnswered(object answer)
    {
        // An answer of another type, null or any other response code ends the game.
        if (answer is Response { responseCode: (int)Constants.ResponseCode.SUCCESS }) InitQuibService();
        else App.Quit();
    }

    private static void InitQuibService() => Publisher.InitQuibService(() =>
    {
        Publisher.UserInflowIndex(VORNA_ENUM_GameFlow.SPLASH, VORNA_ENUM_GameFlow.SDK_INIT_S,
            VORNA_ENUM_GameFlow.SDK_INIT_E);
        CompleteQuibInitailze();
    });

    private static void CompleteQuibInitailze() => SceneController.Instance.LoadSceneImmediately(VornaSceneName.Intro);
}
