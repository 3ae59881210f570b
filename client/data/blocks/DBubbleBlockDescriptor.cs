/*
 * Describes bubble blocks, which carry a skill and items instead of a colour, and fills their
 * table from the server's message. Linking and look-ups come from DBlockKindManager.
 */
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

public sealed class DBubbleBlockDescriptor(int id, GameBubbleBlock row) : DBlockKindDescriptor(id, row.refId, row.moveType)
{
    public int SkillId { get; } = row.skillId;
    /// <summary>The items that it gives when it pops; ids below 1 mean no item.</summary>
    public List<int> ItemActingIds { get; } = row.itemActingList;

    /// <summary>
    /// Bubbles have no colour key, so the property is tied to the row by its id.
    /// </summary>
    public override DBlockProperty CreateProperty(IActing? acting, int step) => new DBubbleBlockProperty(0, 0, Id);

    public sealed class Manager : DBlockKindManager<DBubbleBlockDescriptor>
    {
        public override void Load(IServerMessage message) =>
            FillKind(((GameBubbleBlockInfo)message).bubbleBlockDict, (id, row) => new(id, row));
    }

    // Agreed names that nothing uses at present.
    public DBubbleBlockDescriptor(int id, BubbleBlockData.BubbleBlock row) : this(id, new GameBubbleBlock
    {
        refId = row.RefId,
        skillId = row.SkillId,
        moveType = row.MoveType,
        itemActingList = row.ItemActingId
    })
    { }

    public int Purity => 0;
    /// <summary>
    /// The constructor leaves this null and the list below empty; from the row it takes only the
    /// ids.
    /// </summary>
    public DSkillDescriptor? SkillDescriptor { get; set; }
    public List<DBlockItemActingDescriptor> ItemActingDescritptors { get; set; } = [];
}
