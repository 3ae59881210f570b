/*
 * Answers questions about a character's level, lock and experience from the model's own fields,
 * and asks User which one is equipped.
 */
using Vorna;

namespace VORNA.Network;

public partial class Character
{
    public bool IsLocked() => unlockLevelCoin > 0;

    public bool IsMaxLevel() => curLevel >= maxLevel;

    public bool IsSkillMaxLevel() => skill.curLevel >= skill.maxLevel;

    public bool IsEquiped() => id == User.EquippedCharacterId;

    /// <summary>
    /// A maxExp below 1 gives 0 instead of a division by zero; 30 of 120 gives 0.25, as the cast
    /// keeps the fraction.
    /// </summary>
    public float GetExpPercent() => maxExp < 1 ? 0 : (float)curExp / maxExp;

    public float GetSkillExpPercent() => skill.ExpPercent;
}

public partial class Skill
{
    public float ExpPercent => maxExp < 1 ? 0 : (float)curExp / maxExp;
}
