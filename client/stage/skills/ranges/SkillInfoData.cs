namespace Vorna;

/// <summary>A range file.</summary>
public sealed class SkillInfoData
{
    public uint Id;
    public SkillRangeData Range = new();

    /// <exception cref="System.Text.Json.JsonException">The text is not a valid range file.</exception>
    public static SkillInfoData Parse(string text)
    {
        var record = JSON.FromJson<SkillInfoData>(text);
        if (record.Range.TargetRanges.Concat(record.Range.InvokeRanges).Any(unit => unit is null))
            throw new System.Text.Json.JsonException("One of its units is null.");
        return record;
    }
}

public sealed class SkillRangeData
{
    public List<SkillRangeUnitData> TargetRanges = [];
    public List<SkillInvokeRangeUnitData> InvokeRanges = [];
}

public class SkillRangeUnitData
{
    public int Row, Column;
}

/// <summary>
/// Row and column are relative to the target. For a control point they are its position on the board, for skills with fixed targets.
/// </summary>
public sealed class SkillInvokeRangeUnitData : SkillRangeUnitData
{
    public bool ControlPoint;
    public uint Order;
    public List<uint> GroupIds = [];
}
