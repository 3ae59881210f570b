using Vorna.Engine;

namespace Vorna;

/// <summary>Builds a stage behind the loading screen and starts it after the fade-in.</summary>
public sealed class GameSceneHandler : SceneHandler
{
    private const float BUFFERING_DURATION = 0;

    private DInGameController? _inGameController;

    protected override void OnCreated() => _inGameController = Find.ByName("InGameController")?.Get<DInGameController>();

    // Only has an effect if the game was started directly in this scene.
    protected override void OnStarted() => StartRoutine(SceneController.Instance.LoadSceneSelf(this));

    public override IEnumerator<Wait> DoStartLoad() => _inGameController!.Initialize();

    public override IEnumerator<Wait> DoBuffering() { yield return Wait.Seconds(BUFFERING_DURATION); }

    public override IEnumerator<Wait> DoFinishLoad(object? param)
    {
        yield return Wait.For(base.DoFinishLoad(param));
        DCommonUI.Instance?.SetActiveTopUI(false);
    }

    public override void AfterLoadingFadeOut()
    {
        var stage = App.InGameConfigure!;
        stage.SetInGameController(_inGameController!);
        stage.StartStage();
    }
}
