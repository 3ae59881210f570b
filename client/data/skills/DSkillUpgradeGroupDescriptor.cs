using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>How a skill raises blocks.</summary>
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
}

/// <param name="UpgradeValue">Steps that a block rises.</param>
/// <param name="Rate">The weight with which this is drawn.</param>
public readonly record struct DSkillUpgradeResult(int UpgradeValue, int Rate);
