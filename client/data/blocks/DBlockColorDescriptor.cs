/*
 * Turns the block colour rows that the server sends into descriptors, which can be found by id or
 * by colour. The manager's Load fills the id table and then builds a second index by colour from
 * it, so look-ups by colour don't have to wait for Link. The tables of the coloured kinds rely on
 * that index when they link their own rows.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

public sealed class DBlockColorDescriptor(int id, GameBlockColor row) : Descriptor<int>(id)
{
    public Enum_BlockColor ColorName { get; } = DStringUtil.TryParseEnum(row.colorName, Enum_BlockColor.None);
    public Color Color { get; } = DColorUtil.HexToColor(row.colorHexValue);
    public string ColorHexValue { get; } = row.colorHexValue;
    /// <summary>The sprite of a block of this colour, as icons show it.</summary>
    public string BlockColorRes { get; } = row.blockColorRes;

    public sealed class Manager : DescriptorManager<int, DBlockColorDescriptor>, IReceivedDescriptorManager
    {
        private readonly Dictionary<Enum_BlockColor, DBlockColorDescriptor> _byColor = [];

        /// <summary>The first row of that colour, or null.</summary>
        public DBlockColorDescriptor? Get(Enum_BlockColor color) => _byColor.GetValueOrDefault(color);

        public override void Load(IServerMessage message)
        {
            // TryAdd below keeps an entry that is already there, so without this a second Load
            // would go on returning rows of the previous message.
            _byColor.Clear();
            Fill(((GameBlockColorInfo)message).blockColorDict, (id, row) => new(id, row));
            // The first row in table order wins; a later row with the same colour is still found
            // by its id.
            foreach (var row in Values()) _byColor.TryAdd(row.ColorName, row);
        }

        public override void Link(DGameData gameData) => LinkRows(gameData);

        public override void Dispose()
        {
            _byColor.Clear();
            base.Dispose();
        }
    }

    // Agreed names that nothing uses at present.
    public DBlockColorDescriptor()
        : this(0, new GameBlockColor { colorName = "", colorHexValue = "000000", blockColorRes = "" }) { }
    public DBlockColorDescriptor(int id, BlockColorData.BlockColor row)
        : this(id, new GameBlockColor { colorName = row.ColorName, colorHexValue = row.ColorHexValue, blockColorRes = "" }) { }
}
