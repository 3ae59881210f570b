/*
 * Opens input and asks for a hint on entry, then polls for a swipe on each update. The first one
 * that the board accepts stops the hint, is stored as the input direction and hands over to the
 * reaction state. Leaving closes input again.
 */
namespace Vorna;

/// <summary>The board waits for the player.</summary>
public sealed class DInGameState_Idle : DInGameState
{
    public override void OnEnter()
    {
        _inGameController.SetEnableInput(true);
        _inGameController.FactorManager.FeverSystem.CheckFeverState();
        BoardManager.MergeNormalBlockCountAtOnce = 0;
        BoardManager.IsNormalBlockEachMerge = false;
        _inGameController.ReservePlayGuide();
        _inGameController.ResetInput();
    }

    public override void OnUpdate()
    {
        if (_inGameController.IsPause) return;
        // While this callback answers false, no swipe is read.
        if (BoardManager.MaintainToyMachine is { } maintain && !maintain(BoardManager)) return;
        if (_inGameController.LockUserInput) return;
        int direction = _inGameController.DetectInputDirection();
        // -1 is ruled out before the cast, and a refused swipe leaves both state and hint as they
        // are.
        if (direction == -1 || !BoardManager.Swipe((Enum_Direction)direction)) return;
        _inGameController.StopGuide();
        _inGameController.SetInputDirect((Enum_Direction)direction);
        _inGameController.SetState<DInGameState_Reaction>();
    }

    public override void OnExit() => _inGameController.SetEnableInput(false);
}
