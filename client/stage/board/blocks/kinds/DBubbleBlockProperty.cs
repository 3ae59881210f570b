/*
 * Describes a bubble through the descriptor found by its block id. The constructor sets type and
 * descriptor, but Actings gets its items only in Initialize with a board manager, because creating
 * them needs the board.
 */
namespace Vorna;

public sealed class DBubbleBlockProperty : DBlockProperty
{
    public DBubbleBlockDescriptor Descriptor { get; }

    public override int BlockID => Descriptor.Id;
    public override Enum_BlockMoveType MoveType => Descriptor.MoveType;
    public override bool Colorable => false;
    /// <summary>The skill that it casts when it pops; 0 for none.</summary>
    public int SkillId => Descriptor.SkillId;

    public DBubbleBlockProperty(int blockId) : this(0, 0, blockId) { }

    public DBubbleBlockProperty(int row, int column, int blockId) : base(row, column)
    {
        Descriptor = Blocks.GetBlockDescriptor<DBubbleBlockDescriptor>(blockId);
        _isAffectedSkill = false;
        Initialize(Enum_Block.BUBBLE, Descriptor.RefId);
    }

    public override void Initialize(DBoardManager boardManager)
    {
        // Skips ids of 0 or less and ids without a row, so Actings can end up shorter than
        // ItemActingIds.
        foreach (int id in Descriptor.ItemActingIds)
            if (id > 0 && Blocks.BlockItemActingDescriptorManager.Find(id) is { } row) Actings!.Add(row.GetItemActing(boardManager));
    }

    public override DBlockActor GetActor(DBoardManager boardManager) => boardManager.ActorManager.Rent<DBubbleBlockActor>()!;
}
