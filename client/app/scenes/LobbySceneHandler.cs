/*
 * Runs as a series of steps called by SceneController: the server request, the building of the
 * lobby, the finish, and the notices after the fade-in. The controller found in OnCreated is used
 * by the later steps, so it must be in the scene by then. Heart refreshing on app pause is
 * switched on at the finish and off again when the scene is destroyed.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Enters the lobby on the server and builds it. Its notices start after the fade-in.</summary>
public sealed class LobbySceneHandler : SceneHandler
{
    private DLobbyController? _lobbyController;
    private bool _finishResponse;

    /// <summary>True while the notice chain runs, and before it exists.</summary>
    public bool IsNoticeProcessing => _lobbyController?.NoticeControlSystem is not { IsProcessing: false };

    protected override void OnCreated()
    {
        _lobbyController = Find.ByName("LobbyController")?.Get<DLobbyController>();
        DailyActionProcessor.OnEnterLobby();
    }

    public override IEnumerator<Wait> DoRequestServer()
    {
        DailyActionProcessor.CheckAndUpdateDailyResetData();
        NetworkHandler.RequestEnterLobby(OnResEnterLobby);
        // Holds back DoStartLoad until the callback has set the flag, so the lobby is built only
        // after the server has answered.
        yield return Wait.Until(() => _finishResponse);
    }

    private void OnResEnterLobby(DResponse response) => _finishResponse = true;

    public override IEnumerator<Wait> DoStartLoad()
    {
        yield return Wait.For(_lobbyController!.Initialize());
        // The camera is enabled only once the controller has finished, so it doesn't show a
        // half-built lobby.
        _mainCamera!.Enabled = true;
    }

    public override IEnumerator<Wait> DoFinishLoad(object? param)
    {
        yield return Wait.For(base.DoFinishLoad(param));
        DApplicationVorna.At<DHeartControlSystem>().CanRefreshHeartInfoOfAppPause = true;
    }

    public override void AfterLoadingFadeOut()
    {
        DCommonUI.Instance?.SetActiveTopUI(true);
        DApplicationVorna.At<DEventControlSystem>().ResetEventIds();
        StartRoutine(_lobbyController!.DoLobbyNotice());
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PopupManager?.SetBlindKeep(false);
        // A missing system is skipped here, so that the rest of the teardown still runs.
        if (DApplicationVorna.At<DHeartControlSystem>() is { } hearts) hearts.CanRefreshHeartInfoOfAppPause = false;
        App?.DailyActionProcessor?.OnExitLobby();
    }

    // Agreed names that nothing uses at present.
    public DLobbyController? GetLobbyController() => _lobbyController;
}
