/*
 * Gives each state the controller it works on, which Initialize must set before the state is used.
 */
namespace Vorna;

/// <summary>What a stage is busy with.</summary>
public abstract class DInGameState : DStateBase
{
    protected DInGameController _inGameController = null!;

    /// <summary>
    /// Looked up on each access, because the board is made after the states.
    /// </summary>
    protected DBoardManager BoardManager => _inGameController.BoardManager;

    public void Initialize(DInGameController inGameController) => _inGameController = inGameController;
}

public sealed class DInGameState_Skill : DInGameState;
public sealed class DInGameState_LastBonus : DInGameState;
public sealed class DInGameState_GameOver : DInGameState;
