namespace Vorna;

/// <summary>A stage without a server, which starts immediately and never ends.</summary>
public sealed class DInGameConfigure_SceneTest : DInGameConfigure
{
    public override void StartStage()
    {
        UseFullRules();
        _inGameController.GameManager.StartDirector = _inGameController.InGameUI!.StartDirection.PlayImmediately;
        _inGameController.GameManager.GameOver = () => { };
        _inGameController.GameManager.StartGame();
    }

    public override void ClearStage() { }
}
