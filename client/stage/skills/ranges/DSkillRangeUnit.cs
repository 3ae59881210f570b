using R3;

namespace Vorna;

/// <summary>A place on the board where a skill may find a target.</summary>
public class DSkillRangeUnit(DCoord coord)
{
    public int Row => coord.Row;
    public int Column => coord.Column;

    public virtual bool IsControlPoint => false;
    public virtual ReactiveProperty<uint>? Order => null;
    public virtual List<uint> GroupIds => [];

    public virtual void SetOrder(uint order) { }

    // Agreed names that nothing uses at present.
    /// <summary>Whether it equals this entry of a range file.</summary>
    public bool CompareTo(SkillInvokeRangeUnitData unitData) =>
        unitData.Row == Row && unitData.Column == Column && unitData.ControlPoint == IsControlPoint && unitData.Order == Order?.Value
        && unitData.GroupIds.SequenceEqual(GroupIds);
}

/// <summary>A field that a skill reaches, relative to its target. The control point is the target itself.</summary>
public sealed class DSkillInvokeRangeUnit(DCoord coord, bool isControlPoint, uint order, IEnumerable<uint>? groupIds)
    : DSkillRangeUnit(coord)
{
    public override bool IsControlPoint => isControlPoint;
    public override ReactiveProperty<uint> Order { get; } = new(order);
    public override List<uint> GroupIds { get; } = [.. groupIds ?? []];

    public override void SetOrder(uint order) => Order.Value = order;
}
