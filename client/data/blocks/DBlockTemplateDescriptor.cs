using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>How the blocks of a kind look, and how they count at the end of a stage.</summary>
public sealed class DBlockTemplateDescriptor(int id, GameBlock row) : Descriptor<int>(id)
{
    public Enum_Block BlockType { get; } = DStringUtil.TryParseEnum(row.blockType, Enum_Block.NONE);
    /// <summary>The sprite; for coloured kinds with {0} in place of the colour.</summary>
    public string BlockResId { get; } = row.blockResId;
    public string PowerUpBlockResId { get; } = row.powerUpBlockResId;
    /// <summary>The order in which blocks are lined up; 0 leaves them out.</summary>
    public int AlignPriority { get; } = row.alignPriority;
    public int GenerateExceptionPriority { get; } = row.generateExceptionPriority;
    /// <summary>Points in the last bonus, for each step of the block.</summary>
    public int LastBonus { get; } = row.lastBonus;

    public sealed class Manager : DescriptorManager<int, DBlockTemplateDescriptor>, IReceivedDescriptorManager
    {
        public override void Load(IServerMessage message) => Fill(((GameBlockInfo)message).blockDict, (id, row) => new(id, row));
        public override void Link(DGameData gameData) => LinkRows(gameData);
    }

    // Agreed names that nothing uses at present.
    public DBlockTemplateDescriptor(int id, BlockTemplateData.BlockTemplateInfo row) : this(id, new GameBlock
    {
        blockType = row.BlockType,
        blockResId = row.BlockResId,
        powerUpBlockResId = row.PowerUpBlockResId,
        alignPriority = row.AlignPriority,
        generateExceptionPriority = row.GenerateExceptionPriority,
        lastBonus = row.LastBonus
    })
    { }
}
