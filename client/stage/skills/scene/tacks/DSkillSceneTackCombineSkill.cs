namespace Vorna;

/// <summary>Chooses the targets of a combine skill's next pick. The following tacks apply to that pick until one fires it.</summary>
public sealed class DSkillSceneTackCombineSkill : DSkillSceneTack
{
    public override EDSkillSceneTackType GetTackType() => EDSkillSceneTackType.CombineSkill;

    protected override void OnPlay() => SkillSceneSystem.RegisterCombineSkill();
}
