/*
 * Creates the start blocks and resets the input on entry, then goes idle at the first update.
 */
namespace Vorna;

/// <summary>Spawns the first blocks.</summary>
public sealed class DInGameState_Init : DInGameState
{
    public override void OnEnter()
    {
        BoardManager.CreateStartBlocks();
        _inGameController.ResetInput();
    }

    public override void OnUpdate() => _inGameController.SetState<DInGameState_Idle>();
}
