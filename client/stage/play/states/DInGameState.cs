namespace Vorna;

/// <summary>A state of the stage.</summary>
public abstract class DInGameState : DStateBase
{
    protected DInGameController _inGameController = null!;

    protected static DInGameData InGameData => DDataManager.Instance.InGameData;
    protected DBoardManager BoardManager => _inGameController.BoardManager;
    protected DGameManager GameManager => _inGameController.GameManager;

    public void Initialize(DInGameController inGameController) => _inGameController = inGameController;
}
