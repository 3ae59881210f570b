namespace Vorna;

/// <summary>A range laid around one target. What lies beyond the board, or in no group, is left out.</summary>
public sealed class DSkillInvokeRangeInfo
{
    private readonly OrderedDictionary<uint, DSkillGroupRangeField> _invokeRangeFields = [];

    public DSkillInvokeRangeInfo(DBoardManager boardManager, DNormalFieldActor target, IEnumerable<DSkillRangeUnit> invokeUnits)
    {
        foreach (var unit in invokeUnits)
        {
            var field = unit.IsControlPoint ? target : boardManager.FindField(target.Row + unit.Row, target.Column + unit.Column);
            if (field == null) continue;
            foreach (uint id in unit.GroupIds)
            {
                if (!_invokeRangeFields.TryGetValue(id, out var group)) _invokeRangeFields.Add(id, group = new());
                group.RangeFields.Add(new(field, unit.Order!.Value, id, unit.IsControlPoint));
            }
        }
        foreach (var group in _invokeRangeFields.Values) group.Sort();
    }

    public List<DSkillRangeField> GetInvokeRangeFields() =>
        [.. _invokeRangeFields.Values.SelectMany(group => group.RangeFields).Distinct(DSkillRangeFieldComparer.Instance)];

    // Agreed names that nothing uses at present.
    public List<DNormalFieldActor> GetInvokeFields() => [.. GetInvokeRangeFields().Select(range => range.Field).Distinct()];
}
