/*
 * Describes a toy machine by its descriptor, looked up by colour or by block id. The public
 * constructors all end in the private one, which takes the colour from the descriptor, so both
 * ways give a matching pair.
 */
namespace Vorna;

public sealed class DDustyBlockProperty : DBlockProperty
{
    public DDustyBlockDescriptor Descriptor { get; }

    public override int BlockID => Descriptor.Id;
    public override Enum_BlockMoveType MoveType => Descriptor.MoveType;
    public override bool Colorable => true;

    public DDustyBlockProperty(Enum_BlockColor color) : this(0, 0, color) { }
    /// <summary>
    /// The colour must have a descriptor, since the private constructor reads it without a null
    /// check.
    /// </summary>
    public DDustyBlockProperty(int row, int column, Enum_BlockColor color)
        : this(row, column, Blocks.GetBlockDescriptor<DDustyBlockDescriptor>(color)!) { }
    public DDustyBlockProperty(int row, int column, int blockId)
        : this(row, column, Blocks.GetBlockDescriptor<DDustyBlockDescriptor>(blockId)) { }

    private DDustyBlockProperty(int row, int column, DDustyBlockDescriptor descriptor) : base(row, column)
    {
        Descriptor = descriptor;
        BindColor(descriptor.Color);
        _size = 2;
        Initialize(Enum_Block.DUSTY, descriptor.RefId);
    }

    public override DBlockActor GetActor(DBoardManager boardManager) => boardManager.ActorManager.Rent<DDustyBlockActor>()!;
}
