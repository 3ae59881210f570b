namespace Vorna;

/// <summary>A skill changes the board; then all blocks react to it.</summary>
public sealed class DInGameState_Skill : DInGameState
{
    public override void OnUpdate()
    {
        if (_inGameController.SkillSystem.IsPlaying()) return;
        var blocks = BoardManager.GetBoardBlocks(true);
        foreach (var block in blocks) block.SetSortingOrder(block.InitSortingOrder);
        BoardManager.BlockCoach.RegistReactionActors(blocks);
        _inGameController.SetState<DInGameState_Reaction>();
    }
}
