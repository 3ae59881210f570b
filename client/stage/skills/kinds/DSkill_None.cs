namespace Vorna;

/// <summary>The fallback for an unknown kind of skill.</summary>
public sealed class DSkill_None : DSkill
{
    protected override List<DSkillRangeField> GetInvokeRange() => [];

    public override void Invoke() { }
}
