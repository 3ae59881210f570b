namespace Vorna;

/// <summary>Fires the skill, or a combine skill's queued pick.</summary>
public sealed class DSkillSceneTackUseSkill : DSkillSceneTack
{
    public override EDSkillSceneTackType GetTackType() => EDSkillSceneTackType.UseSkill;

    protected override void OnPlay()
    {
        if (UsableSkill(0) is { } skill)
        {
            skill.AddSortingOrder = SortingOrder;
            SkillSceneSystem.UseSkill(skill);
        }
        else SkillSceneSystem.ForceEnd();
    }
}
