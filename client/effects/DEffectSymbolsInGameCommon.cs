/*
 * Holds effect names as compile-time constants, in the form that DEffectSystem takes as
 * effectName. That system looks a resource up by the name, and when it finds none it logs the name
 * and returns null, so a mistyped name shows up only at run time. A string here and the name of
 * its resource therefore have to change together.
 */
namespace Vorna;

/// <summary>The names of the effects that every stage uses.</summary>
public static class DEffectSymbolsInGameCommon
{
    /// <summary>
    /// DustyDirectionEffect_Prefix is a format string and has to be filled in before use:
    /// string.Format with "X" gives "Effect_Ingame_Dusty_X". Spellings such as LOOF are part of the
    /// lookup key.
    /// </summary>
    public const string
        DustyStoneLoop = "Effect_Ingame_Dusty_Stone_LOOF",
        DustyStoneEnd = "Effect_Ingame_Dusty_Stone_End",
        DustyDirectionEffect_Prefix = "Effect_Ingame_Dusty_{0}",
        DustyBigOutGlow = "Effect_Ingame_Dusty_Big_Outglow",
        ToyBlockPassiveTrail = "Effect_ToyBlock_PassiveTrail",
        ToyBlockPassiveHit = "Effect_ToyBlock_PassiveHit",
        DustyReplace = "Effect_Ingame_Dustyblock_Replace",
        DustyReplacePost = "Effect_Ingame_Dustyblock_Replace2",
        DustyBigTrail = "Effect_Ingame_Dusty_Big_Trail",
        BubbleBlockAppear = "Effect_BubbleBlock_Appear",
        BubbleBlockIdle = "Effect_BubbleBlock_Idle",
        BubbleBlockDelete = "Effect_BubbleBlock_Delete",
        CoinGet_S = "Effect_Coinget_S",
        CoinGet_L = "Effect_Coinget_L",
        BlockNormalMatching = "Effect_Ingame_Block_NormalMatching",
        BlockFeverMatching = "Effect_Ingame_Block_FeverMatching",
        ComboTrail = "Effect_Combo_Trail",
        GuideField = "Effect_Guide_Field",
        GuideBlock = "Effect_Guide_Block",
        SkillBlockGetCoin = "Effect_SkillBlock_GetCoin",
        SkillBlockGetCoinTrail = "Effect_SkillBlock_GetCoin_Trail",
        TrailEffect = "Effect_Common_Trail",
        LastBonustHit = "Effect_Ingame_Lastbonus_Hit",
        LastBonustHit2 = "Effect_Ingame_Lastbonus_Hit2",
        LastBonusDustyHit = "Effect_Ingame_Lastbonus_DustyHit",
        LastBonusSkillHit = "Effect_Ingame_Lastbonus_Skillhit",
        MaxBonusSkillButtonHit = "Effect_MaxBonus_SkillButton_hit",
        FeverLoop = "Effect_FeverLoop",
        LastBonus = "Effect_LastBonus",
        CharacterAppear = "Effect_Ingame_Character_Appear";
}
