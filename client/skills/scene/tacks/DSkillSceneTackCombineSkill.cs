namespace Vorna;

/// <summary>Has the next pick of a combine skill take aim. The tacks that follow are about that pick, until one fires it.</summary>
public sealed class DSkillSceneTackCombineSkill : DSkillSceneTack
{
    public override EDSkillSceneTackType GetTackType() => EDSkillSceneTackType.CombineSkill;

    protected override void OnPlay() => SkillSceneSystem.RegisterCombineSkill();
}
