using Vorna.Engine;

namespace Vorna;

/// <summary>Makes a skill of the kind that its row names.</summary>
public sealed class DSkillProcessor(DInGameController inGameController)
{
    /// <summary>Null if the table has no such row. It must not throw: a skill block casts while it is being removed.</summary>
    public DSkill? Create(int skillId, ICaster caster)
    {
        if (GameData.SkillDescriptorManager.Find(skillId) is { } row)
            return Initializing(CreateSkillByType(row.SkillType), row, caster);
        Log.Error($"There is no skill {skillId}.");
        return null;
    }

    public DSkill Initializing(DSkill skill, DSkillDescriptor row, ICaster caster)
    {
        skill.Initialize(inGameController, row, caster);
        return skill;
    }

    public static DSkill CreateSkillByType(Enum_Skill type) => type switch
    {
        Enum_Skill.REMOVE => new DSkill_Remove(),
        Enum_Skill.GENERATE => new DSkill_Generate(),
        Enum_Skill.CHANGE => new DSkill_Change(),
        Enum_Skill.DUSTY_ROCK => new DSkill_DustyRock(),
        Enum_Skill.GET_COIN => new DSkill_GetCoin(),
        Enum_Skill.TRANSFORM => new DSkill_Transform(),
        Enum_Skill.COMBINE => new DSkill_Combine(),
        Enum_Skill.ABSORPTION => new DSkill_Absorption(),
        Enum_Skill.ALIGN => new DSkill_Align(),
        Enum_Skill.UPGRADE => new DSkill_Upgrade(),
        _ => new DSkill_None()
    };
}
