namespace Vorna;

/// <summary>Where a skill looks for targets, and what it reaches around each of them.</summary>
public sealed class DSkillRange
{
    public List<DSkillRangeUnit> TargetRanges { get; } = [];
    public List<DSkillRangeUnit> InvokeRanges { get; } = [];

    public void Reset()
    {
        TargetRanges.Clear();
        InvokeRanges.Clear();
    }

    // A single unit is ignored if its position is taken; lists are added unchecked.
    public void AddTargetRangeUnit(DSkillRangeUnit unit) => AddIfFree(TargetRanges, unit);
    public void AddInvokeRangeUnit(DSkillRangeUnit unit) => AddIfFree(InvokeRanges, unit);
    public void AddTargetRangeUnits(IEnumerable<DSkillRangeUnit> units) => TargetRanges.AddRange(units);
    public void AddInvokeRangeUnits(IEnumerable<DSkillRangeUnit> units) => InvokeRanges.AddRange(units);
    public void RemoveTargetRangeUnit(DSkillRangeUnit unit) => TargetRanges.Remove(unit);
    public void RemoveInvokeRangeUnit(DSkillRangeUnit unit) => InvokeRanges.Remove(unit);

    public List<DSkillRangeUnit> GetInvokeRangeUnits(uint groupId) => InvokeRanges.FindAll(unit => unit.GroupIds.Contains(groupId));

    /// <summary>The units that are in exactly these groups.</summary>
    public List<DSkillRangeUnit> GetInvokeRangeUnits(List<uint> groupIds) =>
        InvokeRanges.FindAll(unit => CompareGroupIds(unit.GroupIds, groupIds));

    public uint GetInvokeRangeMostOrder(uint groupId, uint defaultOrder) => HighestOrder(GetInvokeRangeUnits(groupId)) ?? defaultOrder;

    public uint GetInvokeRangeMostOrder(List<uint> groupIds, uint defaultOrder) =>
        HighestOrder(GetInvokeRangeUnits(groupIds)) ?? defaultOrder;

    public static bool CompareGroupIds(List<uint> first, List<uint> second) => first.ToHashSet().SetEquals(second);

    private static uint? HighestOrder(List<DSkillRangeUnit> units) => units.Max(unit => unit.Order?.Value);

    private static void AddIfFree(List<DSkillRangeUnit> units, DSkillRangeUnit unit)
    {
        if (!units.Exists(other => other.Row == unit.Row && other.Column == unit.Column)) units.Add(unit);
    }

    // Agreed names that nothing uses at present.
    /// <summary>All but the control points.</summary>
    public List<DSkillRangeUnit> GetInvokeRangeUnits() => InvokeRanges.FindAll(unit => !unit.IsControlPoint);
}
