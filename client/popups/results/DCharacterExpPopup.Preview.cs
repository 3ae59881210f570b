namespace Vorna;

// For those who work on it: what can happen to a toy, all at once.
public sealed partial class DCharacterExpPopup
{
    /// <summary>
    /// Shows made-up toys: one with several levels, one with a small gain, one that waits for its next level, and a visitor.
    /// </summary>
    /// <param name="noFlip">No house can grow.</param>
    public void TestUpdate(bool noFlip)
    {
        MadeUp.Player();
        UserData.GetCharacter(1)!.unlockLevelCoin = 3000;
        SetComponent(new DCharacterExpPopupComponent_ClearStage(new()
        {
            characterLevelUpResultList = [MadeUp.Experience(5, 8, 12, 10, 80), MadeUp.Experience(2, 15, 15, 10, 20),
                MadeUp.Experience(1, 18, 18, 0, 0, canGrow: !noFlip)],
            stageStateResult = new() { rewardList = [MadeUp.Item(13, 6), MadeUp.Item(15, 2)] }
        }));
        Begin([.. new[] { 5, 2, 1, 8 }.Select(MadeUp.StageToy)],
            [new() { ColorId = 3, BlockTotalWeight = 73 }, new() { ColorId = 5, BlockTotalWeight = 23 }]);
    }
}
