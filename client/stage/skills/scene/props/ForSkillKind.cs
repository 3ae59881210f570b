using Vorna.Engine;

namespace Vorna;

/// <summary>For a cut-in that casts several skills in turn: shows something only when a skill of one kind is about to fire.</summary>
public sealed class ForSkillKind : StageProp
{
    [Wired] private Enum_Skill _kind;
    [Wired] private GameObject _shown = null!;

    protected override void Begin(DInGameController stage) =>
        _shown.SetActive(stage.SkillSceneSystem?.GetRegisterSkill()?.SkillType == _kind);
}
