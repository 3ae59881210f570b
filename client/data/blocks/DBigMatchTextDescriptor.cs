using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

public enum Enum_BigMatchTextColor { Yellow, Green, Blue, Pink, Count }

/// <summary>The text shown over the toy machine when it swallows this many blocks at once.</summary>
public sealed class DBigMatchTextDescriptor(int id, GameBigMatchText row) : Descriptor<int>(id)
{
    public int BlockAmount { get; } = row.blockAmount;
    public string StringKey { get; } = row.stringKey;
    public Enum_BigMatchTextColor TextColor { get; } = DStringUtil.TryParseEnum(row.textColor, Enum_BigMatchTextColor.Yellow);
    public string EffectResId { get; } = row.effectResId;

    public sealed class Manager : DescriptorManager<int, DBigMatchTextDescriptor>, IReceivedDescriptorManager
    {
        private DBigMatchTextDescriptor[] _sortedDescriptors = [];

        public override void Load(IServerMessage message) =>
            Fill(((GameBigMatchTextInfo)message).bigMatchTextDict, (id, row) => new(id, row));

        public override void Link(DGameData gameData)
        {
            LinkRows(gameData);
            _sortedDescriptors = [.. Values().OrderBy(row => row.Id)];
        }

        /// <summary>The last row by id whose amount has been reached.</summary>
        public DBigMatchTextDescriptor? GetMatchDescriptor(int amount) =>
            Array.FindLast(_sortedDescriptors, row => row.BlockAmount <= amount);
    }

    // Agreed names that nothing uses at present.
    public DBigMatchTextDescriptor(int id, BigMatchTextData.BigMatchText row) : this(id, new GameBigMatchText
    {
        blockAmount = row.BlockAmount,
        stringKey = row.StringKey,
        textColor = row.TextColor,
        effectResId = row.EffectResId
    })
    { }
}
