namespace Vorna;

/// <summary>Reads and writes range files.</summary>
public static class DSkillInfoUtil
{
    /// <summary>From the common bundle, else from the character's. Null when the row names no file or it is in neither.</summary>
    /// <exception cref="System.Text.Json.JsonException">The file is not a valid range file.</exception>
    public static SkillInfoData? Load(DSkillDescriptor skillRow)
    {
        if (DStringUtil.IsNoneOrEmpty(skillRow.RangeInfo)) return null;
        var resources = ResourceSystem;
        var file = resources.GetTextResource(EDAssetBundle.CommonSkillInfo, skillRow.RangeInfo!, nameof(EDAssetBundle.CommonSkillInfo))
            ?? resources.GetTextResource(EDAssetBundle.InGameCharacter, skillRow.RangeInfo!, skillRow.BundleName);
        return file == null ? null : SkillInfoData.Parse(file.Text);
    }

    public static DSkillInfoData Import(SkillInfoData record)
    {
        var data = new DSkillInfoData(record.Id, new());
        data.AddTargetRangeUnits(record.Range.TargetRanges.Select(unit => new DSkillRangeUnit(new(unit.Row, unit.Column))));
        data.AddInvokeRangeUnits(record.Range.InvokeRanges.Select(unit =>
            new DSkillInvokeRangeUnit(new(unit.Row, unit.Column), unit.ControlPoint, unit.Order, unit.GroupIds)));
        return data;
    }

    /// <summary>Makes a file of what was painted in an editor, whose board has a margin around the game's.</summary>
    /// <exception cref="InvalidOperationException">There is not exactly one control point.</exception>
    public static SkillInfoData Export(DSkillInfoData data)
    {
        const int Margin = DSkillInfoEditorDefine.EDITOR_COORD_FACTOR;
        var control = data.Range.InvokeRanges.Single(unit => unit.IsControlPoint);
        var record = new SkillInfoData { Id = data.Id.Value };
        foreach (var unit in Sorted(data.Range.TargetRanges)) record.Range.TargetRanges.Add(new() { Row = unit.Row, Column = unit.Column });
        foreach (var unit in Sorted(data.Range.InvokeRanges))
            record.Range.InvokeRanges.Add(new()
            {
                Row = unit.Row - (unit == control ? Margin : control.Row),
                Column = unit.Column - (unit == control ? Margin : control.Column),
                ControlPoint = unit.IsControlPoint,
                Order = unit.Order!.Value,
                GroupIds = [.. unit.GroupIds]
            });
        return record;
    }

    private static IEnumerable<DSkillRangeUnit> Sorted(List<DSkillRangeUnit> units) =>
        units.OrderBy(unit => unit.Column).ThenBy(unit => unit.Row);
}
