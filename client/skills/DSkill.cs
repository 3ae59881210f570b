namespace Vorna;

/// <summary>What a skill does to the board. Tables name the kinds.</summary>
public abstract class DSkill
{
    public virtual void Initialize(DInGameController inGameController, DSkillDescriptor descriptor, ICaster caster) { }
}
