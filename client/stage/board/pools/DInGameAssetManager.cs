using Vorna.Engine;

namespace Vorna;

/// <summary>The templates for a stage's blocks and floating texts, and the canvases for those texts.</summary>
public sealed class DInGameAssetManager : DSingleton<DInGameAssetManager>
{
    public GameObject? Field, FieldSlice, BlockShine;
    public GameObject? NormalBlock, DustyBlock, ItemBlock, SkillBlock, BubbleBlock, RainbowBlock;
    public GameObject? ThrowSkillGauge;
    public GameObject? Score, DustyScore, DustyBufferingScore, DustyBigMatchText, ComboScore, BubbleBlockUsingUI,
        Combo, DustyBlockSupportValue, ComboBubbleBlockCreationEffect;
    public GameObject? CharacterSlotRide;
    public Canvas? CharacterSlot_50, InGameUI_100, InGameUI_200, InGameUI_300;
}
