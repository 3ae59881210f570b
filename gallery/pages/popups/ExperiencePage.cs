using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna.Gallery;

public sealed class ExperiencePage : GamePopupPage
{
    public override string About => "what the toys have gained in a stage: levels, a lock, a full one, one that isn't owned, a house that can grow";

    protected override void Open()
    {
        MadeUpPlayer.Enter();
        var info = DDataManager.Instance.UserData.RPCharacterInfo.CurrentValue;
        info.characterList.Find(toy => toy.id == 2)!.unlockLevelCoin = 3000;
        info.characterList.Find(toy => toy.id == 7)!.curLevel = 20;

        var popup = (DCharacterExpPopup)Popups.OpenPopupWithComponent("CharacterExpPopup", new DCharacterExpPopupComponent_ClearStage(new()
        {
            characterLevelUpResultList = [Result(5, 10, 12, 10, 80), Result(1, 8, 8, 10, 35, true), Result(2, 15, 15, 0, 0), Result(7, 20, 20, 0, 0)],
            stageStateResult = new StageStateResult { rewardList = [new() { idValue = 13, rewardAmount = 6 }, new() { idValue = 15, rewardAmount = 2 }, new() { idValue = 11, rewardAmount = 1 }] }
        }), path: "Prefabs/UI/Popup/CharacterExpPopup/")!;
        popup.Begin([Toy(5), Toy(1), Toy(2), Toy(7), Toy(8)],
            [new() { ColorId = 3, BlockTotalWeight = 73 }, new() { ColorId = 5, BlockTotalWeight = 23 }, new() { ColorId = 1, BlockTotalWeight = 12 }]);
    }

    private static DInGameCharacterInfo Toy(int id)
    {
        var row = DDataManager.Instance.GameData.CharacterDescriptorManager.Get(id);
        return new() { Id = id, CharacterDescriptor = row, ColorDescriptor = row.BlockColorList[0] };
    }

    private static CharacterLevelUpResult Result(int id, int before, int after, int expBefore, int exp, bool canGrow = false) => new()
    {
        isLevelUp = after > before, isDioramaLevelUp = canGrow,
        characterResult = new CharacterResult { id = id, preLevel = before, curLevel = after, preCurExp = expBefore, preMaxExp = 100, curExp = exp, maxExp = 100, maxLevel = 20 }
    };
}
