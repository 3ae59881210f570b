using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>The praise shown when a toy machine leaves after swallowing this many blocks.</summary>
public sealed class DPhaseEffectDescriptor(int id, GamePhaseEffect row) : Descriptor<int>(id)
{
    public int BlockAmount { get; } = row.blockAmount;
    public string StringKey { get; } = row.stringKey;
    public string BgResId { get; } = row.bgResId;
    public string EffectResId { get; } = row.effectResId;
    public string SoundResId { get; } = row.soundResId;

    public sealed class Manager : DescriptorManager<int, DPhaseEffectDescriptor>, IReceivedDescriptorManager
    {
        private DPhaseEffectDescriptor[] _sortedDescriptors = [];

        public override void Load(IServerMessage message) =>
            Fill(((GamePhaseEffectInfo)message).phaseEffectDict, (id, row) => new(id, row));

        public override void Link(DGameData gameData)
        {
            LinkRows(gameData);
            _sortedDescriptors = [.. Values().OrderBy(row => row.Id)];
        }

        /// <summary>The last row by id whose amount has been reached.</summary>
        public DPhaseEffectDescriptor? GetPhaseDescriptor(int amount) =>
            Array.FindLast(_sortedDescriptors, row => row.BlockAmount <= amount);
    }

    // Agreed names that nothing uses at present.
    public DPhaseEffectDescriptor(int id, PhaseEffectData.PhaseEffect row) : this(id, new GamePhaseEffect
    {
        blockAmount = row.BlockAmount,
        stringKey = row.StringKey,
        bgResId = row.BgResId,
        effectResId = row.EffectResId,
        soundResId = row.SoundResId
    })
    { }
}
