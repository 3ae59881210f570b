/*
 * Turns the rows of a GameDioramaBuffInfo message into descriptors keyed by the dictionary key. It
 * uses a different buff enum from DBuffDescriptor and has no duration, so the two kinds are not
 * interchangeable.
 */
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>A buff that a diorama grants.</summary>
public sealed class DDioramaBuffDescriptor(int id, GameDioramaBuff row) : Descriptor<int>(id)
{
    public VORNA_ENUM_DioBuff BuffType { get; } = row.dioBuffType;
    public int BuffValue { get; } = row.buffValue;
    public string BuffIconName { get; } = row.buffIcon;
    public string BuffNameKey { get; } = row.buffNameKey;
    public string BuffDescKey { get; } = row.buffDescKey;

    public sealed class Manager : DescriptorManager<int, DDioramaBuffDescriptor>, IReceivedDescriptorManager
    {
        /// <summary>
        /// The cast throws for any message type but GameDioramaBuffInfo.
        /// </summary>
        public override void Load(IServerMessage message) =>
            Fill(((GameDioramaBuffInfo)message).dioramaBuffDict, (id, row) => new(id, row));
        public override void Link(DGameData gameData) => LinkRows(gameData);
    }
}
