using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>The toy machine's effect after swallowing this many blocks. The row's id is the machine's effect step.</summary>
public sealed class DBlockNumEffectDescriptor(int id, GameBlockNumEffect row) : Descriptor<int>(id)
{
    public int BlockAmount { get; } = row.blockAmount;
    public string? EffectResId { get; } = DStringUtil.InvalidStringFilter(row.effectResId);

    public sealed class Manager : DescriptorManager<int, DBlockNumEffectDescriptor>, IReceivedDescriptorManager
    {
        private readonly SortedList<int, DBlockNumEffectDescriptor> _alignedEffectDict = [];

        public override void Load(IServerMessage message) =>
            Fill(((GameBlockNumEffectInfo)message).blockNumEffectDict, (id, row) => new(id, row));

        public override void Link(DGameData gameData)
        {
            LinkRows(gameData);
            Align();
        }

        public void Align()
        {
            _alignedEffectDict.Clear();
            foreach (var row in Values()) _alignedEffectDict.Add(row.BlockAmount, row);
        }

        /// <summary>The row with the largest amount that has been reached.</summary>
        public DBlockNumEffectDescriptor? GetEffctDescriptorByBlockAmount(int amount)
        {
            var rows = _alignedEffectDict.Values;
            for (int i = rows.Count - 1; i >= 0; i--)
                if (rows[i].BlockAmount <= amount) return rows[i];
            return null;
        }
    }

    // Agreed names that nothing uses at present.
    public DBlockNumEffectDescriptor(int id, BlockNumEffectData.BlockNumEffect row)
        : this(id, new GameBlockNumEffect { blockAmount = row.BlockAmount, effectResId = row.EffectResId }) { }
}
