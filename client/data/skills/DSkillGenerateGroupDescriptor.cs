/*
 * Turns the server's flat rows into groups of bundles that say which blocks a skill generates.
 * Load only stores the rows; Link then sorts them into groups and bundles, which GetGenerateGroup
 * serves. Link must therefore run after each Load, or lookups still give the earlier groups.
 */
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>How a generated block gets its colour.</summary>
public enum Enum_Selection { NONE = -1, TARGET, ALL, MAX }

/// <summary>Blocks that a skill generates, as one entry of a group.</summary>
public sealed class DSkillGenerateGroupDescriptor(int id, GameSkillGenerateGroup row) : Descriptor<int>(id)
{
    public int GroupId { get; } = row.groupId;
    public int BundleId { get; } = row.bundleId;
    /// <summary>
    /// NONE is the fallback for a text that names no selection.
    /// </summary>
    public Enum_Selection SelectionType { get; } = DStringUtil.TryParseEnum(row.selectionType, Enum_Selection.NONE);
    public DBlockSpecifier BlockSpecifier { get; } = new(row.blockId);
    public int ColorSelectionId { get; } = row.colorSelectionId;
    public int Count { get; } = row.count;

    public sealed class Manager : DescriptorManager<int, DSkillGenerateGroupDescriptor>, IReceivedDescriptorManager
    {
        /// <summary>
        /// Derived from the rows and rebuilt as a whole by Link, in ascending order of group id.
        /// </summary>
        private readonly List<DSkillGenerateGroup> _skillGenerateGroupList = [];

        /// <summary>
        /// Null for an unknown id, and for any id before the first Link.
        /// </summary>
        public DSkillGenerateGroup? GetGenerateGroup(int groupId) => _skillGenerateGroupList.Find(group => group.Id == groupId);

        public override void Load(IServerMessage message) =>
            Fill(((GameSkillGenerateGroupInfo)message).skillGenerateGroupDict, (id, row) => new(id, row));

        public override void Link(DGameData gameData)
        {
            LinkRows(gameData);
            // Without this, a second Link would add each group again, and Find would keep
            // returning the outdated first one.
            _skillGenerateGroupList.Clear();
            // Rows needn't arrive sorted. For example, rows with group and bundle (2,1), (1,2),
            // (1,1), (1,1) give group 1, whose bundle 1 has two infos and bundle 2 has one, and
            // then group 2 with a single bundle.
            foreach (var rows in Values().GroupBy(row => row.GroupId).OrderBy(rows => rows.Key))
            {
                var group = new DSkillGenerateGroup { Id = rows.Key };
                foreach (var entries in rows.GroupBy(row => row.BundleId).OrderBy(entries => entries.Key))
                {
                    var bundle = group.CreateBundle();
                    bundle.Id = entries.Key;
                    // Grouping keeps the rows of a bundle in the order in which Values gives them.
                    bundle.Infos = [.. entries.Select(Info)];
                    group.Bundles.Add(bundle);
                }
                _skillGenerateGroupList.Add(group);
            }
        }

        /// <summary>
        /// BundleId is not copied, because the bundle that holds the info carries it as its Id.
        /// </summary>
        private static DSkillGenerateInfo Info(DSkillGenerateGroupDescriptor row) => new()
        {
            GroupId = row.GroupId,
            SelectionType = row.SelectionType,
            BlockSpecifier = row.BlockSpecifier,
            ColorSelectionId = row.ColorSelectionId,
            Count = row.Count
        };
    }

    // Agreed names that nothing uses at present.
    public DSkillGenerateGroupDescriptor(int id, SkillGenerateGroupData.SkillGenerateGroup row) : this(id, new GameSkillGenerateGroup
    {
        groupId = row.GroupId,
        bundleId = row.BundleId,
        selectionType = row.SelectionType,
        blockId = row.BlockID,
        colorSelectionId = row.ColorSelectionID,
        count = row.Count
    })
    { }
}
