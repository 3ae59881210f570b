/*
 * Sorts the blocks that lie wholly within the range and gives each the first free place, row by
 * row. Rearrange settles which block occupies which fields, using TryPlace for each block.
 * DoInvoke then pauses and plays Slide, which moves each sprite to the centre of its block's
 * fields and ends in Land.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Sorts the blocks of its range into rows from the upper left: by kind, then by colour, the higher steps first.</summary>
public sealed class DSkill_Align : DSkill
{
    private const float PauseTime = 0.3f, SlideTime = 0.1f;

    protected override List<DSkillRangeField> GetInvokeRange() => SkillRange.FindAll(range => !range.Field.IsEmpty());

    public override void Invoke() => ChangeBoard(DoInvoke());

    // The board is rearranged at once; the sprites slide into place afterwards.
    private IEnumerator<Wait> DoInvoke()
    {
        List<DNormalFieldActor> fields = [.. SkillRange.Select(range => range.Field).Distinct()];
        // Distinct keeps a block that covers several fields from being placed twice. Blocks that
        // reach out of the range, or have a priority of 0 or less, stay where they are.
        List<DBlockActor> blocks =
        [
            .. fields.Select(field => field.Block).OfType<DBlockActor>().Distinct()
                .Where(block => block.AlignPriority > 0 && block.Fields.TrueForAll(fields.Contains))
                .OrderBy(block => block.AlignPriority).ThenBy(block => block.AlignOrder).ThenByDescending(block => block.Step)
        ];
        Rearrange(blocks, [.. fields.OrderBy(field => field.Row).ThenBy(field => field.Column)]);
        yield return Wait.Seconds(PauseTime);

        // ConvertAll calls Slide for all blocks before the first wait, so they move together.
        // IsRented is tested after the pause, since a block may have gone by then.
        foreach (var slide in blocks.FindAll(block => block.IsRented).ConvertAll(Slide)) yield return Wait.For(slide);
    }

    // If one block finds no room, all keep their old fields.
    private void Rearrange(List<DBlockActor> blocks, List<DNormalFieldActor> fields)
    {
        var before = blocks.ConvertAll(block => block.Fields);
        // All are cleared before the first is placed, so that a block can take fields that another
        // one held.
        foreach (var block in blocks) block.ClearField();
        if (blocks.TrueForAll(block => TryPlace(block, fields))) return;

        // TrueForAll stopped at the first block without room, so those before it hold new fields,
        // which must be freed before the old ones are given back.
        foreach (var block in blocks) block.ClearField();
        foreach (var (block, old) in blocks.Zip(before)) block.OccupyField(old);
    }

    private bool TryPlace(DBlockActor block, List<DNormalFieldActor> fields)
    {
        // The search starts at the first field for each block, so a small one can fill a gap that
        // a larger one left.
        if (fields.Find(field => BoardManager.IsValidField(field.GetCoord(), block.Size)) is not { } pivot)
            return false;
        block.OccupyField(BoardManager.GetFields(pivot.GetCoord(), block.Size));
        return true;
    }

    private static Tween Slide(DBlockActor block) =>
        block.Play(block.Transform.MoveTo(block.GetFieldsCenterPosition(), SlideTime)).Then(() => Land(block));

    private static void Land(DBlockActor block)
    {
        if (block is DDustyBlockActor) return;
        block.Hop();
        var flash = PlayEffect(DEffectSymbolsInGameCommon.BlockNormalMatching, block.Transform.Position, block.GetSortingOrder() + 1);
        flash?.SetStartColor(block.ColorDescriptor?.Color ?? Color.White);
    }
}
