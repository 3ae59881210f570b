using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>How a skill upgrades blocks.</summary>
public sealed class DSkillUpgradeGroupDescriptor(int id, GameSkillUpgradeGroup row) : Descriptor<int>(id)
{
    /// <summary>The colour selection that the blocks must match.</summary>
    public int ColorCondition { get; } = row.colorCondition;
    public int Count { get; } = row.count;
    public List<DSkillUpgradeResult> UpgradeResults { get; } = row.upgradeResultList.ConvertAll(result =>
        new DSkillUpgradeResult(result.upgradeValue, result.rate));

    public sealed class Manager : DescriptorManager<int, DSkillUpgradeGroupDescriptor>, IReceivedDescriptorManager
    {
        public override void Load(IServerMessage message) =>
            Fill(((GameSkillUpgradeGroupInfo)message).skillUpgradeGroupDict, (id, row) => new(id, row));
    }

    // Agreed names that nothing uses at present.
    public DSkillUpgradeGroupDescriptor(int id, SkillUpgradeGroupData.SkillUpgradeGroup row) : this(id, new GameSkillUpgradeGroup
    {
        colorCondition = row.ColorCondition,
        count = row.Count,
        upgradeResultList = row.UpgradeResult.ConvertAll(result =>
            new GameSkillUpgradeGroupUpgradeResult { upgradeValue = result.UpgradeValue, rate = result.Rate })
    })
    { }
}

/// <param name="UpgradeValue">The steps that a block gains.</param>
/// <param name="Rate">Its weight in the random draw.</param>
public readonly record struct DSkillUpgradeResult(int UpgradeValue, int Rate);
