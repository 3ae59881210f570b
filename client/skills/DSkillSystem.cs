using Vorna.Engine;

namespace Vorna;

/// <summary>Casts skills, one after another.</summary>
public sealed class DSkillSystem : Component, IInGameComponent
{
    public void Init(DInGameController controller) { }
    public void Link(DInGameController controller) { }
    public void Dispose() { }

    public void RegisterSkill(int skillId, ICaster caster, bool applyInvokeRange) { }
}
