namespace Vorna;

/// <summary>Stands for a kind that this game doesn't know.</summary>
public sealed class DSkill_None : DSkill
{
    protected override List<DSkillRangeField> GetInvokeRange() => [];

    public override void Invoke() { }
}
