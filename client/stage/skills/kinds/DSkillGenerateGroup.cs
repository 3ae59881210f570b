/*
 * Flattens a group's bundles, in their order, into one list of block recipes, which
 * DSkill_Generate turns into block properties.
 */
namespace Vorna;

/// <summary>The blocks that a skill makes, in bundles.</summary>
public class DSkillGenerateGroup
{
    public int Id { get; set; }
    public List<DSkillGenerateBundle> Bundles { get; } = [];

    public DSkillGenerateBundle CreateBundle() => new DSkillGenerateFixedBundle();
    /// <summary>
    /// Builds a new list at each call, so adding to it leaves the bundles alone; the infos in it
    /// are the bundles' own objects.
    /// </summary>
    public List<DSkillGenerateInfo> GetGenerateInfo() => [.. Bundles.SelectMany(bundle => bundle.GetInfos())];
}

public abstract class DSkillGenerateBundle
{
    public int Id { get; set; }
    public List<DSkillGenerateInfo> Infos { get; set; } = [];

    public abstract List<DSkillGenerateInfo> GetInfos();
}

public class DSkillGenerateFixedBundle : DSkillGenerateBundle
{
    public override List<DSkillGenerateInfo> GetInfos() => Infos;
}

public class DSkillGenerateInfo
{
    public int GroupId { get; set; }
    public Enum_Selection SelectionType { get; set; }
    public required DBlockSpecifier BlockSpecifier { get; set; }
    public int ColorSelectionId { get; set; }
    public int Count { get; set; }
}
