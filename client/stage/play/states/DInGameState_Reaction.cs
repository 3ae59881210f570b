/*
 * Lets the blocks carry out their instructions, then waits until the whole board is idle again.
 * After a skill the stage goes straight back to idle; after a swipe, new blocks are spawned first.
 */
namespace Vorna;

/// <summary>All blocks animate the result of the last swipe or skill.</summary>
public sealed class DInGameState_Reaction : DInGameState
{
    private readonly List<DBlockActor> _reactionBlocks = [];

    public override void OnEnter()
    {
        _reactionBlocks.Clear();
        // The loop runs over this copy, so it isn't disturbed if the coach's list changes while a
        // block executes.
        _reactionBlocks.AddRange(BoardManager.BlockCoach.ReactionActors);
        foreach (var block in _reactionBlocks) block.DoExecuteInstructions();
        if (BoardManager.IsMatchDustyBlock)
        {
            BoardManager.DustyMatchCallback?.Invoke();
            BoardManager.IsMatchDustyBlock = false;
        }
        if (_inGameController.InputDirection != Enum_Direction.None) DSoundPlayer.PlaySound("SFX_Ingame_BlockMove");
    }

    public override void OnUpdate()
    {
        if (!BoardManager.IsCheckAllBlockState<DBlockState_Idle>()) return;
        if (_inGameController.GetPrevState() is DInGameState_Skill)
        {
            _inGameController.SetState<DInGameState_Idle>();
            return;
        }
        // The spawn state takes this delegate on entry and clears it, so it must be set before the
        // switch.
        BoardManager.Spawner = BoardManager.Spawn;
        _inGameController.SetState<DInGameState_Spawn>();
    }

    public override void OnExit()
    {
        if (BoardManager.IsNormalBlockEachMerge) DSoundPlayer.PlaySound("SFX_Ingame_NormalMatch");
    }
}
