/*
 * Reuses the loading screen but hides the tip and shows five toys, one equipped and four others.
 * The stage data must be filled before the character panel is initialized.
 */
namespace Vorna.Gallery;

public sealed class StageLoadingPage : LoadingPage
{
    public override string About => "the loading screen before a stage, with its toys";

    protected override void Begin(DLoadingTipPanel tip, DAppearCharacterPanel characters)
    {
        var stage = InGameData;
        stage.EquippedCharacterInfo = Toy(0, 5, 12, isEquipped: true);
        // The list outlives the page; without this, toys would pile up at each visit.
        stage.NPCInfoList.Clear();
        stage.NPCInfoList.AddRange([Toy(1, 1, 8), Toy(2, 7, 3), Toy(3, 9, 1), Toy(4, 11, 1)]);
        tip.GameObject.SetActive(false);
        characters.GameObject.SetActive(true);
        characters.Initialize();
    }

    /// <summary>
    /// The block score follows from the level: level 12 gives 100 + 5 * 12 = 160.
    /// </summary>
    private static DInGameCharacterInfo Toy(int slot, int id, int level, bool isEquipped = false) => new()
    {
        Id = id,
        Level = level,
        BlockScore = 100 + 5 * level,
        SlotId = slot,
        IsEquipped = isEquipped,
        ColorDescriptor = GameData.CharacterDescriptorManager.Get(id).BlockColorList[0]
    };
}
