/*
 * Declares an empty method for each of several kinds of table row, to be called without a
 * condition at the call site. Where the calling code is compiled without the symbol, the compiler
 * leaves out the call and doesn't evaluate its argument, so an argument must not have side effects
 * that the program relies on.
 */
using System.Diagnostics;

namespace Vorna;

/// <summary>
/// Hooks for checking single table rows in builds with ENABLE_TEST. They are empty, because the content build checks whole tables.
/// </summary>
public static class DAssertion
{
    /// <summary>
    /// Attribute arguments must be compile-time constants, so this has to stay const.
    /// </summary>
    private const string Symbol = "ENABLE_TEST";

    [Conditional(Symbol)] public static void AssertBlock(BlockTemplateData.BlockTemplateInfo row) { }
    [Conditional(Symbol)] public static void AssertSkill(SkillData.Skill row) { }
    [Conditional(Symbol)] public static void AssertCharacter(CharacterResData.CharacterRes row) { }
    [Conditional(Symbol)] public static void AssertDiorama(DioramaData.Diorama row) { }
    [Conditional(Symbol)] public static void AssertString(GameTextData.GameText row) { }
    [Conditional(Symbol)] public static void AssertFont(FontData.Font row) { }
    [Conditional(Symbol)] public static void AssertCombo(ComboData.Combo row) { }
    [Conditional(Symbol)] public static void AssertComboReward(ComboRewardData.ComboReward row) { }
    [Conditional(Symbol)] public static void AssertItem(ItemData.Item row) { }
    [Conditional(Symbol)] public static void AssertItemGacha(ItemGachaData.ItemGacha row) { }
    [Conditional(Symbol)] public static void AssertReward(RewardData.Reward row) { }
}
