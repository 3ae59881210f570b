using Vorna.Engine;

namespace Vorna;

/// <summary>Removes the blocks of some colours. They count as merged, and skill blocks among them go off.</summary>
public sealed class DSkill_Remove : DSkill
{
    protected override List<DSkillRangeField> GetInvokeRange() => BlocksInRange(block => block.IsAffectedSkill, Values[0]);

    public override void Invoke() => ChangeBoard(DoInvoke());

    private IEnumerator<Wait> DoInvoke()
    {
        // The only sign of the range's shape when there is no cut-in.
        foreach (var target in _targets) PlayEffect(Effects.All, target.Transform.Position, OverBoard - 1);

        yield return InOrder(field =>
        {
            if (field.Block is not { } block) return;
            var (place, color) = (block.Transform.Position, block.Color);
            Lift(block);
            block.RemoveBySkill();
            PlayEffect(Effects.Block, place, OverBoard)?.GetBelow<InBlockColor>()?.Show(color);
        });
    }
}
