using Vorna.Engine;

namespace Vorna;

/// <summary>Casts skills, one after another.</summary>
public sealed class DSkillSystem : Component, IInGameComponent
{
    public void Init(DInGameController controller) { }
    public void Link(DInGameController controller) { }
    public void Dispose() { }

    /// <summary>Reads the skill's range before it is needed.</summary>
    public void ImportSkillInfoData(DSkillDescriptor skill) { }
    public void RegisterSkill(DSkill skill, bool applyInvokeRange) { }
    public void RegisterSkill(int skillId, ICaster caster, bool applyInvokeRange) { }

    public bool IsPlaying() => false;
    /// <summary>Casts the next skill if one waits.</summary>
    public bool UseSkill() => false;

    // Skills that wait for their moment.
    public bool IsExistKeepSkill() => false;
    public bool IsEmptyKeepSkillBuffer() => true;
    public void BufferingKeepSkill() { }
    public void DecreaseKeepSkill() { }
    public void CleanKeepSkill() { }
}
