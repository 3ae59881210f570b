/*
 * Turns the rows of a GameRewardInfo message into descriptors whose single IdValue points into
 * either the item or the character table. The target is looked up on each read through GameData,
 * so the rows must be linked first and the target table loaded.
 */
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>What a reward gives: an item or a character.</summary>
public sealed class DRewardDescriptor(int id, GameReward row) : Descriptor<int>(id)
{
    public VORNA_ENUM_Reward RewardType { get; } = row.rewardType;
    public int IdValue { get; } = row.idValue;

    /// <summary>Use only the descriptor that matches <see cref="RewardType"/>.</summary>
    public DItemDescriptor ItemDescriptor => GameData.ItemDescriptorManager.Get(IdValue);
    /// <summary>
    /// An IdValue of 7 means item 7 or character 7 depending on RewardType.
    /// </summary>
    public DCharacterDescriptor CharacterDescriptor => GameData.CharacterDescriptorManager.Get(IdValue);

    public sealed class Manager : DescriptorManager<int, DRewardDescriptor>, IReceivedDescriptorManager
    {
        public override void Load(IServerMessage message) => Fill(((GameRewardInfo)message).rewardDict, (id, row) => new(id, row));
        public override void Link(DGameData gameData) => LinkRows(gameData);
    }
}
