/*
 * Polls the back key each frame on Android and passes accepted presses to OnInputBackKey. That
 * method handles one thing per press, in order: an open publisher screen, an open quit question,
 * and last a new question. Only the game, lobby and loading scenes allow the question.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The back key asks whether to leave the game, and pauses a stage for it; a second press closes the question.</summary>
public sealed class DAndroidBackKeyControlSystem : Component, IVornaComponent
{
    private const double Interval = 0.1;

    private DInGameController? _ingameController;
    private bool _isWatching;
    private double _next;

    public void Init() => _isWatching = Device.Platform == "Android";

    /// <summary>The stage that the key pauses.</summary>
    public void SetIngameController(DInGameController? controller) => _ingameController = controller;

    protected override void OnFrame()
    {
        // Further presses within 0.1 seconds of an accepted one are ignored, so one press can't
        // open and close the question.
        if (!_isWatching || !Input.IsPressed(Key.Escape) || Clock.Time < _next) return;
        _next = Clock.Time + Interval;
        OnInputBackKey();
    }

    public void OnInputBackKey()
    {
        if (PublisherScreen.CloseIfOpen()) return;
        var scenes = SceneController.Instance;
        bool isInStage = scenes.IsLoadedScene(VornaSceneName.Game);
        if (!isInStage && !scenes.IsLoadedScene(VornaSceneName.Lobby) && !scenes.IsLoadedScene(VornaSceneName.Loading))
            return;
        if (DTopMostUI.Instance.IsActiveAppQuitUI())
        {
            DTopMostUI.Instance.CloseAppQuitUI();
            return;
        }
        DTopMostUI.Instance.OpenAppQuitUI();
        // In the listed states, or without a controller, the question still opens but the stage
        // isn't paused.
        if (isInStage
            && _ingameController?.GetCurrState() is not
                (null or DInGameState_Init or DInGameState_Skill or DInGameState_LastBonus or DInGameState_GameOver))
            _ingameController.InGameUI?.PauseInGame();
    }
}
