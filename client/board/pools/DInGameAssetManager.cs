using Vorna.Engine;

namespace Vorna;

/// <summary>The templates from which a stage makes its blocks and the texts over them, and the canvases on which those appear.</summary>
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
