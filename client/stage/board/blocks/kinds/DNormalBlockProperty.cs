/*
 * Holds the data of a normal block: a descriptor, looked up by colour or block id, and a step of
 * the block's own. The public constructors end in the private one, which sets the descriptor,
 * colour and step before it initializes.
 */
namespace Vorna;

public sealed class DNormalBlockProperty : DBlockProperty, IPurityEmitter, IAffectSkillPoint, IAffectFeverPoint
{
    public DNormalBlockDescriptor Descriptor { get; }

    public override int BlockID => Descriptor.Id;
    public override Enum_BlockMoveType MoveType => Descriptor.MoveType;
    public override bool Colorable => true;
    public int PurityData => Descriptor.Purity;
    public int SkillPoint => Descriptor.SkillPoint;
    public int FeverPoint => Descriptor.FeverPoint;

    public DNormalBlockProperty(Enum_BlockColor color, int step) : this(0, 0, color, step) { }
    /// <summary>
    /// The result of the lookup by colour is taken as not null, so the colour must have a normal
    /// block descriptor.
    /// </summary>
    public DNormalBlockProperty(int row, int column, Enum_BlockColor color, int step)
        : this(row, column, Blocks.GetBlockDescriptor<DNormalBlockDescriptor>(color)!, step) { }
    public DNormalBlockProperty(int row, int column, int blockId, int step)
        : this(row, column, Blocks.GetBlockDescriptor<DNormalBlockDescriptor>(blockId), step) { }

    private DNormalBlockProperty(int row, int column, DNormalBlockDescriptor descriptor, int step) : base(row, column)
    {
        // Set first, because BlockID, MoveType and the point values read through it and would fail
        // on null.
        Descriptor = descriptor;
        BindColor(descriptor.Color);
        SetStep(step);
        Initialize(Enum_Block.NORMAL, descriptor.RefId);
    }

    public override DBlockActor GetActor(DBoardManager boardManager) => boardManager.ActorManager.Rent<DNormalBlockActor>()!;
}
