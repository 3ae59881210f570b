/*
 * Hands the block's skill to the board's skill system on two paths: removal by a skill and entry
 * into the destroy state. Both register first and call the base afterwards, so the block is still
 * intact when it is passed along.
 */
using VornaFigure;

namespace Vorna;

/// <summary>Casts its skill when it is removed.</summary>
public sealed class DSkillBlockActor : DSpecialBlockActor
{
    private DSkillBlockProperty SkillProperty => (DSkillBlockProperty)_property;

    public bool HasSkill(Enum_Skill kind) => SkillProperty.HasSkill(kind);

    protected override void OnRemoveBySkill()
    {
        RegisterSkill();
        base.OnRemoveBySkill();
    }

    public override void OnEnter_Destroy()
    {
        RegisterSkill();
        base.OnEnter_Destroy();
    }

    private void RegisterSkill()
    {
        // An id of 0 or less registers nothing.
        if (SkillProperty.SkillId > 0) _boardManager.SkillSystem.RegisterSkill(SkillProperty.SkillId, this, false);
    }

    public override void PublishInGameLog(DInGameController inGameController, int skillId) =>
        inGameController.PublishInGameFigure(new DInGameFigure_SkillInfo_SkillBlock(skillId));
    public override void Return() => _boardManager.ActorManager.Return(this);
}
