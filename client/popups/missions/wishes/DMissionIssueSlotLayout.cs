/*
 * Splits the slots into centred rows and shrinks them when their height would exceed the
 * container's.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Places the toys with new wishes: one or two enlarged in a row, more in rows scaled to fit.</summary>
public sealed class DMissionIssueSlotLayout : Component
{
    private const float Spacing = 10, LargeScale = 1.3f;

    public void AdjustLayout(List<RectTransform> slotTransforms)
    {
        if (slotTransforms.Count == 0) return;
        // Four make 2 and 2, five make 2 and 3, and seven make 3, 3 and 1.
        List<List<RectTransform>> rows = slotTransforms.Count switch
        {
            <= 2 => [slotTransforms],
            <= 5 => [slotTransforms[..2], slotTransforms[2..]],
            _ => [.. slotTransforms.Chunk(3).Select(row => row.ToList())],
        };
        float step = slotTransforms[0].Height + Spacing;
        // With a height of 400, three rows and a step of 200, the scale is 400 / 600, about 0.67.
        // It does not exceed 1 here.
        float scale = rows.Count == 1 ? LargeScale : Math.Min(1, ((RectTransform)Transform).Height / (rows.Count * step));
        // Rows are centred around zero: three sit at +1, 0 and -1 scaled steps.
        foreach (var (i, row) in rows.Index())
            DUIUtil.AdjustHorizontalLayout(row, new Vector2(0, scale * step * ((rows.Count - 1) / 2f - i)), scale, Spacing);
        AdjustScale(slotTransforms, scale);
    }

    public static void AdjustScale(List<RectTransform> slotTransforms, float scale) =>
        slotTransforms.ForEach(slot => slot.LocalScale = new Vector3(scale));
}
