/*
 * Clears its fields through RemoveBySkill and plays an effect for each block, which may point to
 * one of the skill's targets.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Removes the blocks of some colours. They count as merged, and skill blocks among them go off.</summary>
public sealed class DSkill_Remove : DSkill
{
    protected override List<DSkillRangeField> GetInvokeRange() => BlocksInRange(block => block.IsAffectedSkill, Values[0]);

    public override void Invoke() => ChangeBoard(DoInvoke());

    private IEnumerator<Wait> DoInvoke()
    {
        var targets = new Queue<DNormalFieldActor>(_targets);
        yield return InOrder(field =>
        {
            if (field.Block is not { } block) return;
            // Read before the removal, because the effect is played afterwards at the old place.
            var (place, color) = (block.Transform.Position, block.Color);
            Lift(block);
            block.RemoveBySkill();
            if (PlayEffect(Effects.Block, place, OverBoard) is not { } effect) return;
            effect.GetBelow<InBlockColor>()?.Show(color);
            // Each target serves one effect: with two targets and five blocks, the last three get
            // null.
            effect.Get<RangeShape>()?.Show(targets.TryDequeue(out var target) ? target.Transform.Position : null);
        });
    }
}
