/*
 * Turns the buff rows of a GameBuffInfo message into descriptors, with the dictionary key of each
 * row as its id. Values are copied at construction, so a new message is needed to change them.
 */
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>A buff that a booster grants for a stage.</summary>
public sealed class DBuffDescriptor(int id, GameBuff row) : Descriptor<int>(id)
{
    public VORNA_ENUM_Buff BuffType { get; } = row.buffType;
    public VORNA_ENUM_BuffDuration DurationType { get; } = row.durationType;
    public int Duration { get; } = row.duration;
    public int BuffValue { get; } = row.buffValue;
    public string BuffIcon { get; } = row.buffIcon;
    public string BuffNameKey { get; } = row.buffNameKey;
    public string BuffDescKey { get; } = row.buffDescKey;

    public sealed class Manager : DescriptorManager<int, DBuffDescriptor>, IReceivedDescriptorManager
    {
        /// <summary>
        /// Accepts only a GameBuffInfo; another message type makes the cast throw.
        /// </summary>
        public override void Load(IServerMessage message) => Fill(((GameBuffInfo)message).buffDict, (id, row) => new(id, row));
    }
}
