/*
 * Joins a range to an id that can be observed, and passes calls on to the range.
 * DSkillInfoUtil.Import fills it through the list methods, and Export reads it to make a file.
 */
using R3;

namespace Vorna;

/// <summary>A range file as the game and a range editor work with it. All skills of that file share it.</summary>
public sealed class DSkillInfoData(uint id, DSkillRange range)
{
    public ReactiveProperty<uint> Id { get; private set; } = new(id);
    public DSkillRange Range => range;

    public DSkillInfoData() : this(0, new()) { }

    public void AddTargetRangeUnits(IEnumerable<DSkillRangeUnit> units) => Range.AddTargetRangeUnits(units);
    public void AddInvokeRangeUnit(DSkillRangeUnit unit) => Range.AddInvokeRangeUnit(unit);
    public void AddInvokeRangeUnits(IEnumerable<DSkillRangeUnit> units) => Range.AddInvokeRangeUnits(units);

    /// <summary>
    /// Gives 0 when no unit matches. A unit in groups 1 and 2 counts here for group 1, but in the
    /// overload below only for a list of both.
    /// </summary>
    public uint GetInvokeRangeMostOrder(uint groupId) => Range.GetInvokeRangeMostOrder(groupId, 0);
    public uint GetInvokeRangeMostOrder(List<uint> groupIds) => Range.GetInvokeRangeMostOrder(groupIds, 0);

    // Agreed names that nothing uses at present.
    public void SetId(uint id) => Id.Value = id;

    public void Reset()
    {
        Id = new(0);
        Range.Reset();
    }

    public void AddTargetRangeUnit(DSkillRangeUnit unit) => Range.AddTargetRangeUnit(unit);
    public void RemoveTargetRangeUnit(DSkillRangeUnit unit) => Range.RemoveTargetRangeUnit(unit);
    public void RemoveInvokeRangeUnit(DSkillRangeUnit unit) => Range.RemoveInvokeRangeUnit(unit);

    /// <summary>
    /// Hands out the range's own lists, so a change to them changes the range, without the check
    /// for taken positions. None and Count give null.
    /// </summary>
    public List<DSkillRangeUnit>? GetRangeUnits(EDSkillInfoEditorRangeMode mode) => mode switch
    {
        EDSkillInfoEditorRangeMode.Target => Range.TargetRanges,
        EDSkillInfoEditorRangeMode.Invoke => Range.InvokeRanges,
        _ => null
    };
}
