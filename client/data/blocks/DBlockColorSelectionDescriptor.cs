using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Which colours a skill acts on.</summary>
public sealed class DBlockColorSelectionDescriptor(int id, GameBlockColorSelection row) : Descriptor<int>(id)
{
    /// <summary>How many of the candidates are picked.</summary>
    public int ColorPickNum { get; } = row.colorPickNum;

    /// <summary>One shared instance, set up anew for each use.</summary>
    public DSkillRangeColorSelector ColorSelector { get; } =
        DObjectUtil.CreateInstance<DSkillRangeColorSelector>(DStringUtil.ToTitleCase(row.colorType))
            ?? throw new InvalidDataException($"Colour selection {id}: there is no kind '{row.colorType}'.");

    public sealed class Manager : DescriptorManager<int, DBlockColorSelectionDescriptor>, IReceivedDescriptorManager
    {
        public override void Load(IServerMessage message) =>
            Fill(((GameBlockColorSelectionInfo)message).blockColorSelectionDict, (id, row) => new(id, row));
        public override void Link(DGameData gameData) => LinkRows(gameData);
    }

    // Agreed names that nothing uses at present.
    public DBlockColorSelectionDescriptor(int id, BlockColorSelectionData.BlockColorSelection row)
        : this(id, new GameBlockColorSelection { colorType = row.ColorType, colorPickNum = row.ColorPickNum }) { }
}
