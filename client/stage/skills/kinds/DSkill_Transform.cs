using Vorna.Engine;

namespace Vorna;

/// <summary>Replaces the blocks of some colours by new ones of one row. The toy machine is never replaced.</summary>
public sealed class DSkill_Transform : DSkill
{
    protected override List<DSkillRangeField> GetInvokeRange() => BlocksInRange(block => block.IsAffectedSkill, Values[0]);

    public override void Invoke() => ChangeBoard(DoInvoke());

    private IEnumerator<Wait> DoInvoke()
    {
        var specifier = new DBlockSpecifier(Values[1]);
        var row = specifier.GetDescriptor();

        yield return InOrder(field =>
        {
            if (field.Block is null or DDustyBlockActor) return;
            field.Block.RemoveForce();
            Lift(BoardManager.BlockFactory.CreateBlockActor(row.CreateProperty(null, specifier.Step), field));
        });
    }
}
