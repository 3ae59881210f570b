/*
 * Values[0] tells which colours are painted over, Values[1] from which the new one is drawn.
 * DoInvoke draws once and then repaints the blocks field by field.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Paints the blocks of some colours, all in one colour that is chosen at random for each firing.</summary>
public sealed class DSkill_Change : DSkill
{
    protected override List<DSkillRangeField> GetInvokeRange() => BlocksInRange(block => block.IsAffectedSkill, Values[0]);

    public override void Invoke() => ChangeBoard(DoInvoke());

    private IEnumerator<Wait> DoInvoke()
    {
        var colors = ColorSelector(Values[1]).Select(_inGameController.GameManager.GetAppearColors());
        if (colors.Count == 0) yield break;
        var color = DCollectionUtil.GetRandomElement(colors);

        yield return InOrder(field =>
        {
            // This also passes over a block met again through its second field, as it has the new
            // colour by then.
            if (field.Block is not { Colorable: true } block || block.Color == color) return;
            Lift(block);
            ChangeColor(block, color);
            PlayEffect(Effects.Block, block.Transform.Position, OverBoard)?.SetStartColor(block.ColorDescriptor!.Color);
        });
    }

    private static void ChangeColor(DBlockActor block, Enum_BlockColor color)
    {
        block.SetColor(color);
        // Comes after SetColor, as DSkill_Align sorts by this order to group colours.
        block.SetAlignOrder();
        block.Hop();
    }
}
