/*
 * Gives the states of a stage their controller and its two managers; Initialize must run before a
 * state uses them.
 */
namespace Vorna;

/// <summary>A state of the stage.</summary>
public abstract class DInGameState : DStateBase
{
    protected DInGameController _inGameController = null!;

    protected DBoardManager BoardManager => _inGameController.BoardManager;
    protected DGameManager GameManager => _inGameController.GameManager;

    public void Initialize(DInGameController inGameController) => _inGameController = inGameController;
}
