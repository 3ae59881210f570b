namespace Vorna;

/// <summary>A field within a skill's reach.</summary>
/// <param name="Order">Fields are processed from the lowest order up.</param>
/// <param name="GroupId">Cut-ins can play one effect for each group.</param>
/// <param name="IsControPoint">Whether the field is itself a target.</param>
public sealed record DSkillRangeField(DNormalFieldActor Field, uint Order, uint GroupId, bool IsControPoint);

public sealed class DSkillRangeFieldComparer : IEqualityComparer<DSkillRangeField>
{
    public static readonly DSkillRangeFieldComparer Instance = new();

    public bool Equals(DSkillRangeField? x, DSkillRangeField? y) => x == y;

    public int GetHashCode(DSkillRangeField? rangeField) => rangeField?.GetHashCode() ?? 0;
}

/// <summary>The fields of one group.</summary>
public sealed class DSkillGroupRangeField
{
    public List<DSkillRangeField> RangeFields { get; private set; } = [];

    public void Sort() => RangeFields = [.. RangeFields.OrderBy(range => range.Order)];
}
