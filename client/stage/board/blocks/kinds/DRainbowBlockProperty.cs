/*
 * Holds the data of a rainbow block, found by block id alone since the block has no colour. Its
 * step is not a parameter: the constructor sets the highest one.
 */
namespace Vorna;

public sealed class DRainbowBlockProperty : DBlockProperty, IPurityEmitter, IAffectSkillPoint
{
    public DRainbowBlockDescriptor Descriptor { get; }

    public override int BlockID => Descriptor.Id;
    public override Enum_BlockMoveType MoveType => Descriptor.MoveType;
    public override bool Colorable => false;
    public int PurityData => Descriptor.Purity;
    public int SkillPoint => Descriptor.SkillPoint;

    public DRainbowBlockProperty(int blockId) : this(0, 0, blockId) { }

    public DRainbowBlockProperty(int row, int column, int blockId) : base(row, column)
    {
        // Set before the calls below, because BlockID and the other values read through it.
        Descriptor = Blocks.GetBlockDescriptor<DRainbowBlockDescriptor>(blockId);
        SetStep(InGameData.BlockMaxStep);
        Initialize(Enum_Block.RAINBOW, Descriptor.RefId);
    }

    public override DBlockActor GetActor(DBoardManager boardManager) => boardManager.ActorManager.Rent<DRainbowBlockActor>()!;
}
