/*
 * Holds the data of an item block, most of it read through a descriptor that is looked up by
 * colour or by block id. The public constructors lead to the private one, which binds the colour,
 * attaches the acting and then initializes. GetActor rents the matching actor, so the data decides
 * which behaviour a block gets.
 */
namespace Vorna;

public sealed class DItemBlockProperty : DBlockProperty, IAffectSkillPoint, IAffectFeverPoint
{
    public DItemBlockDescriptor Descriptor { get; }

    public override int BlockID => Descriptor.Id;
    public override Enum_BlockMoveType MoveType => Descriptor.MoveType;
    public override bool Colorable => true;
    public int SkillPoint => Descriptor.SkillPoint;
    public int FeverPoint => Descriptor.FeverPoint;

    public DItemBlockProperty(Enum_BlockColor color, IActing? acting) : this(0, 0, color, acting) { }
    public DItemBlockProperty(int blockId, IActing? acting) : this(0, 0, blockId, acting) { }
    public DItemBlockProperty(int row, int column, Enum_BlockColor color, IActing? acting)
        : this(row, column, Blocks.GetBlockDescriptor<DItemBlockDescriptor>(color)!, acting) { }
    public DItemBlockProperty(int row, int column, int blockId, IActing? acting)
        : this(row, column, Blocks.GetBlockDescriptor<DItemBlockDescriptor>(blockId), acting) { }

    private DItemBlockProperty(int row, int column, DItemBlockDescriptor descriptor, IActing? acting) : base(row, column)
    {
        Descriptor = descriptor;
        BindColor(descriptor.Color);
        // A null acting is allowed and adds no entry, and the model then has no icon to set from
        // it.
        if (acting != null) Actings!.Add(acting);
        Initialize(Enum_Block.ITEM, descriptor.RefId);
    }

    public override DBlockActor GetActor(DBoardManager boardManager) => boardManager.ActorManager.Rent<DItemBlockActor>()!;
}
