/*
 * Opens the experience popup for a stage result after adjusting the made-up player's toys. The
 * player data must be changed first, then the popup gets the result through its component, and
 * Begin hands it the toys and block weights.
 */
namespace Vorna.Gallery;

public sealed class ExperiencePage : GamePopupPage
{
    public override string About => "what the toys have gained in a stage: levels, a lock, a full one, one that isn't owned, a house that can grow";

    protected override void Open()
    {
        MadeUp.Player();
        var info = DDataManager.Instance.UserData.RPCharacterInfo.CurrentValue;
        // Find must succeed here and on the next line, so the made-up player has to own toys 2 and
        // 7.
        info.characterList.Find(toy => toy.id == 2)!.unlockLevelCoin = 3000;
        info.characterList.Find(toy => toy.id == 7)!.curLevel = 20;

        var popup = (DCharacterExpPopup)Popups.OpenPopupWithComponent("CharacterExpPopup", new DCharacterExpPopupComponent_ClearStage(new()
        {
            characterLevelUpResultList = [MadeUp.Experience(5, 10, 12, 10, 80), MadeUp.Experience(1, 8, 8, 10, 35, true), MadeUp.Experience(2, 15, 15, 0, 0), MadeUp.Experience(7, 20, 20, 0, 0)],
            stageStateResult = new() { rewardList = [MadeUp.Item(13, 6), MadeUp.Item(15, 2), MadeUp.Item(11)] }
        }), path: "Prefabs/UI/Popup/CharacterExpPopup/")!;
        // Toy 8 is in this list but has no experience entry above, unlike the other four.
        popup.Begin([.. new[] { 5, 1, 2, 7, 8 }.Select(MadeUp.StageToy)],
            [new() { ColorId = 3, BlockTotalWeight = 73 }, new() { ColorId = 5, BlockTotalWeight = 23 }, new() { ColorId = 1, BlockTotalWeight = 12 }]);
    }
}
